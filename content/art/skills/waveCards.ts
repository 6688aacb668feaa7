/*
 * Draws the larger pictures for cards as SVG strings, about twice the size of the button icons.
 * Objects are put together upright from overlapping pieces, then moved and turned as one, while
 * letters, coins or streaks that should keep their own angle are added outside that turn. Two of
 * the cards share one ghost outline and differ in tone, face and extras.
 */
import { bothSides, fill, inkedFill, limb, place, stroke } from '../draw';
import { eyes } from '../ghosts/face';
import { sparkle } from '../menu/modes';
import { colours, type Tone, tones } from '../palette';
import { ellipse, roundRect, star } from '../paths';
import { text } from '../text';
import { coin } from '../things/coin';
import { energy } from '../things/energy';
import { toon } from '../toon';
import { upgradeMark } from '../ui/marks';
import { paintRoller } from './homely';

/** What stands on the cards of a big wave. Each reaches about 70 from its origin. */

const VIOLET: Tone = { base: colours.ghost, shade: '#6a3fc4', light: '#c9a6ff' };
/**
 * The curve's control points are at -66, but the head's top is only at about -51.5. The hem goes
 * down to 54.
 */
const SHEET = 'M-40,-8C-40,-66 40,-66 40,-8L44,50L28,38L14,54L0,40L-14,54L-28,38L-44,50Z';

export function redEnvelope(): string {
  // Spreading the red tone keeps its other colours; only the base is lighter, so that the flap
  // stands out from the envelope.
  const flap = toon('M-36,-38Q-36,-46 -28,-46H28Q36,-46 36,-38V-22Q0,4 -36,-22Z', { ...tones.red, base: '#ff7a84' });
  const envelope = toon(roundRect(-36, -46, 72, 100, 9), tones.red) + flap + text(0, 36, '福', 32, { line: 6 });
  // Two coins come before the envelope and peep out from behind it; the third comes after and lies
  // in front.
  return (
    place(-22, -48, coin()) +
    place(20, -50, coin(), { scale: 0.9 }) +
    place(-4, 6, envelope + inkedFill(ellipse(0, -10, 8), tones.gold.base), { turn: -10 }) +
    place(42, 42, coin())
  );
}

export function yawn(): string {
  const lids = bothSides(stroke('M8,-24Q18,-15 28,-22', colours.ink, 4.5));
  const mouth =
    inkedFill(ellipse(0, 10, 16, 20), '#2a0f3e') +
    fill(ellipse(0, 21, 9, 7), tones.pink.base) +
    fill('M-11,-4L-7,6L-3,-9ZM11,-4L7,6L3,-9Z', '#fff');
  const tear = inkedFill('M-31,-16Q-40,-2 -31,-1Q-24,-2 -31,-16Z', tones.blue.light, 2);
  const ghost = toon(SHEET, VIOLET) + lids + mouth + tear;
  // The letters are outside the ghost's turn and stay upright. The farther one is larger, so they
  // seem to drift off.
  return place(-10, 8, ghost, { turn: -8 }) + text(40, -26, 'z', 28, { line: 5 }) + text(56, -42, 'Z', 32, { line: 5 });
}

/**
 * The roof overlaps the walls by 4 units and juts out 14 on either side. An icon of the duel
 * shrinks this whole drawing, so changes here show there as well.
 */
export function renovation(): string {
  const house =
    toon(roundRect(-36, -10, 72, 62, 4), tones.linen) +
    toon('M-50,-6L0,-52L50,-6Z', tones.red) +
    inkedFill('M-13,52V26C-13,8 13,8 13,26V52Z', tones.wood.base);
  return (
    place(-14, 0, house) + place(36, 26, paintRoller(), { scale: 1.1 }) + place(38, -42, upgradeMark(), { scale: 1.1 })
  );
}

export function woodenGhost(): string {
  const grain = stroke('M-28,8Q-22,22 -29,40M30,4Q24,20 30,38M-12,-56Q-8,-46 -12,-38M12,26V46', '#85502a', 2.6);
  const sprout =
    limb('M8,-48L14,-62', 4, tones.wood.base) +
    toon('M14,-60Q18,-78 38,-70Q32,-54 14,-60Z', tones.green, { shadeEdge: 3 });
  const arms = bothSides(limb('M36,2L60,-8M52,-5L58,-20', 7, tones.wood.base));
  const face = place(0, -18, eyes(false), { scale: 0.8 }) + stroke('M-10,10H10', colours.ink, 4);
  // Arms and sprout start inside the outline; the body has to follow them to cover their roots.
  return place(0, 8, arms + sprout + toon(SHEET, tones.wood, { pattern: grain }) + face);
}

export function glue(): string {
  // The cap spans -42 to -24 and hides the gap between the nozzle, which ends at -38, and the
  // body, which starts at -26. The blue band is wider than the body and goes in as its pattern.
  const bottle =
    toon('M-9,-38L-3,-66H3L9,-38Z', tones.orange, { shadeEdge: 2 }) +
    toon(roundRect(-28, -26, 56, 76, 14), tones.linen, {
      pattern: fill(roundRect(-30, -6, 60, 38, 0), tones.blue.base),
    }) +
    toon(roundRect(-16, -42, 32, 18, 5), tones.orange, { shadeEdge: 4 }) +
    text(0, 23, '胶', 28, { line: 5 });
  const drop = inkedFill('M0,-16Q16,8 0,10Q-16,8 0,-16Z', '#fff');
  return (
    place(-12, 6, bottle, { turn: 34 }) +
    place(44, -20, drop) +
    place(46, 14, drop, { scale: 0.7 }) +
    sparkle(-44, -36, 11)
  );
}

export function fastClock(): string {
  // The bell is turned on its own spot first; `bothSides` then mirrors it together with the leg.
  const bell = place(30, -38, toon('M-19,7A19,19 0 0 1 19,7Z', tones.gold), { turn: 36 });
  const clock =
    bothSides(bell + limb('M24,40L33,54', 7, tones.gold.base)) +
    toon(ellipse(0, 6, 44), tones.blue) +
    inkedFill(ellipse(0, 6, 32), '#fff') +
    inkedFill('M-18,-9L2,6L-18,21ZM2,-9L22,6L2,21Z', tones.orange.base);
  // The streaks end at -48 and the clock begins near -32, so they stay clear of it. They are
  // outside its turn and remain level.
  return limb('M-66,-12H-48M-70,6H-50M-64,24H-50', 4, '#fff') + place(12, 0, clock, { turn: 10 });
}

export function grumpyCannon(): string {
  const barrel = toon(roundRect(-14, -58, 28, 54, 6), tones.grey) + toon(roundRect(-20, -66, 40, 16, 7), tones.orange);
  const scowl = bothSides(fill(ellipse(15, 24, 4.5), colours.ink) + stroke('M6,19L26,10', colours.ink, 4.5));
  const dome = toon('M-46,52C-50,-22 50,-22 46,52Z', tones.red) + scowl + stroke('M-9,40Q0,32 9,40', colours.ink, 4);
  // One bent corner, repeated at quarter turns, makes the cross-shaped sign of anger.
  const vein = [0, 90, 180, 270].map((turn) => place(0, 0, limb('M4,-13Q4,-4 13,-4', 4, tones.red.base, 2), { turn }));
  return (
    place(44, -46, inkedFill(star(23, { points: 7, waist: 0.58 }), tones.gold.base)) +
    place(-8, 16, barrel, { turn: 40 }) +
    place(-12, 6, dome) +
    place(-44, -30, vein.join(''), { turn: 15 })
  );
}

export function sweater(): string {
  const wool = 'M-16,-42Q0,-30 16,-42L38,-34L60,14L42,24L32,0V50H-32V0L-42,24L-60,14L-38,-34Z';
  // A zigzag is 16 wide, and eight of them run from -60 to 68, enough to cross both sleeves.
  const knit = stroke(`M-60,-16${'l8,-8l8,8'.repeat(8)}M-34,38H34`, '#fff', 4);
  return (
    place(0, 6, toon(wool, tones.pink, { pattern: knit }) + place(0, 12, energy(), { scale: 0.9 })) +
    place(-50, -42, energy(), { scale: 0.7, turn: -30 }) +
    place(52, -44, energy(), { scale: 0.7, turn: 20 })
  );
}
