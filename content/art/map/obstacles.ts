import { fill, groundShadow, limb, place } from '../draw';
import { tones } from '../palette';
import { ellipse, roundRect, star } from '../paths';
import { toon } from '../toon';
import { lockMark } from '../ui/marks';

/** What stands on a cell, around the origin, until the player has opened it. */

const LINE = 4.4;
const DUST = { base: '#8f86b8', shade: '#675e94', light: '#bdb5e0' };

/** A box that somebody has left here, locked. */
export function lockedBox(): string {
  const box = toon(roundRect(-36, -22, 72, 58, 8), tones.wood, {
    line: LINE,
    pattern: fill(roundRect(-8, -22, 16, 58, 0), '#e8c48a'),
  });
  const lid = toon(roundRect(-40, -34, 80, 20, 7), tones.wood, { line: LINE, shadeEdge: 4 });
  return place(0, 36, groundShadow(42, 9)) + box + lid + place(0, 6, lockMark(), { scale: 0.8 });
}

/** Clipped into three round heads, in a planter. Between two corridors it shows that nobody walks there. */
export function hedge(): string {
  const leaves = { base: '#4f9a6a', shade: '#33704f', light: '#86c98f' };
  const head = (x: number, y: number, radius: number): string =>
    toon(ellipse(x, y, radius), leaves, { line: LINE, shadeEdge: 7, lightEdge: 4 });
  const blossom = (x: number, y: number): string => place(x, y, fill(star(6), '#ffe27a'));
  const planter = toon(roundRect(-44, 10, 88, 32, 9), tones.wood, {
    line: LINE,
    shadeEdge: 6,
    pattern: fill(roundRect(-44, 23, 88, 3, 0), tones.wood.shade),
  });
  const heads = head(-25, -2, 22) + head(25, -2, 22) + head(0, -14, 26);
  return place(0, 42, groundShadow(48, 8)) + heads + blossom(-27, -6) + blossom(8, -22) + blossom(27, 2) + planter;
}

/** A heap of dusty old pillows. */
export function heap(): string {
  const pillow = (x: number, y: number, turn: number): string =>
    place(x, y, toon(roundRect(-27, -16, 54, 32, 14), DUST, { line: LINE }) + fill(star(5), DUST.shade), { turn });
  return place(0, 34, groundShadow(44, 10)) + pillow(-16, 18, -6) + pillow(17, 19, 8) + pillow(0, -8, -10);
}

/** The same heap with a toy spade in it: this one can be dug away. */
export function heapWithSpade(): string {
  const blade = toon('M-13,0H13V14Q13,28 0,32Q-13,28 -13,14Z', tones.orange, { line: 3.6, shadeEdge: 4 });
  const spade = limb('M0,-30V0M-8,-32H8', 6, tones.red.base, 3.4) + blade;
  return heap() + place(14, -14, spade, { turn: 24 });
}

/** Wider than its cell, so that neighbours run together. */
export function cloud(): string {
  const billow = (x: number, y: number, radius: number): string =>
    fill(ellipse(x, y + 5, radius * 1.2, radius), '#7468b4') +
    fill(ellipse(x, y - 4, radius * 1.2, radius), '#c6bdf0') +
    fill(ellipse(x + 1, y + 1, radius * 1.2, radius), '#a398dc');
  const puffs = [
    roundRect(-52, -52, 104, 104, 4),
    ellipse(-34, 10, 42),
    ellipse(32, 12, 44),
    ellipse(0, -20, 50),
    ellipse(0, 26, 46),
  ];
  return (
    puffs.map((puff) => fill(puff, '#8d82c8')).join('') + billow(-18, -12, 27) + billow(20, 4, 23) + billow(-10, 22, 19)
  );
}
