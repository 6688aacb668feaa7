/*
 * Draws two machines as strings of SVG, each standing with the middle of its foot at the origin.
 * Parts are joined from back to front, so feet and ears go in before the body that covers their
 * roots. The whole is then passed through outlined; no mat is added here.
 */
import { bothSides, fill, inkedFill, place, stroke } from '../draw';
import { outlined } from '../outline';
import { colours, type Tone, tones } from '../palette';
import { ellipse, roundRect } from '../paths';
import { energy } from '../things/energy';
import { toon } from '../toon';

const PIG: Tone = { base: '#ffa3bd', shade: '#e0709a', light: '#ffd6e2' };
const SNOUT: Tone = { base: '#ff7fa6', shade: '#d4548a', light: '#ffb8cd' };
const CANS = [tones.orange, tones.green, tones.pink, tones.purple, tones.gold, tones.blue];

/** A vending machine, 76 wide and 108 high, the middle of its foot at the origin. */
export function vendingMachine(): string {
  // Three cans to a row: index 4 lands at x -13, y -57. The six tones fill both rows, and a
  // seventh would start at -35, below the window, which ends at -36.
  const can = (tone: Tone, i: number): string =>
    inkedFill(roundRect(-26 + (i % 3) * 13, -79 + Math.floor(i / 3) * 22, 9, 15, 3), tone.base, 1.8);
  const shelves = inkedFill(roundRect(-31, -85, 45, 49, 6), '#d9f4ff') + stroke('M-30,-61H13', colours.ink, 2);
  const keys = [-60, -51, -42].map((y) => inkedFill(ellipse(25, y, 3.2), tones.linen.base, 1.8)).join('');
  return outlined(
    bothSides(toon(roundRect(16, -10, 14, 11, 4), { base: tones.red.shade })) +
      toon(roundRect(-38, -108, 76, 102, 12), tones.red) +
      inkedFill(roundRect(-26, -101, 52, 10, 5), tones.gold.light, 2) +
      shelves +
      CANS.map(can).join('') +
      place(25, -76, energy(), { scale: 0.4 }) +
      keys +
      inkedFill(roundRect(-25, -29, 36, 12, 5), colours.well),
  );
}

/** A piggy bank that faces the player, 92 wide, the middle of its foot at the origin. */
export function piggyBank(isLaughing = false): string {
  // The white spark sits 1 nearer the middle than the pupil, so once mirrored both sparks lean
  // inwards.
  const eye = isLaughing
    ? stroke('M12,-47Q18,-56 24,-47', colours.ink, 3.2)
    : fill(ellipse(18, -50, 4, 5), colours.ink) + fill(ellipse(17, -52, 1.5), '#fff');
  return outlined(
    bothSides(toon(roundRect(13, -18, 17, 19, 6), SNOUT, { shadeEdge: 4 })) +
      bothSides(toon('M16,-74Q28,-92 41,-86Q45,-72 37,-60Z', SNOUT, { shadeEdge: 3 })) +
      toon(ellipse(0, -43, 46, 36), PIG, { shadeEdge: 8 }) +
      inkedFill(roundRect(-11, -73, 22, 5, 2.5), colours.well, 1.6) +
      bothSides(eye + fill(ellipse(31, -38, 7, 4.5), tones.pink.base, 0.5)) +
      toon(ellipse(0, -35, 15, 11), SNOUT, { shadeEdge: 3, lightEdge: 2 }) +
      bothSides(fill(ellipse(5, -35, 2.2, 3.6), colours.ink)),
  );
}
