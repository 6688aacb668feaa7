/*
 * Builds the SVG markup of the vending machines, one function for each, gathered by level in the
 * array at the end, which holds the functions themselves and not finished strings. A machine is a
 * chain of strings joined with +, and SVG paints later ones over earlier ones, so the order of the
 * terms decides what hides what. The drawings are centred on x 0 and rise into negative y, with
 * their feet near -9. Most get window and flap from front, while bubbleTea, hotPot and everything
 * paint a window of their own and no flap.
 */
import { bothSides, fill, inkedFill, limb, place, stroke } from '../draw';
import type { Tone } from '../palette';
import { ellipse, roundRect } from '../paths';
import { materials as m } from './materials';
import { ball, bolt, box, crown, dot, each, gem, glint, ink, oval, puffs, rivet, shape, starAt } from './pieces';

/**
 * Each has the shape of what it claims to sell, and grows from a tin on the floor to a golden temple. What they have in
 * common is a flash in a window, and the flap under it out of which nothing ever comes.
 */
function front(y: number, width: number, height: number, trim: Tone): string {
  // The glow keeps 2 units inside the frame: soda's window of 32 by 27 gets an ellipse with radii
  // 14 and 11.5.
  const window =
    inkedFill(roundRect(-width / 2, y - height / 2, width, height, 7), m.night.shade, 2.2) +
    fill(ellipse(0, y, width / 2 - 2, height / 2 - 2), m.cyan.base, 0.3);
  // The bolt grows with the window: a height of 27 gives scale 1, the 20 of sweets about 0.74. The
  // flap takes the window's width but stays at -16 whatever y is, so a window set much lower would
  // run into it.
  return window + bolt(0, y, height / 27) + box(0, -16, width, 8, 3, trim);
}

function sweets(): string {
  const stripes = each([-16, -4, 8, 20], (x) => stroke(`M${x + 6},-12l-12,30`, m.pink.base, 5));
  const sweet = bothSides(shape('M12,0L29,-11Q24,0 29,11Z', m.lemon)) + oval(0, 0, 17, 13, m.china, stripes);
  // The sweet tilts around its own centre, because place turns a drawing before it moves it. The
  // box comes after it and covers its lower edge.
  return place(0, -56, sweet, { turn: -12 }) + box(0, -28, 46, 38, 13, m.rose) + front(-33, 28, 20, m.china);
}

function biscuits(): string {
  // Both lists are read by the same index, so chip 0 lies at -10,-78. Another chip needs an entry
  // in all three lists, as the casts hide a missing one from the type check.
  const chips = each([0, 1, 2, 3, 4], (i) =>
    dot([-10, 1, 12, -9, 3][i] as number, [-78, -84, -70, -64, -72][i] as number, 2.8, m.cocoa.base),
  );
  const barrel = shape(
    'M-23,-58Q-35,-34 -24,-9H24Q35,-34 23,-58Z',
    m.plank,
    stroke('M-34,-14H34M-34,-54H34', m.steel.base, 5),
  );
  // The biscuit reaches down to about -52, below the barrel's rim at -58, so it must come before
  // the barrel to look stuck inside.
  return (
    shape('M6,-95A22,22 0 1 0 22,-76Q13,-75 13,-83Q4,-86 6,-95Z', m.cardboard, chips) +
    barrel +
    front(-36, 32, 24, m.linen)
  );
}

export function soda(): string {
  // T mirrors the control point before it, which turns one dip into a whole wave. The green line
  // runs 4 units below the white edge and swings the same way, so change both together.
  const wave =
    fill('M-30,-84H30V-66Q15,-56 0,-66T-30,-66Z', '#fff') + stroke('M-30,-62Q-15,-72 0,-62T30,-62', m.green.base, 4);
  const can =
    shape('M-24,-78L-19,-88H19L24,-78Z', m.steel) +
    box(0, -44, 48, 70, 5, m.cherry, wave) +
    box(0, -11, 44, 7, 3, m.steel);
  const fizz = ball(27, -92, 5.5, m.glass) + ball(20, -102, 4, m.glass);
  // The straw starts at -86, below the top of the lid at -88, and comes before the can so that its
  // lower end is hidden.
  return limb('M5,-86L13,-104', 5, m.lemon.base, 2) + fizz + can + front(-42, 32, 27, m.china);
}

function capsules(): string {
  // The coloured half is a plain rectangle from the middle upwards, a little larger than the
  // ball's radius of 8, so that no white is left at the rim.
  const capsule = (x: number, y: number, colour: string) =>
    ball(x, y, 8, m.china, fill(`M${x - 9},${y}h18v-10h-18z`, colour));
  const inside =
    capsule(-18, -68, m.red.base) +
    capsule(18, -67, m.orange.base) +
    capsule(-9, -81, m.violet.base) +
    capsule(9, -82, m.pink.base) +
    capsule(0, -67, m.green.base);
  // The globe reaches down to -47 but the foot begins at -54, so the foot must follow it. The
  // yellow collar then covers the seam.
  return (
    ball(0, -76, 29, m.glass, inside) +
    glint(-16, -92, 6) +
    box(0, -105, 24, 8, 4, m.lemon) +
    shape('M-21,-54H21L33,-9H-33Z', m.green) +
    box(0, -54, 50, 7, 3, m.lemon) +
    front(-35, 30, 24, m.lemon)
  );
}

function noodles(): string {
  const strands = each([-14, -6, 2], (x) => limb(`M${x},-103q5,6 0,11t0,12`, 3.4, m.lemon.base, 1.6));
  const label = fill('M-40,-60H40V-20H-40Z', m.cherry.base) + stroke('M-40,-66H40', m.cherry.base, 3);
  // The strands come after the chopstick they hang over and before the cup, whose rim at -78
  // covers their ends at -80.
  return (
    limb('M-24,-103L35,-108', 3, m.wood.light, 1.8) +
    strands +
    shape('M8,-80L40,-100L46,-84L30,-76Z', m.china) +
    shape('M-36,-78H36L26,-9H-26Z', m.china, label) +
    box(0, -78, 78, 8, 4, m.cherry) +
    front(-42, 38, 28, m.orange)
  );
}

function bubbleTea(): string {
  // Every second pearl lies 7 units higher: x -18 gives y -17, and x -9 gives -24.
  const pearls = each([-18, -9, 0, 9, 18], (x, i) => dot(x, -17 - (i % 2) * 7, 4, m.cocoa.shade));
  const milk = fill('M-40,-72Q-20,-78 0,-72T40,-72V0H-40Z', m.cardboard.base);
  // The window is painted here without front, whose flap at -16 would lie across the pearls.
  return (
    limb('M6,-88L13,-117', 7, m.pink.base, 2.2) +
    shape('M-29,-82C-27,-107 27,-107 29,-82Z', m.glass) +
    glint(-14, -93, 5) +
    shape('M-29,-82H29L21,-9H-21Z', m.mint, milk + pearls) +
    box(0, -82, 66, 8, 4, m.china) +
    inkedFill(roundRect(-17, -62, 34, 30, 8), m.night.shade, 2.2) +
    fill(ellipse(0, -47, 15, 13), m.cyan.base, 0.3) +
    bolt(0, -47, 1.1)
  );
}

function nightStall(): string {
  // The stripes spread towards the bottom as the awning does: x 36 runs from 25.2 at the top to
  // 39.6 at the hem.
  const stripes = each([-36, -12, 12, 36], (x) => stroke(`M${x * 0.7},-98L${x * 1.1},-62`, m.cherry.base, 11));
  const awning = shape(
    'M-31,-94H31L47,-70Q39,-58 31,-68Q24,-58 16,-68Q8,-58 0,-68Q-8,-58 -16,-68Q-24,-58 -31,-68Q-39,-58 -47,-70Z',
    m.china,
    stripes,
  );
  const lantern = ink('M40,-66V-56', 2) + oval(40, -47, 7.5, 10, m.flame, stroke('M40,-58V-36', m.lemon.base, 4));
  // The counter comes before front, or it would cover the flap. The lanterns follow the awning, so
  // that their strings at -66 show against its hem.
  return (
    box(0, -46, 62, 62, 4, m.night) +
    box(0, -17, 78, 16, 4, m.wood) +
    front(-43, 42, 28, m.linen) +
    awning +
    bothSides(lantern) +
    starAt(0, -102, 12, m.lemon.base)
  );
}

function hotPot(): string {
  const steam = puffs(m.china, [-17, -97, 7], [-9, -103, 9], [-1, -98, 6]);
  // Both skewers stand on the same spot in the soup and differ only in their turn, which also
  // picks the colour: 12 is rose, 34 is green.
  const skewers = each([12, 34], (turn) =>
    place(10, -80, limb('M0,0V-28', 2.4, m.wood.light, 1.6) + ball(0, -20, 6.5, turn > 20 ? m.green : m.rose), {
      turn,
    }),
  );
  // The remainder keeps the sign of x, so the drops lie unevenly at -78, -80, -76 and -75.
  const soup = oval(0, -78, 37, 9, m.cherry) + each([-24, -6, 14, 27], (x) => dot(x, -78 + (x % 4), 3, m.lemon.base));
  const ears = bothSides(limb('M38,-64H49V-50H36', 6, m.castIron.base, 2.2));
  const flames = each([-22, 0, 22], (x) =>
    place(
      x,
      -12,
      inkedFill('M-9,4Q-12,-5 -5,-10L-2,-6L2,-15Q12,-5 9,4Z', m.red.base, 2.2) +
        fill('M-4,3Q-5,-2 1,-7Q6,-2 4,3Z', m.lemon.base),
    ),
  );
  const pot = shape(
    'M-40,-76H40Q42,-24 18,-19H-18Q-42,-24 -40,-76Z',
    m.gold,
    fill('M-44,-80H44V-68H-44Z', m.flame.base),
  );
  // The pot hides the tips of the flames and the inner ends of the ears. The soup then covers its
  // opening, and the skewers go in last so that they stand in the soup.
  return (
    steam +
    flames +
    ears +
    pot +
    soup +
    skewers +
    inkedFill(roundRect(-19, -62, 38, 31, 8), m.night.shade, 2.2) +
    fill(ellipse(0, -46, 17, 13), m.cyan.base, 0.3) +
    bolt(0, -46, 1.12)
  );
}

function lightning(): string {
  // Here y is the middle of the ball, and the post and its three rings hang below it, so a coil is
  // moved as a whole.
  const coil = (x: number, y: number, radius: number) =>
    box(x, y + 20, 9, 34, 2, m.steel) +
    each([12, 20, 28], (down) => box(x, y + down, 22, 7, 3, m.flame)) +
    ball(x, y, radius, m.cyan) +
    glint(x - 3, y - 4, 3.4);
  const hazard = each([-48, -32, -16, 0, 16, 32, 48], (x) => stroke(`M${x},-4l14,-22`, m.lemon.base, 6));
  // The sparks end inside the balls, for example at -4,-104 in the middle one, and come first so
  // that the balls cover those ends.
  return (
    limb('M-32,-84L-22,-97L-15,-88L-4,-104M32,-84L22,-97L15,-88L4,-104', 3.4, '#fff', 2) +
    coil(-36, -78, 9.5) +
    coil(36, -78, 9.5) +
    coil(0, -104, 11.5) +
    shape('M-22,-72H22L40,-9H-40Z', m.cobalt, hazard) +
    box(0, -71, 50, 8, 3, m.castIron) +
    bothSides(rivet(31, -16)) +
    front(-46, 36, 29, m.castIron)
  );
}

function everything(): string {
  const wing = shape('M30,-54Q36,-88 57,-92Q60,-76 52,-70Q57,-58 48,-54Q49,-42 30,-36Z', m.china);
  const pillar = box(31, -43, 13, 54, 4, m.gold) + ball(31, -74, 7, m.cyan);
  const dome =
    shape('M-31,-72C-30,-107 30,-107 31,-72Z', m.violet) +
    each([-19, 19], (x) => ball(x, -80, 3.6, m.lemon)) +
    gem(0, -83, 9, m.cyan);
  const steps = box(0, -12, 84, 9, 3, m.gold) + box(0, -20, 70, 9, 3, m.gold);
  // The wings have their roots at x 30, behind the pillars, and the steps come last to cover the
  // pillars' feet.
  return (
    bothSides(wing) +
    dome +
    crown(0, -97, 1) +
    box(0, -46, 54, 56, 4, m.violet) +
    box(0, -72, 76, 8, 3, m.gold) +
    inkedFill(roundRect(-19, -65, 38, 37, 18), m.night.shade, 2.2) +
    fill(ellipse(0, -46, 16, 15), m.cyan.base, 0.35) +
    bolt(0, -46, 1.3) +
    bothSides(pillar) +
    steps
  );
}

/** One for each level, without its mat. */
export const vendingMachines = [
  sweets,
  biscuits,
  soda,
  capsules,
  noodles,
  bubbleTea,
  nightStall,
  hotPot,
  lightning,
  everything,
];
