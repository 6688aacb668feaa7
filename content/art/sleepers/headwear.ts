/*
 * Draws the headgear for bed as SVG strings, chosen by the look's headwear value. The work is
 * split by depth: one part belongs behind the head and has to be painted before it, the other lies
 * over the hair. The piece that dangles can be had apart from the snug part, so a caller who wants
 * both in one string takes the combined function. Width of line and view travel along in one
 * object.
 */
import { bothSides, fill, stroke } from '../draw';
import { colours, type Tone, tones } from '../palette';
import { ellipse, roundRect } from '../paths';
import { toon } from '../toon';
import type { Look } from './looks';
import { pattern } from './pattern';

interface Worn {
  look: Look;
  fromBehind: boolean;
  line: number;
}

/** What lies in front of the hair. */
export function headwear(worn: Worn): string {
  return snugHeadwear(worn) + pompom(worn);
}

/** Without what dangles from it. */
export function snugHeadwear(worn: Worn): string {
  // Buns draw nothing here because they sit wholly behind the head. A bear hood is split: the hood
  // comes from this table, its ears from behindHead.
  const drawings = { nightcap, sleepMask, bearHood, curlers, buns: () => '', none: () => '' };
  return drawings[worn.look.headwear](worn);
}

/** What sticks out behind the head. */
export function behindHead({ headwear, hair, pyjamas, trim }: Look, line: number): string {
  if (headwear === 'buns') return bothSides(toon(ellipse(30, -94, 13), hair, { line, shadeEdge: 3 }));
  if (headwear === 'bearHood') {
    return bothSides(toon(ellipse(27, -99, 11), pyjamas, { line, shadeEdge: 3 }) + fill(ellipse(27, -98, 5), trim));
  }
  return '';
}

function nightcap({ look, line }: Worn): string {
  const cap =
    'M-36,-80C-34,-112 -8,-122 14,-118C38,-114 52,-98 50,-78C46,-84 40,-88 34,-88L36,-80C14,-88 -14,-88 -36,-80Z';
  const cuff =
    'M-38,-76C-38,-86 -36,-88 -30,-89C-10,-94 10,-94 30,-89C36,-88 38,-86 38,-76' +
    'C37,-72 34,-73 30,-74C10,-79 -10,-79 -30,-74C-34,-73 -37,-72 -38,-76Z';
  // The area is the box around the cap. Stars or dots get three rows in it, at y -113, -101 and
  // -89, since the next at -77 is past the bottom; stripes run its full 38. The cuff is painted
  // afterwards and hides the cap's lower edge.
  const stars = pattern(look, { left: -36, top: -118, right: 50, bottom: -80 });
  return (
    toon(cap, look.pyjamas, { line, shadeEdge: 4, pattern: stars }) +
    toon(cuff, { base: tones.linen.base, shade: '#e5cfae', light: '#fff' }, { line, shadeEdge: 3, lightEdge: 2 })
  );
}

/** Only a nightcap has one. */
export function pompom({ look, line }: Worn): string {
  if (look.headwear !== 'nightcap') return '';
  // The trim has to come after the spread to replace the gold base; shade and light stay gold.
  return toon(ellipse(50, -72, 9.5), { ...tones.gold, base: look.trim }, { line, shadeEdge: 3, lightEdge: 3 });
}

function sleepMask({ fromBehind, line }: Worn): string {
  const strap = fromBehind ? 'M-38,-76C-14,-84 14,-84 38,-76' : 'M-37,-80C-14,-90 14,-90 37,-80';
  // The same strap twice: the ink below is wider by one line, so half a line shows along each
  // edge. At a line of 3 that is 10 under 7, or 1.5 a side.
  const band =
    `<path d="${strap}" fill="none" stroke="${colours.ink}" stroke-width="${7 + line}"/>` +
    `<path d="${strap}" fill="none" stroke="#6b4fd8" stroke-width="7"/>`;
  if (fromBehind) return band;
  const mask =
    'M-28,-88C-26,-100 -8,-100 0,-95C8,-100 26,-100 28,-88C28,-78 12,-74 5,-81C2,-83 -2,-83 -5,-81C-12,-74 -28,-78 -28,-88Z';
  return (
    band + toon(mask, tones.purple, { line, shadeEdge: 4 }) + stroke('M-19,-88q5,5 10,0M9,-88q5,5 10,0', '#fff', 2.6)
  );
}

function bearHood({ look, line }: Worn): string {
  const hood =
    'M-39,-58C-44,-96 -22,-107 0,-107C22,-107 44,-96 39,-58C36,-70 30,-82 22,-84C8,-88 -8,-88 -22,-84C-30,-82 -36,-70 -39,-58Z';
  return toon(hood, look.pyjamas, { line, shadeEdge: 3 });
}

function curlers({ line }: Worn): string {
  const pink: Tone = { base: '#ff8fb4', shade: '#d45f88', light: '#ffc4d8' };
  // Centred on (x, y): the roll at (-24, -93) reaches from -35 to -13 and from -100 to -86. Its
  // bars are 12 high in a roll of 14, which leaves 1 free at either end.
  const curler = (x: number, y: number) =>
    toon(roundRect(x - 11, y - 7, 22, 14, 7), pink, { line: line * 0.85, shadeEdge: 3 }) +
    `<path d="M${x - 4},${y - 6}v12M${x + 4},${y - 6}v12" stroke="${pink.shade}" stroke-width="2"/>`;
  return curler(-24, -93) + curler(0, -101) + curler(24, -93);
}
