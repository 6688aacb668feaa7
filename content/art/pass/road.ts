import { bothSides, fill, limb, place, stroke } from '../draw';
import { outlined } from '../outline';
import type { Picture } from '../Picture';
import { colours, type Tone, tones } from '../palette';
import { ellipse, roundRect, star } from '../paths';
import { toon } from '../toon';
import { halo } from '../trinkets';

/** The pass: a road through the night sky, with gifts on the clouds at both sides. Each thing lies around the origin. */

export const ROAD_WIDTH = 104;
const CLOUD = { base: '#7f68d8', shade: '#5a45b0', light: '#b5a0ff' };
export const CLOUD_BANK = { base: '#3d2c8c', shade: '#2a1d68', light: '#7660d0' };

/** A piece of the road, to be stretched downwards. */
export function road(paving: string, kerb: string): Picture {
  const strip = (inset: number, colour: string) => fill(roundRect(inset, 0, ROAD_WIDTH - 2 * inset, 16, 0), colour);
  const svg = strip(0, colours.ink) + strip(4, kerb) + strip(13, paving);
  return { svg, width: ROAD_WIDTH, height: 16, border: [16, 4, 16, 4] };
}

/** The stones between two milestones. They let the road's colour through, lit or not. */
export function cobbles(): string {
  const stone = (x: number, y: number, width: number) => roundRect(x, y, width, 17, 7);
  const stones = stone(-33, -32, 38) + stone(10, -32, 23) + stone(-33, -9, 21) + stone(-7, -9, 40);
  return fill(stones + stone(-33, 14, 32) + stone(4, 14, 29), '#fff', 0.2);
}

/** A star on the road, which lights up when the player gets there. */
export function milestone(lit: boolean): string {
  const shape = star(60, { waist: 0.68 });
  const tone = lit ? tones.orange : { base: '#5a469f', shade: '#3a2b72', light: '#8468dc' };
  const body = stroke(shape, tone.shade, 8) + toon(shape, tone, { line: 0, shadeEdge: 8, lightEdge: 5 });
  return (lit ? halo(tones.gold.light, 84) : '') + outlined(body, 'heavy');
}

const BOW = 'M0,-64C6,-92 44,-94 38,-72C35,-62 16,-61 0,-64Z';
const BOX = roundRect(-66, -48, 132, 112, 16);
const LID = roundRect(-74, -66, 148, 26, 9);

/** A gift box with a window for what it holds. */
export function giftBox(paper: Required<Tone>, ribbon: Tone): string {
  const loop = toon(BOW, ribbon, { line: 3, shadeEdge: 4, lightEdge: 3 });
  const band = fill(roundRect(-11, -70, 22, 40, 0), ribbon.base);
  return outlined(
    bothSides(loop) +
      toon(BOX, paper, { line: 3, shadeEdge: 8 }) +
      fill(roundRect(-55, -33, 110, 83, 12), '#fff', 0.72) +
      toon(LID, paper, { line: 3, shadeEdge: 6, over: band }),
  );
}

/** The box as a shadow, to be laid over it. */
export function giftShade(): string {
  return bothSides(fill(BOW, CLOUD_BANK.base)) + fill(BOX + LID, CLOUD_BANK.base);
}

export function giftCloud(): string {
  const shape =
    'M-92,26C-122,26 -122,-14 -94,-14C-92,-40 -56,-42 -46,-24H50C62,-44 96,-36 94,-12C122,-10 120,26 92,26' +
    'C84,42 50,42 40,32C26,46 -18,46 -32,32C-46,44 -84,42 -92,26Z';
  return outlined(toon(shape, CLOUD, { line: 0, shadeEdge: 10, lightEdge: 5 }));
}

/** A long cloud, 720 wide and puffy on both edges. Pieces fit side by side. */
export function cloudBank(): string {
  const puffs = [130, 90, 150, 110, 140, 100];
  const edge = (way: number): string =>
    [...puffs, ...puffs, ...puffs].map((width) => `a${width * 0.62},${width * 0.5} 0 0 1 ${way * width},0`).join('');
  return toon(`M-1080,-24${edge(1)}v48${edge(-1)}Z`, CLOUD_BANK, { line: 5, shadeEdge: 10, lightEdge: 7 });
}

/** A lantern that hangs from a cloud of its own. */
export function lantern(): string {
  const puff = 'M-24,-30C-40,-30 -38,-50 -22,-48C-18,-66 10,-66 14,-50C34,-56 40,-30 22,-30Z';
  return (
    place(0, 20, halo(tones.gold.base, 46)) +
    limb('M0,-32V2', 2, tones.brass.base, 1.5) +
    toon(roundRect(-13, 4, 26, 32, 9), { ...tones.gold, base: tones.gold.light }, { line: 3, shadeEdge: 5 }) +
    toon('M-16,7L0,-6L16,7Z', tones.red, { line: 3, shadeEdge: 3, lightEdge: 2 }) +
    toon(puff, CLOUD, { line: 3, shadeEdge: 5 })
  );
}

export function stars(): string {
  const twinkle = (x: number, y: number, size: number) =>
    place(x, y, fill(star(size, { points: 4, waist: 0.36 }), tones.gold.light, 0.9));
  const far = ellipse(18, -48, 2.5) + ellipse(-22, 14, 2) + ellipse(4, 56, 3);
  return twinkle(-10, -24, 13) + twinkle(18, 22, 8) + fill(far, '#fff', 0.6);
}

/** What a task pays. */
export function expStar(): string {
  return place(0, 3, milestone(true), { scale: 0.62 });
}

/** What the VIP wears. */
export function crown(): string {
  const tips = ellipse(-58, -34, 9) + ellipse(0, -54, 10) + ellipse(58, -34, 9);
  const jewel = toon('M0,-8L14,10L0,28L-14,10Z', tones.pink, { line: 3, shadeEdge: 4 });
  return outlined(
    toon('M-48,40L-58,-32L-26,-4L0,-50L26,-4L58,-32L48,40Z', tones.gold, { line: 3, shadeEdge: 8 }) +
      toon(tips, tones.pink, { line: 3, shadeEdge: 3, lightEdge: 3 }) +
      toon(roundRect(-54, 34, 108, 20, 9), tones.linen, { line: 3, shadeEdge: 5 }) +
      jewel,
  );
}
