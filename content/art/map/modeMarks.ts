import { fill, place, stroke } from '../draw';
import { glow } from '../effects/glow';
import { colours, tones } from '../palette';
import { ellipse, roundRect, star } from '../paths';
import { text } from '../text';
import { toon } from '../toon';

/** What is drawn in this tone gets its colour in the game. */
export const TINTED = { base: '#e6e6e6', shade: '#aaaaaa', light: '#ffffff' };
const CROWN = 'M-17,11L-21,-11L-9,-2L0,-16L9,-2L21,-11L17,11Z';

/** A camp's flag on the wall beside its door. */
export function campFlag(): string {
  const rod = toon(roundRect(-34, -46, 68, 10, 5), TINTED, { line: 4 });
  return (
    toon('M-27,-40H27V44L0,28L-27,44Z', TINTED, { line: 4.4 }) + rod + place(0, -6, fill(CROWN, colours.ink, 0.75))
  );
}

/** Around a king's head, and flattened under his ghosts. */
export function campRing(): string {
  return stroke(ellipse(0, 0, 54), colours.ink, 19) + stroke(ellipse(0, 0, 54), '#fff', 12);
}

/** The upper right quarter of the round field on which the kings start. It has just room between walls and pillars. */
export function campQuarter(): string {
  const outline = 'M6,-6V-146A146,146 0 0 1 146,-6Z';
  const crown = place(72, -72, fill(CROWN, '#fff'), { scale: 1.2, turn: 45 });
  return place(-76, 76, fill(outline, '#fff', 0.7) + stroke(outline, '#fff', 6) + crown);
}

/** One of the dance floor's lit tiles. */
export function danceTile(): string {
  const tile = roundRect(-44, -44, 88, 88, 14);
  const sparkle = fill(star(20, { points: 4, waist: 0.35 }), '#fff', 0.7);
  return fill(tile, '#fff', 0.72) + stroke(tile, '#fff', 4, 0.9) + sparkle;
}

/** A round sign that says "free bed". */
export function bedSign(): string {
  const words = text(0, 10, '空床', 29, { colour: colours.textDark, line: 0 });
  return glow('warm', 54) + toon(ellipse(0, 0, 37), tones.linen, { line: 4.4 }) + words;
}

/** Turns around that sign. It points to the right. */
export function signTip(): string {
  return toon('M41,-22L68,0L41,22Q49,0 41,-22Z', tones.gold, { line: 4.4 });
}
