/*
 * Draws four buildings as strings of SVG, with the level, counted from 1, as the single input. The
 * level picks material, shape, size and number of ghosts, and pick stays at its last choice when
 * the level runs past the list. Parts are joined as text and later ones lie on top, so stems and
 * handles come early, pots and rims late. onMat then sets the result on its coloured mat.
 */
import { bothSides, fill, inkedFill, limb, place, stroke } from '../draw';
import { colours, type Tone } from '../palette';
import { roundRect } from '../paths';
import { materials as m } from './materials';
import { ball, box, crown, dot, each, face, gem, glint, ink, onMat, oval, puffs, rivet, shape, starAt } from './pieces';

/** What a ghost king builds to breed and feed his ghosts. Each grows with its level, and changes its material on the way. */

const pick = <T>(choices: readonly T[], index: number): T => choices[Math.min(index, choices.length - 1)] as T;

/**
 * Only the right eye is written out and bothSides makes the pair, so the path keeps to positive x.
 */
const redEyes = (x: number, y: number, scale = 1): string =>
  place(x, y, bothSides(inkedFill('M2,1L10,-4Q11,5 5,4Z', colours.ghostEye, 1.4) + dot(6, 1, 1.1, '#fff')), { scale });

/**
 * The sheet reaches about 16 above its own origin and 15 below, so x and y mean the middle of the
 * ghost, not its foot.
 */
function littleGhost(x: number, y: number, scale: number, tone: Tone = m.violet): string {
  const sheet = shape('M-15,14V-2C-15,-21 15,-21 15,-2V14L8,9L0,15L-8,9Z', tone);
  return place(x, y, sheet + redEyes(0, -3) + bothSides(fill('M1,4H5L3,8Z', '#fff')), { scale });
}

/** Ghosts ripen on it: one, two, three. Then it is repotted, and grows into something worse. */
export function plant(level: number): string {
  // Ripeness turns 1, 2, 3 while the kind moves on after three levels: level 6 is a bush with ripe
  // 3, level 7 a flytrap with ripe 1. From level 13 the kind stays the tree, but ripeness goes on
  // turning.
  const ripe = ((level - 1) % 3) + 1;
  const kind = pick([seedling, bush, flytrap, ghostTree], Math.floor((level - 1) / 3));
  return onMat('basic', kind(ripe));
}

/**
 * Here width is half the width of the top. The rim is centred on the upper edge, so pot(17, 19)
 * has it at -28, where it hides the lower ends of stems drawn before it.
 */
function pot(width: number, height: number, tone: Required<Tone>, badge = ''): string {
  const foot = width * 0.7;
  return (
    shape(`M${-width},${-9 - height}H${width}L${foot},-9H${-foot}Z`, tone) +
    box(0, -9 - height, 2 * width + 8, 9, 4, tone) +
    place(0, -9 - height / 2 + 2, badge)
  );
}

function seedling(ripe: number): string {
  const top = -44 - ripe * 8;
  // The slice below gives no side shoot at ripe 1, the right one at ripe 2 and both at ripe 3.
  const side = (x: number) =>
    limb(`M0,-30Q${x},-32 ${x},-50`, 3.4, m.green.base, 2) + littleGhost(x, -52, 0.68, m.violet);
  const leaf = shape('M0,-31Q8,-47 25,-40Q16,-26 0,-31Z', m.green);
  return (
    limb(`M0,-28Q-5,${top + 16} 0,${top + 6}`, 4.5, m.green.base, 2) +
    bothSides(leaf) +
    each([28, -28].slice(0, ripe - 1), side) +
    littleGhost(0, top, 0.8 + ripe * 0.1, m.violet) +
    pot(17, 19, m.flame)
  );
}

/** Clipped into a ball, from which they look out. */
function bush(ripe: number): string {
  const size = 23 + ripe * 2;
  // Taking the size off keeps the bottom of the big ball at -34, just inside the tub, while it
  // grows: size 25 has its middle at -59, size 29 at -63.
  const y = -34 - size;
  const leaves = puffs(
    m.green,
    [0, y, size],
    [-size * 0.8, y + size * 0.4, size * 0.46],
    [size * 0.8, y + size * 0.4, size * 0.46],
    [-size * 0.55, y - size * 0.62, size * 0.45],
    [size * 0.55, y - size * 0.62, size * 0.45],
  );
  const berries = each([-19, 19].slice(0, ripe - 1), (x, i) => littleGhost(x, y + 12 - i * 26, 0.72, m.cobalt));
  const twigs = stroke(`M-9,${y - 13}l4,-4M12,${y + 17}l4,-4M-20,${y - 9}l4,-3`, m.green.shade, 3);
  // At ripe 2 the ghost moves 9 to the right, to balance the single berry on the left.
  const middle = ripe === 1 ? littleGhost(0, y, 1.1, m.cobalt) : littleGhost(ripe === 2 ? 9 : 0, y - 5, 0.95, m.cobalt);
  const tub = box(0, -22, 52, 26, 4, m.iron) + box(0, -30, 56, 6, 2, m.steel) + bothSides(rivet(16, -18));
  return limb('M0,-34V-44', 6, m.wood.base, 2) + leaves + twigs + middle + berries + tub;
}

/** Jaws on thorny stalks, each with a horned ghost for a tongue. */
function flytrap(ripe: number): string {
  const tooth = (x: number, y: number, turn: number) =>
    place(x, y, inkedFill('M-3.4,0L0,-10L3.4,0Z', '#fff', 1.8), { turn });
  // The teeth come before the jaw, which covers their roots.
  const jaw = bothSides(
    tooth(20, -23, 18) +
      tooth(28, -12, 42) +
      shape('M0,14Q10,10 14,-24Q36,-20 32,2Q24,20 0,18Z', m.green, fill('M0,16Q14,8 17,-20L11,-26L0,4Z', m.pink.base)),
  );
  const horns = bothSides(shape('M6,-15L15,-27L15,-11Z', m.linen));
  const head = (x: number, y: number, scale: number) =>
    place(x, y, jaw + place(0, -2, horns + littleGhost(0, 0, 0.95, m.pink)), { scale });
  const stalk = (x: number, y: number) => limb(`M0,-32Q${x * 1.2},-36 ${x},${y}`, 5, m.green.base, 2);
  const places = [
    [[0, -70]],
    [
      [-19, -77],
      [21, -57],
    ],
    [
      [-29, -58],
      [29, -58],
      [0, -88],
    ],
  ][ripe - 1] as [number, number][];
  // Stalks go before heads, so that none crosses a face. Heads shrink as they multiply; index 2
  // occurs only at ripe 3, where the top one gets 0.72 * 1.1, about 0.79.
  return (
    places.map(([x, y]) => stalk(x, y + 14)).join('') +
    places.map(([x, y], i) => head(x, y, ([1, 0.82, 0.72][ripe - 1] as number) * (i === 2 ? 1.1 : 1))).join('') +
    pot(22, 20, m.steel, starAt(0, 0, 7, m.cyan.base))
  );
}

/** Its crown is one. */
function ghostTree(ripe: number): string {
  const canopy = puffs(m.violet, [0, -88, 22], [-24, -78, 17], [24, -78, 17], [-11, -72, 15], [11, -72, 15]);
  const fruit = [
    [[0, -58, 1]],
    [
      [-20, -57, 0.85],
      [20, -57, 0.85],
    ],
    [
      [-29, -54, 0.8],
      [29, -54, 0.8],
      [0, -62, 1],
    ],
  ][ripe - 1];
  // The thread ends 10 above the middle of the ghost, inside its sheet, so the ghost drawn after
  // it hides the end.
  const hanging = (fruit as [number, number, number][])
    .map(([x, y, scale]) => ink(`M${x},-74V${y - 10}`, 2) + littleGhost(x, y, scale, m.china))
    .join('');
  return (
    limb('M0,-28Q4,-46 -3,-60M-1,-46L15,-62', 9, m.walnut.base, 2.4) +
    canopy +
    stroke('M-28,-82q4,-7 11,-6M10,-96q8,0 10,6M22,-74q6,0 8,-4', m.violet.light, 3) +
    crown(0, -103, 0.85) +
    hanging +
    pot(25, 18, m.gold, gem(0, 0, 7.5))
  );
}

/** Ghosts hang in it like shirts. When it is full, they wait outside. */
export function wardrobe(level: number): string {
  // Two levels share a tier: 1 and 2 are plank, 3 and 4 steel, 5 and up gold. The even level of a
  // tier adds the guests outside.
  const tier = Math.floor((level - 1) / 2);
  const wood = pick([m.plank, m.steel, m.gold], tier);
  const gable = pick(
    [
      box(0, -82, 60, 9, 3, wood),
      shape('M-31,-78Q0,-110 31,-78Z', wood) + rivet(0, -86),
      shape('M-31,-78V-96L-16,-88L0,-103L16,-88L31,-96V-78Z', wood) + gem(0, -88, 7),
    ],
    tier,
  );
  const inside = inkedFill(roundRect(-20, -76, 40, 44, 2), m.night.shade, 2);
  const hanger =
    stroke('M-20,-71H20', m.steel.light, 2.4) + littleGhost(0, -52, 1.02, pick([m.violet, m.cobalt, m.pink], tier));
  const doors = bothSides(shape('M21,-78L38,-72V-24L21,-31Z', wood) + dot(33, -48, 2.4, m.cherry.base));
  const drawer = box(0, -22, 40, 13, 3, { ...wood, base: wood.light }) + dot(0, -22, 2.6);
  const guests = level % 2 ? '' : bothSides(littleGhost(31, -18, 0.66));
  const carcass = bothSides(ball(20, -10, 5, wood)) + box(0, -46, 52, 68, 3, wood);
  return onMat('basic', carcass + inside + hanger + drawer + doors + gable + guests);
}

/** The honey boils, and the flame over it grows. */
export function honeyPot(level: number): string {
  const clay = pick([m.cardboard, m.plank, m.castIron, m.cherry, m.gold], level - 1);
  const flame =
    shape('M0,4C-24,2 -19,-16 -13,-23Q-11,-15 -6,-15Q-7,-28 3,-35Q3,-23 10,-19Q14,-21 14,-26C24,-10 20,3 0,4Z', m.red) +
    fill('M0,2Q-12,-2 -6,-10Q-2,-8 1,-19Q14,-2 0,2Z', m.lemon.base);
  // Its straight upper edge at -60 lies beneath the rim, which is drawn later, so only the drips
  // show.
  const honey = shape(
    'M-23,-60H23V-50Q19,-42 14,-51Q8,-54 5,-48Q0,-42 -4,-50Q-10,-55 -14,-47Q-20,-38 -23,-50Z',
    m.orange,
  );
  const ears =
    level > 2 ? bothSides(limb('M27,-48C43,-52 42,-30 29,-29', 4, level > 3 ? m.gold.base : m.steel.base, 2)) : '';
  const dipper = place(
    -21,
    -70,
    box(0, 0, 5, 26, 2, m.wood) + oval(0, -12, 7, 6, m.wood, stroke('M-7,-13H7', m.wood.shade, 2)),
    { turn: -26 },
  );
  // The jar widens with the level but keeps its height. Level 3 is dark cast iron, hence the light
  // disc behind the face.
  const jar =
    oval(0, -34, 27 + level, 25, clay) +
    (level === 3 ? dot(0, -29, 17, m.iron.light) : '') +
    face(0, -30, 'cross', 0.95);
  return onMat(
    'dark',
    ears +
      dipper +
      place(3, -62, flame, { scale: 0.55 + level * 0.12 }) +
      jar +
      honey +
      box(0, -60, 50, 9, 4, clay) +
      glint(-21, -35, 3.5),
  );
}

/** A bar that shows its muscles. */
export function chocolate(level: number): string {
  const wrapper = pick([m.cherry, m.cobalt, m.violet, m.steel, m.gold], level - 1);
  const muscle = 4 + level * 1.1;
  const top = -72 - level * 3;
  const arm =
    limb('M18,-42H33V-60', 7, m.cocoa.light, 2.2) +
    ball(27, -46, muscle, { ...m.cocoa, base: m.cocoa.light }) +
    ball(33, -63, 6.5, m.china);
  const squares = bothSides(each([top + 11, top + 27], (y) => box(9.5, y, 16, 14, 2, m.cocoa)));
  const foil = inkedFill('M-23,-44L-24,-55L-15,-50L-8,-56L0,-50L8,-56L15,-50L24,-55L23,-44Z', m.steel.light, 2);
  const belt =
    level > 2
      ? box(0, -15, 48, 8, 2, m.castIron) + starAt(0, -15, 7.5)
      : ink('M-14,-16H14', 1.6) + stroke('M-14,-16H14', wrapper.light, 2);
  // The middle and height are worked out so that the foot stays at -12 while the top climbs: top
  // -75 gives middle -43.5 and height 63.
  const bar =
    box(0, (top - 12) / 2, 42, -top - 12, 4, m.cocoa) +
    squares +
    foil +
    box(0, -28, 46, 38, 3, wrapper) +
    face(0, -34, 'cross', 0.9) +
    belt;
  return onMat('dark', bothSides(arm) + bar + (level === 5 ? crown(0, top + 1, 0.8) : ''));
}
