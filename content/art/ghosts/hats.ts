/*
 * Draws three hats in the coordinates of the ghost's body, so a kind can use the result as its hat
 * without placing it again. The table holds the functions themselves, and a hat is drawn only when
 * one is called. Within a hat the order of the strings is the order of the layers, and what comes
 * last hides the lower edges of what came before.
 */
import { fill } from '../draw';
import { type Tone, tones } from '../palette';
import { ellipse } from '../paths';
import { toon } from '../toon';

/** Hats on a ghost's head, the brim at -112. */
export const hats = { bowler, topHat, jesterCap };

function bowler(): string {
  const felt: Tone = { base: '#3d3566', shade: '#292248', light: '#6a5fa8' };
  const crown = 'M-22,-122C-24,-146 -12,-152 0,-152C12,-152 24,-146 22,-122Z';
  // The lower edge bulges down to about -118, past the crown's end at -122. The brim is painted
  // after it and covers the overlap.
  const ribbon = 'M-22,-129C-8,-125 8,-125 22,-129V-121C8,-117 -8,-117 -22,-121Z';
  const brim =
    'M-36,-122C-30,-127 -20,-122 0,-122C20,-122 30,-127 36,-122C36,-114 18,-112 0,-112C-18,-112 -36,-114 -36,-122Z';
  return toon(crown, felt, { shadeEdge: 3 }) + fill(ribbon, tones.red.base) + toon(brim, felt, { shadeEdge: 3 });
}

function topHat(): string {
  const silk: Tone = { base: '#33294f', shade: '#211a38', light: '#6a5a94' };
  const crown = 'M-20,-120L-24,-164C-10,-169 10,-169 24,-164L20,-120Z';
  // Narrows from 21 to 20 to follow the silk, which is about 21.3 wide on either side at -134 and
  // 20.2 at -122. If the crown changes its slant, the ribbon has to change too.
  const ribbon = 'M-21,-134C-8,-130 8,-130 21,-134L20,-122C8,-118 -8,-118 -20,-122Z';
  const brim =
    'M-38,-121C-30,-126 -20,-121 0,-121C20,-121 30,-126 38,-121C38,-112 18,-110 0,-110C-18,-110 -38,-112 -38,-121Z';
  return toon(crown, silk, { shadeEdge: 3 }) + fill(ribbon, tones.gold.base) + toon(brim, silk, { shadeEdge: 3 });
}

function jesterCap(): string {
  const rightHorn =
    'M2,-116C-2,-140 12,-162 34,-156C50,-152 56,-142 54,-132C42,-138 32,-128 31,-111C22,-115 12,-116 2,-116Z';
  const leftHorn =
    'M-31,-111C-32,-130 -44,-136 -56,-130C-56,-148 -34,-162 -16,-152C0,-144 4,-130 3,-116C-8,-117 -20,-115 -31,-111Z';
  const cuff = 'M-33,-108C-20,-117 20,-117 33,-108L32,-101C18,-109 -18,-109 -32,-101Z';
  // Each bell is centred 1 outside and 5 below the tip of its horn: the right tip is at 54,-132
  // and its bell at 55,-127. Move them together.
  const bell = (x: number, y: number) => toon(ellipse(x, y, 7), tones.gold, { shadeEdge: 2 });
  return (
    toon(rightHorn, tones.brass, { shadeEdge: 4 }) +
    toon(leftHorn, tones.pink, { shadeEdge: 4 }) +
    toon(cuff, { base: '#fff1d0', shade: '#d9b98a' }, { shadeEdge: 2, lightEdge: 0 }) +
    bell(-57, -125) +
    bell(55, -127)
  );
}
