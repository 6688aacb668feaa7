import { bothSides, fill, groundShadow, limb, place, stroke } from '../draw';
import { outlined } from '../outline';
import { tones } from '../palette';
import { ellipse, roundRect, star } from '../paths';
import type { Mood } from '../sleepers/face';
import { head } from '../sleepers/head';
import { type Look, looks } from '../sleepers/looks';
import { toon } from '../toon';
import { BOLD, materials } from './materials';
import { crescent } from './walls';

/** A bed seen from its foot, with somebody sitting up in it. Its parts have their origin on the floor below the foot. */

/** The sleeper is this much larger than on the map. */
const CLOSE = 2.2;
const FINE = 4 / CLOSE;

/** Headboard, pillows and mattress: all that lies behind the sleeper. */
export function headboard(): string {
  const board = 'M-180,-100V-226C-180,-262 -104,-274 0,-274C104,-274 180,-262 180,-226V-100Z';
  const inlay = fill('M-140,-216C-104,-240 104,-240 140,-216V-100H-140Z', materials.darkOak.base, 0.6);
  const post =
    toon(roundRect(165, -252, 30, 200, 11), tones.wood, { line: BOLD, shadeEdge: 8 }) +
    toon(ellipse(180, -258, 18), tones.gold, { line: BOLD, shadeEdge: 6, lightEdge: 5 });
  const pillow = 'M136,-152C160,-190 138,-220 84,-214C48,-212 44,-160 66,-146Z';
  const bed =
    toon(board, materials.oak, { line: BOLD, shadeEdge: 10, lightEdge: 7, pattern: inlay }) +
    bothSides(post + toon(pillow, materials.cotton, { line: BOLD, shadeEdge: 14 })) +
    toon(roundRect(-171, -166, 342, 90, 24), materials.cotton, { line: BOLD, shadeEdge: 10 });
  return place(0, -14, groundShadow(236, 30, 0.45)) + outlined(bed);
}

/** The blanket and the foot of the bed, in front of the sleeper. */
export function footboard({ pyjamas, trim }: Look): string {
  const cloth =
    'M-175,-116C-130,-144 -80,-154 0,-154C80,-154 130,-144 175,-116C182,-82 180,-50 175,-26H-175C-180,-50 -182,-82 -175,-116Z';
  const fold =
    'M-178,-116C-130,-147 -80,-159 0,-159C80,-159 130,-147 178,-116C180,-107 178,-98 175,-93' +
    'C128,-121 80,-131 0,-131C-80,-131 -128,-121 -175,-93C-178,-98 -180,-107 -178,-116Z';
  const stars = Array.from({ length: 18 }, (_, i) => {
    const row = Math.floor(i / 6);
    const [x, y] = [-164 + (i % 6) * 60 + (row % 2) * 30, -106 + row * 28];
    return place(x, y, fill(star(i % 3 ? 11 : 7), trim), { turn: i * 31 });
  });
  return outlined(
    toon(cloth, pyjamas, { line: BOLD, shadeEdge: 22, pattern: stars.join('') }) +
      toon(fold, tones.linen, { line: BOLD }) +
      toon(roundRect(-196, -42, 392, 40, 16), materials.oak, { line: BOLD, shadeEdge: 9 }) +
      place(0, -25, toon(star(13), tones.gold, { line: 4, shadeEdge: 0, lightEdge: 0 })),
  );
}

/** From the waist, at the origin, to the neck: both arms hold a pillow tight. */
export function huggingBody({ pyjamas }: Look): string {
  const shirt = toon('M-18,-46C-30,-36 -34,-14 -34,6H34C34,-14 30,-36 18,-46Z', pyjamas, { line: FINE, shadeEdge: 3 });
  const cushion =
    'M-31,-26C-36,-32 -30,-36 -24,-33C-8,-30 8,-30 24,-33C30,-36 36,-32 31,-26C28,-12 28,-2 31,10H-31C-28,-2 -28,-12 -31,-26Z';
  const print = place(0, -20, fill(crescent(8), tones.brass.base));
  const arm =
    limb('M28,-32C40,-24 39,-11 22,-11', 13, pyjamas.base, FINE) +
    toon(ellipse(17, -11, 7.5, 6.5), tones.skin, { line: FINE, shadeEdge: 2 });
  const body = shirt + toon(cushion, materials.cotton, { line: FINE, shadeEdge: 4, pattern: print }) + bothSides(arm);
  return outlined(place(0, 0, body, { scale: CLOSE }), 'heavy');
}

/** A head from close by, where one sees the nose and the ribs of the cap. The origin is at the chin. */
export function closeHead(look: Look, mood: Mood): string {
  const nose = stroke('M-1.6,-53.5q1.6,1.6 3.2,0', '#d98a6a', 1.4);
  const cheeks = stroke('M-27,-47.6l2,-2.6M-23,-47.6l2,-2.6M21,-47.6l2,-2.6M25,-47.6l2,-2.6', '#ff6f82', 1.1);
  const ribs = 'M-28,-86.5v8M-20,-88v8M-12,-89v8M-4,-89.5v8M4,-89.5v8M12,-89v8M20,-88v8M28,-86.5v8';
  const cap = look === looks.me ? stroke(ribs, '#e5cfae', 1.4) : '';
  const drawing = head(look, { mood, line: FINE }) + nose + cheeks + cap;
  return outlined(place(0, 35 * CLOSE, drawing, { scale: CLOSE }), 'heavy');
}
