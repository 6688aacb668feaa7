/*
 * Draws tools, instruments and weapons as SVG strings, layered from back to front. Most are built
 * upright or around the origin, then turned, and outlined last. Two unexported functions return a
 * hammer and a wrench without an outline, so that the callers can place them first. Crossed things
 * are outlined one by one, which keeps the front one distinct from what lies behind it.
 */
import { alarmClock } from '../bedroom/furniture';
import { bothSides, fill, inkedFill, limb, mirror, place, stroke } from '../draw';
import { outlined } from '../outline';
import { colours, type Tone, tones } from '../palette';
import { ellipse, roundRect, star } from '../paths';
import { toon } from '../toon';
import { HEART } from '../trinkets';

/** What mends, measures and fights. */

const STEEL: Required<Tone> = { base: '#b9c4ea', shade: '#7b86ba', light: '#f2f5ff' };

/** Eight blunt teeth around a wheel. */
function cogwheel(outer: number, inner: number): string {
  // Four corners for each tooth, in degrees from its middle: up at -14 and -9, down at 9 and 14.
  // With 45 degrees from tooth to tooth, 17 remain for the gap between them.
  const corners = Array.from({ length: 8 }, (_, tooth) =>
    [
      [-14, inner],
      [-9, outer],
      [9, outer],
      [14, inner],
    ].map(([turn, radius]) => {
      const angle = ((tooth * 45 + (turn as number)) * Math.PI) / 180;
      // Sine for x and minus cosine for y make angle 0 point up and the angles grow clockwise.
      // With an outer radius of 30, the corner at 81 degrees becomes 29.63,-4.69.
      return `${(Math.sin(angle) * (radius as number)).toFixed(2)},${(-Math.cos(angle) * (radius as number)).toFixed(2)}`;
    }),
  );
  return `M${corners.flat().join('L')}Z`;
}

export function gear(): string {
  const wheel = cogwheel(30, 22.5);
  return outlined(
    stroke(wheel, colours.ink, 5) +
      stroke(wheel, STEEL.base, 2) +
      toon(wheel, STEEL, { line: 0, shadeEdge: 6, lightEdge: 5 }) +
      toon(ellipse(0, 0, 14), tones.gold, { line: 2.4, shadeEdge: 4, lightEdge: 3 }) +
      inkedFill(ellipse(0, 0, 6.4), colours.well, 2.2),
  );
}

/** Upright, around the middle of its handle. */
function uprightHammer(): string {
  const head = 'M-21,-30Q-21,-33 -18,-33H10Q22,-32 26,-19Q15,-23 8,-16H-18Q-21,-16 -21,-19Z';
  // The handle begins at y -20 and the head ends at -16, so the head has to be painted later to
  // hide the joint.
  return (
    toon(roundRect(-5.5, -20, 11, 54, 5), tones.wood, { shadeEdge: 4 }) +
    toon(roundRect(-6.5, 15, 13, 19, 5), tones.red, { shadeEdge: 3, lightEdge: 3 }) +
    toon(head, STEEL, { shadeEdge: 5, lightEdge: 4 }) +
    stroke('M-14,-27H-4', '#fff', 3)
  );
}

function uprightWrench(): string {
  const wrench =
    'M-6,-11V20Q-6,33 0,33Q6,33 6,20V-11Q16,-16 14,-27Q12,-32 8,-33V-22L0,-18L-8,-22V-33Q-12,-32 -14,-27Q-16,-16 -6,-11Z';
  return toon(wrench, tones.blue, { shadeEdge: 5, lightEdge: 4 }) + fill(ellipse(0, 24, 2.6), colours.ink);
}

export function hammer(): string {
  return outlined(place(2, 2, uprightHammer(), { turn: -42, scale: 0.93 }));
}

/** A hammer and a wrench, crossed. */
export function tools(): string {
  const scale = 0.93;
  const wrench = outlined(place(0, 1, uprightWrench(), { turn: 42, scale }));
  return wrench + outlined(place(2, 2, uprightHammer(), { turn: -42, scale }));
}

/** It has a heart for whoever was bitten. */
export function plaster(): string {
  const strip: Required<Tone> = { base: '#ffb98a', shade: '#d9805c', light: '#ffe0c2' };
  // Four holes for the left end; bothSides makes them eight.
  const holes = [-26, -20].flatMap((x) => [-5, 3].map((y) => ellipse(x, y, 1.5))).join('');
  const whole =
    toon(roundRect(-34, -13, 68, 26, 13), strip, { shadeEdge: 5, lightEdge: 4 }) +
    bothSides(fill(holes, strip.shade)) +
    toon(roundRect(-13, -13, 26, 26, 3), { base: '#fff6e2', shade: '#e0c9d8' }, { line: 2.2, shadeEdge: 4 }) +
    place(0, -0.5, fill(HEART, tones.red.base), { scale: 0.85 });
  // The rounded strip is 68 long, but turned it takes up only about 59 by 52.
  return outlined(place(0, 0, whole, { turn: -38 }));
}

/** The one that stands beside the menu's bed. */
export function clock(): string {
  // Shares its drawing with the bedroom, so a change to alarmClock shows here as well. No outline
  // is added.
  return place(0, 32, alarmClock(), { scale: 0.86 });
}

export function stopwatch(): string {
  const sector = fill('M0,6V-13A19,19 0 0 1 18,0Z', tones.green.light);
  // The small knob is turned around the watch's middle at 0, 6, which carries it to the upper
  // right. The dial's marks lie 14 to 16 from that same middle.
  return outlined(
    place(0, 6, toon(roundRect(-4, -32, 8, 9, 2), STEEL, { shadeEdge: 2, lightEdge: 2 }), { turn: 42 }) +
      toon(roundRect(-4, -27, 8, 10, 1), STEEL, { shadeEdge: 0, lightEdge: 0 }) +
      toon(roundRect(-9, -33, 18, 9, 4), tones.gold, { shadeEdge: 3, lightEdge: 2 }) +
      toon(ellipse(0, 6, 26), tones.purple, { shadeEdge: 5, lightEdge: 4 }) +
      inkedFill(ellipse(0, 6, 18.5), '#fffaf0', 2.4) +
      place(0, 0, sector) +
      stroke('M0,-8V-10M0,20V22M14,6H16M-14,6H-16', colours.ink, 2.4) +
      stroke('M0,6L9,-3', tones.red.base, 4) +
      fill(ellipse(0, 6, 3.6), colours.ink),
  );
}

export function shield(): string {
  const plate = 'M0,-32Q14,-23 29,-23Q32,14 0,33Q-32,14 -29,-23Q-14,-23 0,-32Z';
  const field = 'M0,-22Q11,-15 21,-15Q22,10 0,23Q-22,10 -21,-15Q-11,-15 0,-22Z';
  // Darkens the right half of the field, in place of a shaded edge.
  const half = fill('M0,-40H40V40H0Z', '#2f8fe0', 0.55);
  return outlined(
    toon(plate, tones.gold, { shadeEdge: 6, lightEdge: 4 }) +
      toon(field, tones.blue, { line: 2.4, shadeEdge: 0, lightEdge: 3, pattern: half }) +
      place(0, -1, inkedFill(star(11.5, { waist: 0.54 }), '#fff', 2.2)),
  );
}

/** Two toy swords, crossed. */
export function swords(): string {
  // The blade ends at y 14 and the grip starts at 18. The guard, from 12 to 20, is painted after
  // both and closes the gap.
  const sword =
    toon('M-5.5,14V-24L0,-34L5.5,-24V14Z', STEEL, {
      shadeEdge: 0,
      lightEdge: 0,
      over: fill('M0,-40H9V20H0Z', STEEL.shade, 0.6),
    }) +
    toon(roundRect(-4, 18, 8, 12, 3), tones.red, { shadeEdge: 3, lightEdge: 2 }) +
    toon(roundRect(-13, 12, 26, 8, 4), tones.gold, { shadeEdge: 3, lightEdge: 2 }) +
    toon(ellipse(0, 32, 4.6), tones.gold, { line: 2.2, shadeEdge: 2, lightEdge: 2 });
  const leaning = place(1, 0, sword, { turn: 42 });
  return outlined(mirror(leaning)) + outlined(leaning);
}

export function target(): string {
  // Its tip is at the origin, so placing it at the rings' middle makes it hit the centre.
  const dart =
    limb('M0,0L17,-17', 3.6, tones.gold.base, 1.8) +
    toon('M15,-15V-26L25,-35L27,-27L35,-25L26,-15Z', tones.blue, { line: 2.4, shadeEdge: 3, lightEdge: 2 });
  // Full discs from large to small, each leaving a ring of the one before; in another order the
  // large ones would hide the rest.
  return outlined(
    toon(ellipse(-3, 4, 27), tones.red, { shadeEdge: 5, lightEdge: 4 }) +
      fill(ellipse(-3, 4, 19.5), '#fff') +
      fill(ellipse(-3, 4, 12.5), tones.red.base) +
      fill(ellipse(-3, 4, 5.6), '#fff') +
      place(-3, 4, dart),
  );
}
