/*
 * Draws ghost icons as SVG strings, nearly all of them around one small figure, `imp`, which takes
 * a mood and a tone. The other functions turn, shrink and repeat that figure and add flames, marks
 * or letters. Pieces later in a sum cover earlier ones, so what belongs behind a ghost comes
 * before it.
 */
import { bothSides, fill, inkedFill, limb, place, stroke } from '../draw';
import { eyes, mouth, shutEyes } from '../ghosts/face';
import { flame } from '../hud/signs';
import { colours, type Tone, tones } from '../palette';
import { ellipse, roundRect, star } from '../paths';
import { text } from '../text';
import { toon } from '../toon';
import { upgradeMark } from '../ui/marks';

/** What stands on the buttons of the skills that ghosts have, or that send ghosts. */

const PALE: Tone = { base: '#e4d6ff', shade: '#a98be8', light: '#fff' };
/**
 * Only the base follows the palette. The shade and light are fixed, so a new `colours.ghost` needs
 * both of them matched by hand.
 */
const VIOLET: Tone = { base: colours.ghost, shade: '#6a3fc4', light: '#c9a6ff' };
const SHEET = 'M-22,-4C-22,-34 22,-34 22,-4L24,24L15,18L8,26L0,19L-8,26L-15,18L-24,24Z';

/**
 * Drawn once, when the module loads, at the size of a large ghost; `imp` shrinks them. The keys
 * are also the moods that `imp` accepts, so a new entry here is a new mood.
 */
const FACES = {
  grim: eyes(false) + place(0, 22, mouth(false)),
  raging: eyes(true) + place(0, 22, mouth(true)),
  dozing: shutEyes('pleased') + fill(ellipse(0, 30, 7, 9), colours.ink),
};

/** A ghost of few lines, 50 high: a whole one can't be read at this size. */
export function imp(mood: keyof typeof FACES, skin = PALE): string {
  // The face is scaled before it is moved: a mouth at 22 lands at 22 * 0.48 - 8, about 2.6.
  return toon(SHEET, skin, { shadeEdge: 5, lightEdge: 3 }) + place(0, -8, FACES[mood], { scale: 0.48 });
}

export const rage = (): string =>
  bothSides(place(15, 18, flame(), { scale: 0.44, turn: 24 })) +
  place(0, 8, flame(), { scale: 0.48 }) +
  place(0, 9, imp('raging', VIOLET), { scale: 0.92 });

export const shock = (): string =>
  inkedFill(star(37, { points: 9, waist: 0.68 }), tones.gold.base) + place(0, 2, imp('raging'), { scale: 0.82 });

/**
 * The streaks trail on the right while the ghost leans left, which gives the direction of its run.
 */
export const dash = (): string =>
  stroke('M12,-14H30M18,-1H35M14,12H29', '#fff', 5) + place(-8, 1, imp('grim'), { turn: -16, scale: 0.95 });

export const growth = (): string => place(-7, 0, imp('grim')) + place(19, 10, upgradeMark(), { scale: 0.85 });

export const army = (): string =>
  bothSides(place(18, -8, imp('grim', VIOLET), { scale: 0.68 })) + place(0, 10, imp('raging'), { scale: 0.82 });

export function commando(): string {
  const olive = { base: '#6fae55', shade: '#477a38', light: '#b5e08f' };
  // Drawn around the same origin as the ghost. The rim spans -16 to -9 and hides the lower edge of
  // the dome at -12.
  const helmet =
    toon('M-25,-12C-25,-42 25,-42 25,-12Z', olive, { shadeEdge: 3 }) +
    inkedFill(roundRect(-29, -16, 58, 7, 3.5), olive.shade) +
    place(0, -25, fill(star(7), tones.gold.base));
  // The ghost sinks by 7 and the helmet by only 3, so the rim ends at -6, above the face's origin
  // at -1.
  return place(0, 7, imp('grim')) + place(0, 3, helmet);
}

export const twins = (): string =>
  place(13, -5, imp('grim', tones.pink), { scale: 0.8, turn: 12 }) +
  place(-11, 6, imp('grim'), { scale: 0.86, turn: -10 });

export const nap = (): string =>
  place(-6, 6, imp('dozing'), { turn: -12 }) + text(21, -10, 'Z', 28, { colour: colours.coinGain, line: 4 });

/** A ghost that runs out under its king's flag. */
export const charge = (): string =>
  limb('M12,24V-30', 3.5, tones.wood.light) +
  toon('M14,-31L36,-22L14,-11Z', tones.gold, { shadeEdge: 3, lightEdge: 2 }) +
  place(-8, 4, imp('raging'), { turn: -10, scale: 0.92 });
