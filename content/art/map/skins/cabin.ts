/*
 * Draws the tiles of a snowed-in log cabin as strings, made once on loading and collected in one
 * MapSkin. The three floors go through ground, so waves and boards must meet themselves at
 * opposite edges of the cell. The walls are logs first and snow last, and wallOf cuts them to the
 * middle of a cell and covers the ends with the corner and its snow cap. The same few tones run
 * through walls, scenery and plants, which keeps the pieces alike.
 */
import { materials as m } from '../../buildings/materials';
import { ball, box, dot, each, face, glint } from '../../buildings/pieces';
import { clip } from '../../clip';
import { fill, groundShadow, inkedFill, limb, place, stroke } from '../../draw';
import { colours } from '../../palette';
import { ellipse, roundRect } from '../../paths';
import { toon } from '../../toon';
import { WALL_LINE } from '../wallShape';
import {
  DOORMAT,
  ground,
  halo,
  type MapSkin,
  rect,
  repeatAcross,
  repeatDown,
  stripeAcross,
  stripeDown,
  wallOf,
} from './MapSkin';

/**
 * The snow on walls, pine and snowman takes its colours from here, and the base also goes to the
 * plants as their snow.
 */
const SNOW = { base: '#f1f7ff', shade: '#b4cdec', light: '#ffffff' };
const LOG = { base: '#a9683c', shade: '#7a4628', light: '#cf8f58' };
const CUT_WOOD = { base: '#efc88a', shade: '#d29f5c', light: '#fbe2b4' };
const FIR = { base: '#2f8a66', shade: '#1d6350', light: '#66b98e' };

/**
 * The sole ends at 3 and the heel starts at 4, which leaves a slit between them. Both prints on
 * the path have the same turn, so that the steps lead one way from cell to cell.
 */
const print = (x: number, y: number, turn: number): string =>
  place(x, y, fill(`${ellipse(0, -5, 5.5, 8)}${ellipse(0, 8, 4.5, 4)}`, '#304b72'), { turn });

/** Trodden snow, blue in the night. Somebody has gone out for firewood. */
const path = ground(
  '#3a5882',
  stroke('M0,20Q25,10 50,20T100,20M0,70Q25,80 50,70T100,70', '#426290', 18) + print(32, 40, 12) + print(52, 62, 12),
);

/** Boards that a stove has kept warm for a hundred winters. */
const boards = ground(
  '#b97c4e',
  fill(rect(0, 0, 50, 100), '#b37649') +
    stroke('M0,-10V110M50,-10V110', '#9c6339', 2.6) +
    stroke('M25,18V66M74,56V96M86,8V34', '#a86c42', 2.6) +
    dot(14, 84, 3, '#a0663c'),
);

/**
 * Each wave starts and ends at the same height and with the same slope. The upper one leaves 0,26
 * towards 25,10 and arrives at 100,26 from 75,42, so the next cell carries it on without a kink.
 */
const drifts = ground(
  '#7f9fcc',
  stroke('M0,26Q25,10 50,26T100,26M0,78Q25,92 50,78T100,78', '#8cabd6', 20) +
    dot(20, 52, 3, '#b3cbea') +
    dot(70, 50, 2.4, '#b3cbea') +
    dot(44, 4, 2.4, '#b3cbea'),
);

/** Round logs, one on the other, under the snow of the roof. */
const across =
  each([50, 73.5], (y) => toon(stripeAcross(y, y + 23.5), LOG, { line: 3.4, lightEdge: 6, shadeEdge: 6 })) +
  repeatAcross(stroke('M12,64h24M46,64h6M60,87h28M8,86h12', LOG.shade, 2.4)) +
  stroke('M-20,97.5H120', colours.ink, WALL_LINE) +
  toon(`M-100,2.5H200V46${'q-14,15 -28,5t-24,-3q-12,13 -24,3t-24,-5'.repeat(3)}Z`, SNOW, { line: 4.4, shadeEdge: 9 });

/**
 * The ridge of snow runs from -100 to 200, one repeat for each of three cells, so its closed ends
 * stay far outside this one. The right side is drawn upwards, and its bends are chosen so that
 * both sides sway the same way: the ridge stays 34 wide all along.
 */
const down =
  inkedFill(stripeDown(22, 78), LOG.base, WALL_LINE) +
  repeatDown(each([0, 25, 50, 75], (y) => stroke(`M24,${y}H76`, LOG.shade, 3))) +
  toon(`M33,-100${'q-6,25 0,50t0,50'.repeat(3)}H67${'q6,-25 0,-50t0,-50'.repeat(3)}Z`, SNOW, {
    line: 2.6,
    over: fill(stripeDown(59, 76), SNOW.shade),
  });

/**
 * The corner sets these at heights of 60 and 83. With a half height of 12.5 the lower end begins
 * at 70.5 and overlaps the upper one, which stops at 72.5, so the lower must be drawn second.
 */
const logEnd = (x: number, y: number): string =>
  toon(ellipse(x, y, 15, 12.5), CUT_WOOD, { line: 3.4, shadeEdge: 3, lightEdge: 2 }) +
  stroke(ellipse(x, y, 7, 5.5), CUT_WOOD.shade, 2.4);

/** Where walls meet, the logs' ends stick out. */
const corner =
  inkedFill(roundRect(14, 34, 72, 63.5, 8), LOG.shade, WALL_LINE) +
  each([31, 69], (x) => logEnd(x, 60) + logEnd(x, 83));

/**
 * It has to reach from above 30, where a wall from the north is cut, to below 34, where the corner
 * begins. Otherwise a strip of floor would show between the two.
 */
const snowCap = toon('M6,44Q4,8 34,8Q50,0 66,8Q96,8 94,44Q84,58 70,50Q58,62 46,52Q32,62 22,50Q10,56 6,44Z', SNOW, {
  line: 4.4,
  shadeEdge: 9,
});

/**
 * One tier, with its tip 46 above y and its belly 7 below. The snow's slanting sides run parallel
 * to those of the green: 23 down they are half the width out, where the tier itself, 26 below its
 * tip, is a little wider. So a green edge remains.
 */
const branches = (y: number, width: number): string =>
  toon(`M50,${y - 46}L${50 + width},${y}Q50,${y + 14} ${50 - width},${y}Z`, FIR, { line: 4.4, shadeEdge: 9 }) +
  fill(
    `M50,${y - 43}L${50 + width * 0.5},${y - 20}Q${50 + width * 0.2},${y - 26} 50,${y - 16}Q${50 - width * 0.2},${y - 26} ${50 - width * 0.5},${y - 20}Z`,
    SNOW.base,
  );

/**
 * The tiers go from the bottom up, each over the tip of the one before: the middle one hangs down
 * to 125, and the lowest starts at 112. The trunk comes before them, and its upper end vanishes
 * behind the lowest.
 */
const pine =
  place(50, 184, groundShadow(34, 9)) +
  limb('M50,182V150', 14, m.walnut.base, 4) +
  branches(158, 42) +
  branches(118, 34) +
  branches(78, 25);

/** He would like to come in, but not near the stove. */
const snowman =
  place(50, 88, groundShadow(34, 8)) +
  ball(50, 68, 25, SNOW) +
  ball(50, 34, 19, SNOW) +
  place(50, 34, face(0, 0, 'asleep', 0.9)) +
  toon('M30,47Q50,58 70,47L72,57Q50,68 28,57Z', m.cherry, { line: 3 }) +
  toon('M32,24Q34,4 50,4Q66,4 68,24Q50,32 32,24Z', m.cobalt, { line: 3.4, shadeEdge: 4 }) +
  ball(50, 4, 6, m.linen);

/**
 * The mound comes last, because it buries the lower end of the stick. The upper end, at 56, is
 * hidden by the turned sweet.
 */
const lollyInSnow =
  limb('M44,80L50,56', 8, m.linen.base, 3.4) +
  place(54, 36, toon(roundRect(-19, -28, 38, 52, 17), m.rose, { line: 4.4, shadeEdge: 8 }) + glint(-8, -14, 6), {
    turn: 12,
  }) +
  toon('M10,88Q14,66 36,70Q48,60 62,70Q86,66 90,88Q50,98 10,88Z', SNOW, { line: 4.4 });

/**
 * The halo lies under everything else. It has a radius of 34, and the lantern must stay within
 * that.
 */
const lantern =
  halo('#ffc768') +
  limb('M0,-26V-18', 4, m.iron.base, 2) +
  box(0, 2, 24, 28, 5, m.lemon) +
  stroke('M0,-11V15', m.walnut.base, 3) +
  box(0, -14, 30, 8, 3, m.walnut) +
  box(0, 18, 30, 8, 3, m.walnut);

const PLAID = '#c94a4a';
/**
 * One outline serves three times: as the fill, as the clip for stripes that run from 0 to 100, and
 * as the border that covers their cut ends.
 */
const rug = rect(9, 14, 82, 76);

/** A log cabin on a winter's night: snow on the roof and on the way to the woodshed, and warm boards inside. */
export const cabin: MapSkin = {
  corridor: path,
  room: boards,
  outside: drifts,
  scenery: { tall: pine, small: [snowman, lollyInSnow] },
  plants: { leaves: FIR, box: LOG, snow: SNOW.base },
  wall: wallOf({ across, down, post: corner, cap: snowCap }),
  lamp: lantern,
  doormat:
    fill(DOORMAT, PLAID) +
    clip(DOORMAT, stroke('M-12,-24V24M12,-24V24M-32,-8H32M-32,8H32', '#e88a72', 4)) +
    stroke(DOORMAT, colours.ink, 3),
  bedMat:
    fill(rug, '#a8443f') +
    clip(rug, stroke('M25,0V100M50,0V100M75,0V100M0,32H100M0,52H100M0,72H100', '#c4675a', 7)) +
    stroke(rug, '#f0d3b0', 3.4),
};
