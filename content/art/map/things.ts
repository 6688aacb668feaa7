import { materials as m } from '../buildings/materials';
import { ball, box, dot, each, face, glint, ink, shape, starAt } from '../buildings/pieces';
import { fill, groundShadow, inkedFill, limb, mirror, place, stroke } from '../draw';
import { eyes } from '../ghosts/face';
import { ellipse } from '../paths';
import { toneOf, toon } from '../toon';

/** What has been put away under the roof: each around the middle of its cell, to be discovered on the way. */

/** It has been ridden so often that it sleeps while it rocks. */
const horse =
  place(0, 38, groundShadow(44, 9)) +
  limb('M-42,24Q0,52 42,24', 7, m.cherry.base, 3.4) +
  limb('M-20,12L-25,34M20,12L25,34', 9, m.plank.base, 3.4) +
  limb('M-32,-2q-12,4 -10,20', 8, m.lemon.base, 3) +
  toon('M-34,4Q-36,-14 -14,-14H10Q14,-40 30,-42Q50,-38 50,-24Q42,-14 32,-18Q34,14 18,18H-18Q-32,18 -34,4Z', m.plank, {
    line: 4,
  }) +
  limb('M14,-36q-10,14 -6,26', 7, m.lemon.base, 3) +
  ink('M31,-29q4,4 8,0', 2.6) +
  shape('M-16,-16H8Q8,4 -4,4Q-16,4 -16,-16Z', m.cobalt) +
  inkedFill('M20,-40L18,-54L30,-43Z', m.plank.base, 3);

/** A cat has found out that the upper one is warm. */
const trunks =
  place(0, 42, groundShadow(46, 9)) +
  box(0, 22, 84, 40, 7, m.walnut, stroke('M-42,16H42', m.walnut.shade, 4)) +
  box(-24, 22, 8, 38, 2, m.brass) +
  box(24, 22, 8, 38, 2, m.brass) +
  starAt(2, 28, 9, m.cyan.base) +
  box(4, -12, 66, 28, 6, m.teal, stroke('M-34,-15H42', m.teal.shade, 4)) +
  dot(-14, -8, 6, m.rose.base) +
  box(20, -10, 12, 9, 2, m.linen) +
  toon('M-24,-26Q-26,-46 -2,-45Q26,-46 28,-30Q28,-24 20,-24H-16Q-24,-23 -24,-26Z', toneOf('#f0a050'), { line: 3.4 }) +
  inkedFill('M-27,-40L-28,-53L-17,-46ZM-5,-46L5,-53L4,-40Z', '#f0a050', 3) +
  fill(ellipse(-12, -36, 15, 11), '#f0a050') +
  place(-12, -37, face(0, 0, 'asleep', 0.62));

/** Its last record was a lullaby. */
const gramophone =
  place(0, 40, groundShadow(38, 8)) +
  box(0, 26, 62, 28, 6, m.walnut, stroke('M-22,28H22', m.walnut.light, 3)) +
  toon(ellipse(-2, 10, 27, 9), m.castIron, { line: 3 }) +
  fill(ellipse(-2, 9, 8, 3), m.cherry.base) +
  limb('M18,10Q34,2 22,-14', 7, m.brass.base, 3) +
  toon('M24,-12Q0,-8 -30,-14Q-40,-34 -22,-50Q4,-54 12,-34Q18,-20 24,-12Z', m.brass, { line: 4 }) +
  toon('M-30,-14Q-44,-32 -22,-50Q-14,-34 -30,-14Z', m.brass, { line: 3, lightEdge: 0 }) +
  stroke('M-8,-46Q4,-30 8,-14', m.brass.shade, 3) +
  stroke('M-42,-42v-12l9,-3v11', '#d9d2ff', 3, 0.7) +
  dot(-45, -41, 4, '#d9d2ff');

/** Somebody has painted a face on the sheet over the dressmaker's dummy, and has been afraid of it ever since. */
const dummy =
  place(0, 42, groundShadow(30, 7)) +
  limb('M0,40V20M-16,40H16', 6, m.walnut.base, 3.4) +
  toon(
    'M-12,-46Q0,-56 12,-46Q14,-36 26,-28Q36,-10 32,30L22,22L12,32L0,23L-12,32L-22,22L-32,30Q-36,-10 -26,-28Q-14,-36 -12,-46Z',
    m.linen,
    {
      line: 4,
      shadeEdge: 8,
    },
  ) +
  stroke('M-14,-14l10,4M14,-14l-10,4', '#6f5e99', 4) +
  dot(-9, -5, 4, '#6f5e99') +
  dot(9, -5, 4, '#6f5e99') +
  stroke('M-10,9q5,-5 10,0t10,0', '#6f5e99', 3.4);

/** The night train runs in a circle and is always on time. It lies flat: everybody steps over it. */
const railway =
  `<g stroke-dasharray="6 9">${stroke(ellipse(0, 0, 76, 54), '#6b4a3c', 20, 0.9)}</g>` +
  stroke(ellipse(0, 0, 81, 59), '#9aa3c8', 3.4) +
  stroke(ellipse(0, 0, 71, 49), '#9aa3c8', 3.4) +
  place(
    0,
    48,
    box(-20, 1, 26, 20, 5, m.cobalt) +
      box(10, 1, 28, 20, 5, m.cherry) +
      ball(22, -9, 6, m.brass) +
      dot(-27, 12, 4.4) +
      dot(-14, 12, 4.4) +
      dot(2, 12, 4.4) +
      dot(18, 12, 4.4) +
      stroke('M27,-20q7,-6 14,-2t12,-5', '#d9d2ff', 4.4, 0.6),
  ) +
  place(-4, -54, box(0, 0, 26, 18, 5, m.green) + dot(-7, 10, 4) + dot(7, 10, 4));

/** In the skirting of a wall. Whoever lives there is waiting for crumbs. */
const mousehole = place(
  0,
  27,
  inkedFill('M-19,20V2Q-19,-17 0,-17Q19,-17 19,2V20Z', '#120d24', 3.4) +
    place(
      0,
      3,
      fill(ellipse(-7, 0, 4.6, 5.6) + ellipse(7, 0, 4.6, 5.6), '#fff6c8') + dot(-6, 1, 2.2) + dot(8, 1, 2.2),
    ) +
    inkedFill('M22,20L38,12L40,20Z', m.lemon.base, 2.6),
);

const spider = place(
  0,
  22,
  stroke('M0,-24V-6', '#d9d2ff', 2.6, 0.6) +
    each([-1, 1], (side) =>
      (side < 0 ? mirror : (legs: string) => legs)(ink('M8,0q10,-12 16,0M9,5q12,-4 16,8M7,10q8,2 9,13', 3)),
    ) +
    ball(0, 4, 13, toneOf('#5a4a86')) +
    place(0, 3, eyes(false), { scale: 0.34 }) +
    box(0, -9, 16, 7, 3, m.cherry) +
    ball(0, -15, 4, m.linen) +
    glint(-5, -2, 3),
);

/** By the names that a map's objects give them. */
export const things: Readonly<Record<string, string>> = {
  horse,
  trunks,
  gramophone,
  dummy,
  railway,
  mousehole,
  spider,
};
