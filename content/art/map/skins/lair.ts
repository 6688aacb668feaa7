/*
 * A mouth is turned into a map: tongue for corridors, gums and teeth for walls, a ghostly night
 * light, and the remains of guests as scenery. The strings are assembled once, at load time, and
 * later parts cover earlier ones. `fang` relies on this, as its root has to vanish under the gums
 * that `across` paints afterwards. Floor patterns are planned on a square of 100 units, whereas
 * the lamp and doormat are drawn around the origin. The three colour constants are exported, so a
 * change to them can reach beyond this skin.
 */
import { materials as m } from '../../buildings/materials';
import { ball, box, dot, each, face, glint, ink, shape } from '../../buildings/pieces';
import { clip } from '../../clip';
import { fill, groundShadow, inkedFill, limb, place, stroke } from '../../draw';
import { ellipse, roundRect } from '../../paths';
import { toneOf, toon } from '../../toon';
import { WALL_LINE } from '../wallShape';
import { ground, halo, type MapSkin, repeatAcross, repeatDown, stripeAcross, stripeDown, wallOf } from './MapSkin';

/**
 * Used whole for the gums of the horizontal wall, but split up in `down`, where base, light and
 * shade become flat stripes.
 */
export const GUMS = { base: '#ef6f8e', shade: '#b13d68', light: '#ffb3c2' };
/**
 * Besides the teeth in the walls, this colours the posts, their caps and the plant boxes.
 */
export const TOOTH = { base: '#fff4dc', shade: '#d8bfb0', light: '#ffffff' };
/**
 * The dark behind the fangs; they need the contrast to stand out.
 */
export const THROAT = '#45102f';

/** The tongue is soft: nobody hears the ghosts come. */
const tongue = ground(
  '#431a2c',
  stroke('M50,-10V110', '#3a1526', 5) +
    each([14, 38, 62, 86], (y, row) =>
      each(row % 2 ? [10, 34, 66, 90] : [22, 78], (x) => fill(ellipse(x, y, 7, 5.5), '#4d2034')),
    ),
);

/**
 * One shade per quarter of the blanket. The first is the background passed to `ground`, so the
 * lower left quarter has no path of its own and simply shows it.
 */
const PATCHES = ['#9c7a94', '#a5839b', '#a07f92', '#97768f'] as const;

/** The boss's own blanket, sewn together from those of his guests. */
const patchwork = ground(
  PATCHES[0],
  fill('M0,0H50V50H0Z', PATCHES[1]) +
    fill('M50,50H100V100H50Z', PATCHES[2]) +
    fill('M50,0H100V50H50Z', PATCHES[3]) +
    `<g stroke-dasharray="7 8">${stroke('M0,4H100M0,54H100M4,0V100M54,0V100', '#c3a3b4', 2.4)}</g>` +
    fill(ellipse(18, 22, 3.4) + ellipse(34, 34, 3.4) + ellipse(32, 16, 3.4), '#b491a8') +
    stroke('M64,66l22,22M64,78l10,10M76,66l10,10', '#b491a8', 3),
);

/**
 * The right eye is the left one with the sign of x changed, so `x`, `y` is the point between them.
 * At scale 0.7 the pair reaches 9.8 units to either side instead of 14.
 */
const eyesInTheDark = (x: number, y: number, scale: number): string =>
  place(x, y, fill('M-14,-3Q-6,-7 -2,2Q-12,6 -14,-3ZM14,-3Q6,-7 2,2Q12,6 14,-3Z', '#c0427c'), { scale });

/** Whatever has been dreamt badly ends up here. */
const badDreams = ground(
  '#2b0d33',
  stroke('M0,40q14,-18 30,-4t30,-4t40,8M0,88q20,-14 40,0t34,-4t26,4', '#3c1545', 15) +
    eyesInTheDark(30, 64, 1) +
    eyesInTheDark(78, 16, 0.7),
);

/**
 * `width` is half the width at the root: 11 gives a fang 22 wide. The root starts 8 units above y
 * 54, at 46, and the gums, which end at 54, are painted over it. The tip lies at 54 + `length`, so
 * a length of 36 reaches y 90. Beyond about 43 a fang would stick out below the throat, which ends
 * at 97.5.
 */
const fang = (x: number, width: number, length: number): string =>
  place(
    x,
    54,
    toon(
      `M${-width},-8H${width}Q${width + 1},${length * 0.6} 0,${length}Q${-width - 1},${length * 0.6} ${-width},-8Z`,
      TOOTH,
      {
        line: 3.4,
        shadeEdge: 4,
      },
    ),
  );

/** A jaw that has been left open. */
const across =
  inkedFill(stripeAcross(40, 97.5), THROAT, WALL_LINE) +
  fill(stripeAcross(86, 95), '#64193f') +
  repeatAcross(fang(14, 11, 30) + fang(38, 10, 24) + fang(62, 11, 36) + fang(87, 10, 24)) +
  toon(stripeAcross(2.5, 54), GUMS, { line: WALL_LINE, lightEdge: 8, shadeEdge: 10 }) +
  repeatAcross(
    stroke('M26,40q-2,-9 1,-16M50,38q3,-8 0,-14M76,42q-3,-10 1,-18', GUMS.shade, 3.4) +
      stroke('M8,18h10', '#fff', 4, 0.75),
  );

/**
 * Teeth 26 high stand 33 apart, which leaves gaps of 7. From the last one, ending at 96, to the
 * first of the next section, starting at 104, the gap is 8, so the row looks even across the seam.
 */
const down =
  inkedFill(stripeDown(22, 78), GUMS.base, WALL_LINE) +
  fill(stripeDown(24.5, 32), GUMS.light) +
  fill(stripeDown(67, 75.5), GUMS.shade) +
  repeatDown(
    each(
      [17, 50, 83],
      (y) =>
        toon(roundRect(38, y - 13, 25, 26, 9), TOOTH, { line: 3, shadeEdge: 5 }) +
        stroke(`M45,${y - 3}q5,4 10,0`, TOOTH.shade, 2.6),
    ),
  );

/** A molar with a sweet tooth. */
const molar = toon('M9,42Q4,70 14,97.5H34Q42,80 50,80Q58,80 66,97.5H86Q96,70 91,42Z', TOOTH, {
  line: WALL_LINE,
  shadeEdge: 8,
});

/**
 * It spans x 6 to 94, a little more than the molar's 9 to 91, and hangs down to y 58 where the
 * molar begins at 42. The overlap leaves no gap between root and crown.
 */
const crownOfTheMolar =
  toon('M6,40Q0,8 26,6Q40,2 50,10Q60,2 74,6Q100,8 94,40Q92,58 50,58Q8,58 6,40Z', TOOTH, { line: 4.4, shadeEdge: 8 }) +
  stroke('M28,28q10,10 22,2q12,8 22,-2M50,30v10', TOOTH.shade, 3.6) +
  glint(22, 18, 6);

/**
 * The halo lies at the back, and the body covers the lower end of its cord, which runs to y -16
 * while the body starts at -20. Both eyes use the same numbers with x negated.
 */
const nightLight =
  halo('#ff8ad8') +
  ink('M0,-24V-16', 4) +
  inkedFill('M0,-20Q19,-16 17,5Q15,20 0,22Q-15,20 -17,5Q-19,-16 0,-20Z', '#ff9be0', 3.4) +
  fill('M-9,-3Q-3,-6 -1,2Q-8,5 -9,-3ZM9,-3Q3,-6 1,2Q8,5 9,-3Z', '#7a1458') +
  ink('M-6,11l3,3l3,-3l3,3l3,-3', 2.2);

/** What is left of last week's guests: their beds. The boss isn't hungry for wood. */
const leftBeds =
  place(50, 188, groundShadow(44, 9)) +
  each([160, 122, 84], (y, i) =>
    place(
      50,
      y,
      toon(roundRect(-38, -14, 76, 34, 9), [m.cobalt, m.rose, m.mint][i] ?? m.rose, { line: 4.4, shadeEdge: 8 }) +
        stroke('M-26,2H26', '#fff', 3, 0.6),
      { turn: [-3, 4, -5][i] },
    ),
  ) +
  place(
    50,
    52,
    toon('M-34,16Q-40,-14 -30,-16Q0,-22 14,-17Q8,-6 18,-3Q20,8 32,6Q36,14 33,18Q0,24 -34,16Z', m.linen, { line: 4.4 }),
    {
      turn: 4,
    },
  ) +
  stroke('M28,22l7,-9M62,16l3,-11M80,30l9,-4', m.linen.base, 4);

/**
 * The white filling starts at y 56, which is the level in the bottle; its other sides run past the
 * glass so that no gap is left along the wall. The teat follows the collar and the face comes
 * last, on top of the filling.
 */
const bottle =
  place(50, 88, groundShadow(32, 8)) +
  toon(roundRect(28, 34, 44, 54, 13), m.glass, {
    line: 4.4,
    over: fill('M20,56H80V100H20Z', '#fff') + stroke('M60,48h9M60,60h9M60,72h9', '#b49ad0', 3),
  }) +
  box(50, 32, 40, 11, 4, m.violet) +
  shape('M38,27Q38,18 45,17Q44,5 50,5Q56,5 55,17Q62,18 62,27Z', m.rose) +
  place(44, 68, face(0, 0, 'asleep', 0.6));

/** It rang once. */
const gnawedClock =
  place(50, 88, groundShadow(36, 8)) +
  limb('M32,78l-7,9M68,78l7,9', 6, m.iron.base, 3) +
  ball(28, 26, 11, m.brass) +
  toon('M50,20A33,33 0 1 0 83,53Q74,56 72,46Q62,46 65,35Q56,33 58,21Q54,20 50,20Z', toneOf('#e8556a'), { line: 4.4 }) +
  clip(
    'M50,20A33,33 0 1 0 83,53Q74,56 72,46Q62,46 65,35Q56,33 58,21Q54,20 50,20Z',
    fill(ellipse(50, 53, 22), '#fff6e2'),
  ) +
  ink('M50,53V39M50,53L39,60', 4) +
  dot(50, 53, 3.6);

/** The nightmare's den: its guests sleep between its teeth, on a blanket that it has sewn from theirs. */
export const lair: MapSkin = {
  corridor: tongue,
  room: patchwork,
  outside: badDreams,
  scenery: { tall: leftBeds, small: [bottle, gnawedClock] },
  plants: { leaves: { base: '#a0559c', shade: '#6d3474', light: '#d48ccc' }, box: TOOTH },
  wall: wallOf({ across, down, post: molar, cap: crownOfTheMolar }),
  lamp: nightLight,
  doormat:
    toon('M-28,-24H28V6Q28,25 0,25Q-28,25 -28,6Z', toneOf('#ff7f9e'), { line: 3, shadeEdge: 4 }) +
    stroke('M0,-18V8', '#c23d68', 4),
  bedMat:
    fill(ellipse(50, 54, 45, 40), '#7d5674') +
    `<g stroke-dasharray="9 8">${stroke(ellipse(50, 53, 38, 33), '#d6b4c6', 3.4)}</g>`,
};
