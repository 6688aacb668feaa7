/*
 * A sleeping car and its railway are put together as SVG strings at load time, then assigned to
 * their roles in `train`. `suitcase` does much of the work: two of them are stacked into the
 * wall's post, a third forms its cap, and two more are the lost luggage. The lower case of the
 * post spans y 71 to 97 and the upper one 46 to 73, so they overlap by 2; the cap reaches down to
 * 52 and overlaps the stack in turn. As later strings cover earlier ones, the lower case has to
 * come first.
 */
import { materials as m } from '../../buildings/materials';
import { ball, box, dot, each, glint, ink, oval, starAt } from '../../buildings/pieces';
import { fill, inkedFill, limb, place, stroke } from '../../draw';
import type { Tone } from '../../palette';
import { ellipse, roundRect, star } from '../../paths';
import { toon } from '../../toon';
import { BOXWOOD } from '../obstacles';
import { WALL_LINE } from '../wallShape';
import { DOORMAT, ground, halo, type MapSkin, rect, repeatAcross, stripeAcross, stripeDown, wallOf } from './MapSkin';

const PAINT = { base: '#2f9a6c', shade: '#1f7355', light: '#74d3a0' };
/**
 * One colour for the line along the carriage, the star on the top suitcase and the border of the
 * bed mat.
 */
const CREAM = '#ffe9ad';

/**
 * The diamond touches the middle of each side, so its outline runs on into the next one. The stars
 * sit at the corner and in the centre, half a tile apart in both directions.
 */
const carpet = ground(
  '#522c2e',
  fill('M50,0L100,50L50,100L0,50Z', '#5c3232') +
    stroke('M0,50L50,0L100,50', '#74453a', 2.4) +
    stroke('M0,50L50,100L100,50', '#74453a', 2.4) +
    each([0, 50], (at) => place(at, at, fill(star(11, { points: 4, waist: 0.45 }), '#74453a'))),
);

/**
 * The colours alternate by row, and four rows hold two full pairs, so the order carries on below.
 * The joints are one long path: the inner `each` yields text that is set into the path string.
 */
const herringbone = ground(
  '#d6a565',
  each([0, 25, 50, 75], (y, row) => {
    // The left board falls by 25 over its 50 units and the right one rises by as much. For y 25
    // both share the edge from 50,50 to 50,75, which makes the point of the V.
    const [left, right] = [`M0,${y}l50,25v25l-50,-25z`, `M50,${y + 25}l50,-25v25l-50,25z`];
    return fill(left, row % 2 ? '#dcae70' : '#d6a565') + fill(right, row % 2 ? '#c69254' : '#cc9a5b');
  }) + stroke(`M0,0V100M50,0V100${each([0, 25, 50, 75], (y) => `M0,${y}l50,25l50,-25`)}`, '#b58148', 2),
);

/**
 * Gravel, sleepers and rails are stacked from the bottom up. The dark bar under a rail is 10 high
 * and the steel 6, which leaves 4 units of shadow. The rails are 101 long, one more than the tile,
 * so that no hairline opens at the joint.
 */
const tracks = ground(
  '#3b3d4c',
  each([8, 30, 55, 82], (x, i) =>
    fill(ellipse(x, i % 2 ? 5 : -4, 6, 4) + ellipse(x + 9, 42 + i * 5, 4, 3), '#515467'),
  ) +
    each(
      [8, 41, 75],
      (x) => fill(roundRect(x, 18, 17, 68, 3), '#292836') + fill(roundRect(x, 15, 17, 67, 3), '#7a563f'),
    ) +
    each([28, 62], (y) => fill(rect(0, y, 101, 10), '#292836') + fill(rect(0, y, 101, 6), '#a7b0c8')),
);

/**
 * The curtains mirror each other about x 50 (21 and 79, 39 and 61). The frame is inked last, along
 * the outline of the glass, to cover their outer edges.
 */
const curtainedWindow =
  fill(roundRect(20, 47, 60, 27, 7), '#ffd27a') +
  fill('M21,48H39Q36,62 27,65L29,73H21ZM79,48H61Q64,62 73,65L71,73H79Z', m.cherry.base) +
  ink(roundRect(20, 47, 60, 27, 7), 3.4);

/**
 * The height is fixed: with radius 8 around y 89 a wheel reaches 97, just above the wall's lower
 * edge at 97.5.
 */
const wheel = (x: number): string => inkedFill(ellipse(x, 89, 8), m.steel.shade, 3) + dot(x, 89, 2.6);

/**
 * The lower wall starts at y 30 although the roof reaches 39, so no gap can show between them. The
 * wheels follow the dark undercarriage because they lie on top of it.
 */
const across =
  fill(stripeAcross(30, 100), PAINT.shade) +
  fill(stripeAcross(77, 82), CREAM) +
  inkedFill(stripeAcross(87, 97.5), m.castIron.shade, WALL_LINE) +
  curtainedWindow +
  each([38, 62], wheel) +
  toon(stripeAcross(2.5, 39), PAINT, {
    line: WALL_LINE,
    shadeEdge: 8,
    lightEdge: 8,
    over: repeatAcross(stroke('M0,0V40', PAINT.shade, 4)) + box(50, 20, 34, 14, 7, m.steel),
  });

/**
 * The joints between carriages are drawn at both ends, y 0 and 100, so each section paints its own
 * side of the line.
 */
const down =
  inkedFill(stripeDown(22, 78), PAINT.base, WALL_LINE) +
  fill(stripeDown(24.5, 31), PAINT.light) +
  fill(stripeDown(67, 75.5), PAINT.shade) +
  each([0, 100], (y) => stroke(`M27,${y}H73`, PAINT.shade, 4)) +
  box(50, 50, 15, 34, 7, m.steel);

/**
 * `top` and `height` are the only measures that vary; the case spans x 12 to 88 in every use,
 * which keeps stacked ones flush. A caller that wants it elsewhere or smaller wraps it in `place`,
 * as the lost luggage does.
 */
function suitcase(top: number, height: number, tone: Tone): string {
  // The straps take the full height of the case and lie evenly about x 50: 26 to 33 and 67 to 74.
  const straps = each([26, 67], (x) => fill(rect(x, top, 7, height), m.cocoa.base));
  return toon(roundRect(12, top, 76, height, 9), tone, { line: 4.4, over: straps });
}

/**
 * The lower lamp gets a dull green and no glint, so the red one above it looks like the lit one.
 */
const signal =
  limb('M50,190V60', 8, m.iron.base, 4) +
  box(50, 188, 40, 14, 5, m.castIron) +
  box(50, 52, 40, 76, 16, m.castIron) +
  ball(50, 34, 12, m.cherry) +
  ball(50, 68, 12, { base: '#2f5a4a' }) +
  glint(46, 30, 5) +
  box(50, 118, 50, 16, 4, m.linen, stroke('M33,118h34', m.cherry.base, 5));

/** Somebody left it on the platform's edge. */
const lostLuggage = suitcase(50, 34, m.violet) + place(12, 12, suitcase(8, 34, m.teal), { scale: 0.76 });

/**
 * The side pipes go behind the body and stick out 7 units on either side, not counting their round
 * ends. The gold cap is painted over the body's top edge.
 */
const hydrant =
  limb('M26,60H74', 12, m.cherry.base, 4) +
  box(50, 62, 34, 56, 12, m.cherry) +
  box(50, 90, 48, 12, 5, m.cherry) +
  oval(50, 34, 17, 11, m.gold) +
  ball(50, 62, 8, m.gold);

/** A sleeping car: green carriages with lit windows, luggage in the corners, and the rails outside. */
export const train: MapSkin = {
  corridor: carpet,
  room: herringbone,
  outside: tracks,
  scenery: { tall: signal, small: [lostLuggage, hydrant] },
  plants: { leaves: BOXWOOD, box: m.cherry },
  wall: wallOf({
    across,
    down,
    post: suitcase(71, 26, m.cobalt) + suitcase(46, 27, m.cardboard),
    cap: suitcase(5, 47, m.flame) + starAt(50, 21, 9, CREAM) + ink('M41,42v8h18v-8', 4.4),
  }),
  lamp:
    halo('#ffd27a') +
    ink('M-9,-15Q0,-33 9,-15', 3.6) +
    box(0, 2, 34, 36, 8, m.cherry) +
    ball(0, 1, 12, { base: '#fff3b0', shade: m.gold.base }) +
    glint(-4, -3, 5),
  // A ticket, punched.
  doormat:
    inkedFill(DOORMAT, '#b98d55', 3) + stroke('M-21,-9H4M-21,1H-4M-21,11H2M14,-16V16', '#7a563f', 3) + dot(22, 0, 4),
  bedMat: fill(roundRect(5, 8, 90, 88, 10), PAINT.shade) + stroke(roundRect(14, 17, 72, 70, 5), CREAM, 3, 0.7),
};
