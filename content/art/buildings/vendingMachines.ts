import { bothSides, fill, inkedFill, limb, place, stroke } from '../draw';
import type { Tone } from '../palette';
import { ellipse, roundRect } from '../paths';
import { materials as m, RAINBOW } from './materials';
import { ball, bolt, box, crown, dot, each, gem, glint, ink, oval, puffs, rivet, shape, starAt } from './pieces';

/**
 * Each is a cupboard with a flash in its window, and on its roof what it claims to sell. The roof is at -64; the
 * cupboard grows wider from level to level.
 */
function cupboard(width: number, radius: number, tone: Required<Tone>, trim: Tone, pattern = ''): string {
  const left = -width / 2 + 6;
  const pane = width - 23;
  const window =
    inkedFill(roundRect(left, -58, pane, 30, 5), m.night.shade, 2.2) +
    fill(ellipse(left + pane / 2, -43, pane / 2 - 2, 13), m.cyan.base, 0.25);
  const buttons = each([-53, -43, -33], (y, i) =>
    inkedFill(ellipse(width / 2 - 8.5, y, 3), RAINBOW[i * 2] as string, 1.6),
  );
  return (
    box(0, -36, width, 56, radius, tone, pattern) +
    window +
    bolt(left + pane / 2, -43, 1.05) +
    buttons +
    box(0, -18, width - 20, 9, 3, trim)
  );
}

function sweets(): string {
  const wrapper = bothSides(shape('M9,0L24,-9Q20,0 24,9Z', m.lemon));
  const sweet =
    wrapper +
    oval(
      0,
      0,
      14,
      11,
      m.china,
      each([-9, 0, 9], (x) => stroke(`M${x + 4},-12l-8,24`, m.pink.base, 4)),
    );
  return cupboard(46, 7, m.rose, m.china) + place(0, -75, sweet, { turn: -10 });
}

function biscuits(): string {
  const chips =
    dot(-9, -80, 2.8, m.cocoa.base) +
    dot(1, -86, 2.3, m.cocoa.base) +
    dot(2, -74, 3, m.cocoa.base) +
    dot(12, -70, 2.2, m.cocoa.base) +
    dot(-11, -69, 2.2, m.cocoa.base);
  return (
    shape('M6,-93A20,20 0 1 0 20,-77Q12,-76 12,-83Q4,-85 6,-93Z', m.cardboard, chips) +
    cupboard(50, 4, m.plank, m.linen) +
    box(0, -63, 56, 7, 3, m.cocoa)
  );
}

export function soda(): string {
  const label =
    fill('M-14,-80Q-5,-85 0,-80T14,-80V-69H-14Z', '#fff') + stroke('M-14,-72Q0,-80 14,-72', m.green.base, 3);
  const bottle = shape('M-13,-60V-82Q-12,-89 -5,-92V-99H5V-92Q12,-89 13,-82V-60Z', m.flame, label);
  const fizz = ball(22, -84, 5, m.glass) + ball(-22, -92, 4, m.glass);
  return bottle + box(0, -100, 15, 7, 2, m.steel) + fizz + cupboard(52, 8, m.cherry, m.china);
}

function capsules(): string {
  const capsule = (x: number, y: number, colour: string) =>
    ball(x, y, 7, m.china, fill(`M${x - 8},${y}h16v-9h-16z`, colour));
  const globe = ball(
    0,
    -75,
    24,
    m.glass,
    capsule(-14, -71, m.red.base) +
      capsule(0, -70, m.green.base) +
      capsule(14, -71, m.orange.base) +
      capsule(-6, -82, m.violet.base) +
      capsule(8, -83, m.pink.base),
  );
  return globe + glint(-13, -89, 5) + cupboard(54, 12, m.green, m.lemon);
}

function noodles(): string {
  const strands = each([-8, -1, 6], (x) => limb(`M${x},-97q4,5 0,9t0,8`, 3, m.lemon.base, 1.6));
  const cup =
    shape('M-23,-84H23L18,-62H-18Z', m.china, stroke('M-24,-73H24', m.cherry.base, 7)) +
    box(0, -84, 50, 6, 3, m.cherry);
  return (
    limb('M-16,-97L27,-101', 2.6, m.wood.light, 1.8) +
    strands +
    cup +
    cupboard(58, 5, m.iron, m.orange) +
    bothSides(rivet(24, -17))
  );
}

function bubbleTea(): string {
  const pearls = each([-10, -3, 4, 11], (x, i) => dot(x, -68 - (i % 2) * 4, 2.8, m.cocoa.shade));
  const cup =
    limb('M3,-88L9,-104', 4.5, m.pink.base, 2) +
    shape('M-17,-88C-15,-101 15,-101 17,-88Z', m.glass) +
    shape('M-18,-87H18L15,-60H-15Z', m.cardboard, pearls) +
    box(0, -87, 41, 6, 3, m.china);
  return cup + cupboard(60, 14, m.mint, m.rose) + bothSides(box(32, -38, 6, 24, 3, m.steel));
}

function nightStall(): string {
  const stripes = each([-27, -9, 9, 27], (x) => stroke(`M${x * 0.7},-88L${x * 1.15},-56`, m.cherry.base, 8));
  const awning = shape(
    'M-24,-84H24L38,-64Q31,-54 23,-62Q15,-54 8,-62Q0,-54 -8,-62Q-15,-54 -23,-62Q-31,-54 -38,-64Z',
    m.china,
    stripes,
  );
  const lantern = ink('M37,-62V-52', 2) + oval(37, -45, 7, 9, m.flame, stroke('M37,-54V-36', m.lemon.base, 4));
  return cupboard(60, 4, m.night, m.steel) + awning + bothSides(lantern) + starAt(0, -91, 10, m.lemon.base);
}

function hotPot(): string {
  const steam = puffs(m.china, [-15, -97, 6], [-8, -101, 7], [-3, -96, 5]);
  const skewers = each([12, 34], (turn) =>
    place(8, -80, limb('M0,0V-26', 2, m.wood.light, 1.6) + ball(0, -18, 5.5, turn > 20 ? m.green : m.rose), { turn }),
  );
  const soup = oval(0, -82, 28, 7, m.cherry) + each([-17, -4, 19], (x) => dot(x, -82, 2.6, m.lemon.base));
  const pot = bothSides(box(32, -76, 12, 6, 3, m.castIron)) + box(0, -72, 56, 22, 8, m.gold) + soup;
  return cupboard(66, 6, m.steel, m.cherry) + steam + pot + skewers + bothSides(rivet(28, -17));
}

function lightning(): string {
  const coil =
    box(22, -74, 8, 24, 2, m.steel) + each([-68, -76], (y) => box(22, y, 19, 6, 3, m.flame)) + ball(22, -89, 9, m.cyan);
  const hazard = each([-36, -24, -12, 0, 12, 24, 36], (x) => stroke(`M${x},-8l10,-16`, m.lemon.base, 5));
  return (
    limb('M-18,-90L-8,-99L-3,-85L6,-98L10,-87L18,-90', 3, '#fff', 2) +
    bothSides(coil) +
    cupboard(68, 7, m.cobalt, m.castIron, hazard)
  );
}

function everything(): string {
  const wing = shape('M30,-52Q38,-72 47,-74Q49,-62 44,-56Q47,-48 41,-43Q41,-34 30,-32Z', m.china);
  const arch =
    shape('M-31,-60C-30,-94 30,-94 31,-60Z', m.violet) +
    each([-21, 21], (x) => ball(x, -69, 3.4, m.lemon)) +
    gem(0, -74, 9, m.cyan);
  return bothSides(wing) + arch + crown(0, -85, 1) + cupboard(68, 8, m.gold, m.violet);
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
