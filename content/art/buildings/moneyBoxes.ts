/*
 * Draws ten money boxes as strings of SVG and lists them in order of level, so level 1 is at index
 * 0. Four of them share the pig function and differ in size, tone, pattern and extras. In each
 * drawing the falling coins come before the cuff, lid, head or body that should hide their lower
 * edge. The mat is left to the caller.
 */
import { bothSides, fill, inkedFill, limb, place, stroke } from '../draw';
import type { Tone } from '../palette';
import { ellipse } from '../paths';
import { materials as m } from './materials';
import { ball, box, coinAt, crown, dot, each, face, gem, glint, ink, oval, shape, twinkle } from './pieces';

/** Whatever a money box is made of, a coin is just dropping into it. */

function sock(): string {
  // Stripes and patches run past the edges of the sock, so they are handed to shape as its pattern
  // instead of being laid on top.
  const knit =
    each([-54, -42], (y) => stroke(`M-20,${y}H30`, '#fff', 5)) +
    dot(-28, -18, 13, m.lemon.base) +
    dot(24, -14, 12, m.lemon.base);
  const foot = shape('M-9,-66H21V-28Q23,-9 4,-9H-18C-36,-9 -34,-31 -18,-32Q-9,-33 -9,-40Z', m.teal, knit);
  return (
    coinAt(0, -75) + coinAt(13, -79, 10) + foot + box(6, -65, 38, 13, 5, m.linen) + ink('M-3,-24h9m-6,-4v8m4,-8v8', 1.6)
  );
}

/**
 * The coin reaches down to -64 and the lid up to -68, so the lid, drawn last, covers its lowest 4.
 */
function milkTin(): string {
  const label =
    fill('M-26,-54H26V-19H-26Z', '#fff') +
    fill(`${ellipse(-21, -48, 9, 7)}${ellipse(21, -24, 9, 7)}${ellipse(19, -53, 6, 4)}`, m.castIron.base);
  return (
    box(0, -36, 50, 54, 6, m.blue, label) +
    face(0, -39, 'happy', 0.9) +
    coinAt(0, -75, 11) +
    box(0, -63, 56, 10, 4, m.lemon)
  );
}

/** Looks at the player, with its trotters on the mat. */
function pig(size: number, tone: Required<Tone>, pattern = '', extra = ''): string {
  // The pattern goes to the body alone. The extra is drawn over everything but inside the same
  // place call, so it uses the pig's own coordinates and grows with its size.
  const ear = shape('M9,-46Q18,-60 27,-54Q29,-44 24,-37Z', tone);
  const snout =
    oval(0, -21, 11, 8, { ...tone, base: tone.light }) + bothSides(fill(ellipse(4, -21.5, 1.8, 2.8), tone.shade));
  const eyes = bothSides(
    dot(14, -31, 3) + dot(13.2, -32, 1, '#fff') + fill(ellipse(21, -22, 4, 2.6), m.pink.base, 0.6),
  );
  const whole =
    bothSides(box(15, -4, 12, 12, 4, tone) + ear) +
    coinAt(0, -55, 9) +
    oval(0, -27, 30, 24, tone, pattern) +
    ink('M-7,-47H7', 3) +
    snout +
    eyes +
    glint(-17, -41, 4.5);
  return place(0, -10, whole + extra, { scale: size });
}

/**
 * Smaller than drawn, at 0.95; the later pigs go up to 1.26.
 */
const piglet = (): string => pig(0.95, m.rose);

const bowTie = (): string => bothSides(inkedFill('M0,-5L12,-11V1Z', m.cobalt.base, 2)) + ball(0, -5, 3.2, m.cobalt);
export const fatPig = (): string =>
  pig(1.24, { base: '#ff7fa8', shade: '#d14f80', light: '#ffc2d6' }, dot(24, -40, 9, '#d14f80'), bowTie());

function redPacket(): string {
  // Built around its own middle, so that the turn of 5 tilts packet and face together without
  // shifting them. The coins go between this packet and the one behind.
  const packet =
    box(0, 0, 50, 62, 6, m.cherry, stroke('M-19,-10V20H19V-10', m.gold.base, 1.8)) +
    shape('M-25,-31H25V-18Q0,0 -25,-18Z', m.red) +
    ball(0, -8, 10, m.gold) +
    inkedFill('M-3,-11h6v6h-6z', m.cherry.shade, 1.6);
  const behind = place(-13, -38, box(0, 0, 44, 54, 6, m.flame), { turn: -14 });
  return behind + coinAt(-6, -76) + coinAt(13, -77, 11) + place(4, -40, packet + face(0, 9, 'happy', 0.8), { turn: 5 });
}

function luckyCat(): string {
  const ears = bothSides(shape('M8,-76L24,-88Q29,-76 24,-64Z', m.china) + fill('M15,-76L22,-81L23,-71Z', m.pink.light));
  const head =
    oval(0, -60, 27, 20, m.china, dot(-19, -75, 12, m.orange.base)) +
    face(0, -60, 'asleep', 1.05) +
    bothSides(ink('M21,-58h9M21,-53l8,3', 1.4));
  const paw = place(31, -50, box(0, 0, 14, 32, 7, m.china) + dot(0, -8, 3.2, m.pink.light), { turn: 14 });
  // The ears come before the head, which covers their roots and the foot of the coin above. The
  // small ball comes last, as a paw that lies over the big coin.
  return (
    paw +
    oval(0, -28, 26, 20, m.china) +
    limb('M-18,-43Q0,-35 18,-43', 4, m.cherry.base, 2) +
    coinAt(0, -86, 8) +
    ears +
    head +
    coinAt(0, -23, 13) +
    ball(-14, -26, 6, m.china)
  );
}

function ingot(): string {
  const boat = shape('M-41,-58Q-22,-44 0,-44Q22,-44 41,-58Q40,-18 18,-17H-18Q-40,-18 -41,-58Z', m.gold);
  const cushion = box(0, -15, 62, 13, 6, m.cherry);
  // Back to front: the shaded inner side, then the dome, then the boat, whose front wall hides the
  // lower half of the dome.
  return (
    cushion +
    coinAt(0, -79, 10) +
    shape('M-40,-57Q0,-66 40,-57L0,-36Z', { base: m.gold.shade }) +
    oval(0, -53, 21, 19, m.gold) +
    ink('M-6,-68H6', 3) +
    glint(-10, -61, 4) +
    boat +
    face(0, -34, 'happy', 0.9)
  );
}

const goldenPig = (): string =>
  pig(1.26, m.gold, twinkle(19, -40, 5), limb('M-17,-8Q0,0 17,-8', 3, m.cherry.base, 1.8) + gem(0, -3, 5.5));

/**
 * The crown is drawn around its own foot and placed from outside, so that it tilts by 24 where it
 * sits, on the right of the head.
 */
function diamondPig(): string {
  const facets =
    fill('M-30,-27L-14,-50L-4,-34Z M30,-27L16,-8L8,-30Z M4,-34L16,-50L24,-36Z', '#fff', 0.55) +
    stroke('M-30,-27L-16,-6L-8,-14M30,-27L14,-50L0,-36L-14,-50L-30,-27', m.cyan.shade, 1.3);
  return pig(1.26, m.cyan, facets, place(19, -50, crown(0, 0, 0.62), { turn: 24 }));
}

function bottomless(): string {
  const jar = shape(
    'M-20,-62Q-42,-48 -35,-26Q-30,-9 0,-9Q30,-9 35,-26Q42,-48 20,-62Z',
    m.night,
    twinkle(-24, -42, 4) + twinkle(25, -28, 4),
  );
  const whirl = stroke('M0,-34q4,-3 1,-6t-8,2t2,11t15,-5t-5,-17t-20,5', m.violet.light, 3);
  // These go over the jar but under the gold rim: the lowest coins reach down to -61 and the rim
  // up to -67.5, so they seem to rise out of it.
  const fountain =
    coinAt(-15, -70) +
    coinAt(15, -70) +
    coinAt(0, -75, 10) +
    coinAt(-25, -87, 7) +
    coinAt(24, -90, 7.5) +
    coinAt(-2, -95, 8);
  return (
    bothSides(limb('M30,-55C48,-60 46,-34 34,-32', 4, m.gold.base, 2)) +
    jar +
    whirl +
    fountain +
    box(0, -62, 56, 11, 5, m.gold) +
    gem(0, -61, 7) +
    box(0, -11, 42, 7, 3, m.gold)
  );
}

/** One for each level, without its mat. */
export const moneyBoxes = [
  sock,
  milkTin,
  piglet,
  fatPig,
  redPacket,
  luckyCat,
  ingot,
  goldenPig,
  diamondPig,
  bottomless,
];
