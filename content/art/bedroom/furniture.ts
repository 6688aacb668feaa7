/*
 * Draws the loose things of the bedroom, with a function that returns an SVG string for each.
 * Symmetric parts are drawn once on the right and doubled by `bothSides`, and the order of
 * concatenation decides what covers what. The lamp and the clock add no ground shadow of their
 * own, unlike the nightstand, the slipper and the plant.
 */
import { bothSides, fill, groundShadow, inkedFill, limb, place, stroke } from '../draw';
import { outlined } from '../outline';
import { colours, tones } from '../palette';
import { ellipse, roundRect, star } from '../paths';
import { toon } from '../toon';
import { BOLD, materials } from './materials';
import { crescent } from './walls';

/** How high above its foot things stand on a nightstand. */
export const NIGHTSTAND_TOP = 134;

/** All furniture has its foot at the origin. */
export function nightstand(): string {
  const line = 4.5;
  // The parts overlap by 8 so that no gap shows: the feet reach up to -24 behind a body that ends
  // at -16, and the top board ends at -110 over a body that starts at -118. Only the board follows
  // `NIGHTSTAND_TOP`; above 142 it would part from the body.
  const cabinet =
    bothSides(toon(roundRect(30, -24, 20, 24, 6), materials.darkOak, { line })) +
    toon(roundRect(-58, -118, 116, 102, 12), materials.darkOak, { line, shadeEdge: 9 }) +
    toon(roundRect(-42, -94, 84, 52, 9), tones.wood, { line: 4, shadeEdge: 5 }) +
    toon(ellipse(0, -69, 8), tones.gold, { line: 4, shadeEdge: 3 }) +
    toon(roundRect(-66, -NIGHTSTAND_TOP, 132, 24, 10), materials.oak, { line });
  return groundShadow(76, 14) + outlined(cabinet);
}

export function tableLamp(): string {
  const shade =
    'M-26,-132H26C32,-132 34,-128 36,-122L52,-66C40,-55 -40,-55 -52,-66L-36,-122C-34,-128 -32,-132 -26,-132Z';
  const silk = { base: '#ffe9a0', shade: '#ffb648', light: '#fffdf0' };
  const print = place(0, -98, fill(crescent(14), '#ffc95a')) + stroke('M-26,-116L-33,-90', '#fff', 5);
  // The shade comes last because it has to cover the upper end of the stem: the stem starts at
  // -64, while the shade's lower edge sags to about -58 in the middle.
  return outlined(
    toon(roundRect(-7, -64, 14, 54, 5), tones.gold, { line: 4 }) +
      toon(roundRect(-27, -15, 54, 15, 7), tones.gold, { line: 4, shadeEdge: 5 }) +
      toon(shade, silk, { line: 4.5, shadeEdge: 12, lightEdge: 8, pattern: print }),
  );
}

export function alarmClock(): string {
  const line = 4;
  const bell = place(19, -59, toon('M-14,4A14,13 0 0 1 14,4Z', tones.gold, { line, shadeEdge: 3 }), { turn: 34 });
  const foot = limb('M14,-12L20,-4', 5, tones.gold.base, 3);
  // Bells and feet go first, so the red case hides their inner ends. The case ends at -6, which
  // leaves the clock standing on its feet. The hands point to twelve and ten.
  return outlined(
    bothSides(bell + foot) +
      toon(ellipse(0, -34, 28), tones.red, { line, shadeEdge: 5 }) +
      inkedFill(ellipse(0, -35, 19), materials.cotton.base, 3) +
      stroke('M0,-48V-35L-8,-40', colours.ink, 3.6),
  );
}

/** The rug of the map's rooms from close by, around the origin. */
export function bedsideRug(): string {
  // The dash pattern sits on a group because the stroke inside inherits it: 22 drawn, 18 left out.
  // The seam's radii of 292 and 55 put it between the rug's rim and the inner field. That field is
  // centred 3 higher than the wool, which leaves a rim of 34 in front and 28 behind.
  const stitches = `<g stroke-dasharray="22 18">${stroke(ellipse(0, -1, 292, 55), '#e8b596', 5)}</g>`;
  const wool = toon(ellipse(0, 0, 324, 72), { base: '#b8486c', shade: '#8a3058' }, { line: BOLD, shadeEdge: 8 });
  return wool + stitches + fill(ellipse(0, -3, 252, 41), '#cf6880');
}

export function slipper(): string {
  const sole = 'M-36,-9C-38,-20 -20,-22 0,-22H20C40,-20 42,0 24,0H-24C-32,0 -35,-4 -36,-9Z';
  const toe = 'M-4,-6C-8,-24 4,-35 18,-33C36,-30 44,-12 34,-6Z';
  return (
    groundShadow(42, 7, 0.3) +
    toon(sole, materials.cotton, { line: BOLD, shadeEdge: 6 }) +
    toon(toe, tones.gold, { line: BOLD, shadeEdge: 5 }) +
    inkedFill(ellipse(19, -33, 8), '#fff', 4)
  );
}

export function pottedPlant(): string {
  const green = { base: '#3fae74', shade: '#27805a', light: '#7fdc9e' };
  const blade = 'M0,0C-26,-40 -24,-92 0,-128C24,-92 26,-40 0,0Z';
  // The blade turns and grows around its own base, which then moves to y = -62, behind the pot's
  // rim at -74 to -52. Dividing the line by `scale` cancels the scaling: at 0.82 it is drawn as
  // about 5.5 and appears as 4.5. The midrib isn't corrected, so it gets thinner with a smaller
  // leaf.
  const leaf = (turn: number, scale: number) =>
    place(0, -62, toon(blade, green, { line: 4.5 / scale, over: stroke('M0,-8V-92', green.shade, 4) }), {
      turn,
      scale,
    });
  const pot =
    toon('M-33,-58H33L26,-8Q25,0 16,0H-16Q-25,0 -26,-8Z', materials.velvet, { line: 4.5, shadeEdge: 8 }) +
    toon(roundRect(-39, -74, 78, 22, 9), materials.velvet, { line: 4.5 });
  return groundShadow(44, 10) + outlined(leaf(-26, 0.82) + leaf(25, 0.88) + leaf(-2, 1.1) + pot);
}

/** A star or a moon to hang from the ceiling, around the origin. */
export function charm(shape: 'star' | 'moon'): string {
  // Both shapes have the radius 24, so they can hang side by side at the same size.
  const path = shape === 'star' ? star(24, { waist: 0.56 }) : crescent(24);
  return limb(path, 0, colours.ink, 4) + toon(path, tones.gold, { line: 3, shadeEdge: 5 });
}
