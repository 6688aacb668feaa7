/*
 * Draws a bed from the side as two SVG strings: the bed with the sleeper's head, and the blanket
 * with the hand. Both measure from the same point on the floor, with y negative upwards, so they
 * fit when placed at the same spot. Within a string, later pieces cover earlier ones, which is how
 * joints and loose ends are hidden.
 */
import { fill, groundShadow, place, stroke } from '../draw';
import { outlined } from '../outline';
import { tones } from '../palette';
import { ellipse, roundRect, star } from '../paths';
import type { Look } from '../sleepers/looks';
import { toon } from '../toon';
import { BOLD, materials } from './materials';
import { closeHead } from './sittingUp';

/** A bed from its long side, with a sleeper's head on the pillow at the left. The origin is on the floor below it. */
export function bedFromTheSide(look: Look): string {
  // The lower edge at -100 disappears behind the mattress, which spans -142 to -70. The mattress
  // in turn ends behind the rail, which starts at -82.
  const back = 'M-250,-100V-270C-200,-316 -110,-300 -40,-246C40,-196 160,-180 250,-186V-100Z';
  const pillow =
    'M-226,-236C-240,-262 -216,-274 -198,-258C-150,-262 -90,-240 -50,-208C-20,-190 -30,-130 -60,-116' +
    'C-110,-104 -170,-104 -204,-116C-226,-102 -244,-122 -228,-142C-238,-172 -236,-206 -226,-236Z';
  const rail = roundRect(-250, -82, 500, 48, 10);
  const bed =
    toon(back, materials.darkOak, { line: BOLD, lightEdge: 7 }) +
    toon(roundRect(-246, -142, 492, 72, 24), materials.cotton, { line: BOLD, shadeEdge: 20 }) +
    toon(pillow, materials.cotton, { line: BOLD, shadeEdge: 12 }) +
    toon(rail, materials.oak, { line: BOLD, shadeEdge: 10, lightEdge: 6 }) +
    place(-186, -60, toon(star(14), tones.gold, { line: 4, shadeEdge: 0, lightEdge: 0 })) +
    post(-256, 286) +
    post(256, 196);
  // `closeHead` brings its own outline, so the head is added after `outlined(bed)` and not inside
  // it.
  return (
    place(0, -4, groundShadow(290, 24)) +
    outlined(bed) +
    place(-77, -134, closeHead(look, 'asleep'), { scale: 1.045, turn: -26 })
  );
}

/**
 * `x` is the middle of the shaft. The ball sits 10 above the shaft's top with a radius of 20, so
 * it overlaps the wood by 10 and ends 30 above `height`: a post of 286 reaches 316.
 */
function post(x: number, height: number): string {
  return (
    toon(roundRect(x - 16, -height, 32, height, 11), tones.wood, { line: BOLD, shadeEdge: 9 }) +
    toon(ellipse(x, -height - 10, 20), tones.gold, { line: BOLD, shadeEdge: 7, lightEdge: 5 })
  );
}

/** The blanket for that bed, with the same origin. It is apart so that it can rise and fall. */
export function blanketFromTheSide({ pyjamas, trim }: Look): string {
  const cloth =
    'M0,-212C40,-244 84,-236 124,-204C146,-188 164,-190 182,-202C212,-218 240,-190 238,-140L238,-66' +
    'C238,-46 216,-44 198,-50C160,-36 130,-42 104,-50C66,-36 30,-40 4,-50C-40,-38 -90,-42 -110,-54L-108,-104L-30,-128Z';
  const fold =
    'M-22,-206C-18,-228 20,-238 30,-220C24,-160 -24,-114 -84,-92C-88,-78 -88,-62 -88,-50C-98,-42 -120,-44 -128,-54' +
    'C-130,-76 -128,-98 -118,-116C-70,-128 -32,-158 -22,-206Z';
  // These follow the stars in the pattern, so the creases run over the prints.
  const creases = stroke(
    'M126,-198C136,-170 134,-150 124,-130M104,-52q5,-12 4,-24M4,-52q5,-10 4,-20',
    pyjamas.shade,
    5,
  );
  const hand = toon(ellipse(-30, -146, 20, 17), tones.skin, { line: BOLD, shadeEdge: 5 });
  return outlined(
    toon(cloth, pyjamas, { line: BOLD, shadeEdge: 13, lightEdge: 8, pattern: stars(trim) + creases }) +
      toon(fold, tones.linen, { line: BOLD, shadeEdge: 8 }) +
      hand,
  );
}

function stars(colour: string): string {
  let prints = '';
  for (let row = 0; row < 4; row++) {
    for (let column = 0; column < 4; column++) {
      // Odd rows shift by 34, half a column, and rows climb by 40. Row 1, column 2 gives x = -30 +
      // 136 + 34 = 140 and y = -124; its sum 3 divides by 3, so that star is a small one. The turn
      // comes from the position, so the print is the same on each call.
      const [x, y] = [-30 + column * 68 + (row % 2) * 34, -84 - row * 40];
      prints += place(x, y, fill(star((row + column) % 3 ? 12 : 8), colour), { turn: x * 3 + y });
    }
  }
  return prints;
}
