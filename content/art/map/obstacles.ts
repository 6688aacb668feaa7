import { fill, groundShadow, inkedFill, limb, place, stroke } from '../draw';
import { colours, type Tone, tones } from '../palette';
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

/** The leaves of a garden that has nothing of its own. */
export const BOXWOOD = { base: '#4f9a6a', shade: '#33704f', light: '#86c98f' };

/** What grows at a place, and in what. */
export interface Plants {
  readonly leaves: Required<Tone>;
  readonly box: Required<Tone>;
  /** The colour of the snow on them. */
  readonly snow?: string;
}

/** Between two corridors it shows that nobody walks there. The gardener likes a change. */
const planted = ({ box }: Plants, plants: string): string =>
  place(0, 42, groundShadow(48, 8)) +
  plants +
  toon(roundRect(-44, 10, 88, 32, 9), box, {
    line: LINE,
    shadeEdge: 6,
    pattern: fill(roundRect(-44, 23, 88, 3, 0), box.shade),
  });

const bush = (x: number, y: number, radius: number, { leaves, snow }: Plants): string =>
  toon(ellipse(x, y, radius), leaves, {
    line: LINE,
    shadeEdge: 7,
    lightEdge: 4,
    over: snow && fill(ellipse(x, y - 0.8 * radius, 1.2 * radius, 0.62 * radius), snow),
  });

/** Clipped into three round heads. */
export function hedge(plants: Plants): string {
  const blossom = (x: number, y: number): string => place(x, y, fill(star(6), '#ffe27a'));
  const heads = bush(-25, -2, 22, plants) + bush(25, -2, 22, plants) + bush(0, -14, 26, plants);
  return planted(plants, heads + blossom(-27, -6) + blossom(8, -22) + blossom(27, 2));
}

/** Three flowers that sleep at night. */
export function flowerBed(plants: Plants): string {
  const flower = (x: number, y: number, colour: string): string =>
    limb(`M${x},12V${y}`, 5, plants.leaves.shade, 3) +
    place(
      x,
      y,
      [0, 60, 120, 180, 240, 300]
        .map((turn) => place(0, 0, inkedFill(ellipse(0, -12, 7.5, 8.5), colour, 3), { turn }))
        .join('') +
        inkedFill(ellipse(0, 0, 9.5), '#ffe27a', 2.6) +
        stroke('M-6,0q2,2.6 4,0M2,0q2,2.6 4,0', colours.ink, 1.8),
    );
  const leaves = [
    bush(-34, 8, 10, plants),
    bush(34, 8, 10, plants),
    bush(-12, 10, 10, plants),
    bush(13, 10, 10, plants),
  ].join('');
  return planted(plants, flower(0, -26, '#ff9dbb') + flower(-26, -9, '#ffb55e') + flower(26, -11, '#b5a0ff') + leaves);
}

/** Clipped into a ghost, hat and all: the gardener's idea of a joke. It sleeps, so that nobody takes it for a real one. */
export function ghostTopiary(plants: Plants): string {
  const ghost = 'M-27,14V-12Q-27,-38 0,-38Q27,-38 27,-12V14Z';
  const hat = toon('M-15,-34V-44Q-15,-56 0,-56Q15,-56 15,-44V-34Z', tones.purple, { line: 3.6, shadeEdge: 4 });
  return planted(
    plants,
    bush(-35, -8, 9, plants) +
      bush(35, -8, 9, plants) +
      toon(ghost, plants.leaves, { line: LINE, shadeEdge: 8, lightEdge: 5 }) +
      stroke('M-16,-13q4.5,4 9,0M7,-13q4.5,4 9,0M-5,-3Q0,1 5,-3', colours.ink, 3) +
      hat +
      limb('M-22,-34H22', 5, tones.purple.base, 3.4),
  );
}

/** What a ghost leaves of a bed: half a pillow and its feathers, in a cell from its upper left corner. */
export function eatenPillow(): string {
  const feather = (x: number, y: number, turn: number): string =>
    place(x, y, inkedFill('M-11,0Q-3,-8 11,-1Q-2,8 -11,0Z', '#fff', 2) + stroke('M-14,0H4', '#b9a2cc', 1.8), { turn });
  const pillow =
    'M22,36Q34,40 50,36Q47,45 56,48Q50,56 59,60Q53,68 60,74Q40,70 24,76Q17,74 20,66Q23,56 19,46Q16,38 22,36Z';
  return (
    feather(74, 42, -30) +
    feather(82, 66, 40) +
    feather(66, 84, 10) +
    feather(34, 24, -12) +
    toon(pillow, tones.linen, { line: 4, shadeEdge: 6 }) +
    stroke('M30,52q6,3 10,-1M30,62q5,3 8,0', '#cdb6d6', 2.6)
  );
}

/** A heap of dusty old pillows. */
export function heap(): string {
  const pillow = (x: number, y: number, turn: number): string =>
    place(x, y, toon(roundRect(-27, -16, 54, 32, 14), DUST, { line: LINE }) + fill(star(5), DUST.shade), { turn });
  return place(0, 34, groundShadow(44, 10)) + pillow(-16, 18, -6) + pillow(17, 19, 8) + pillow(0, -8, -10);
}

/** A heap of pillows with a toy spade in it: this one can be dug away. */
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
