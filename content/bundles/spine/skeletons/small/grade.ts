/*
 * Makes two effects for the grade emblem: glints that flash on it in turn, and a gold star that
 * drops in with sparks. Both use the same four-pointed glint in different colours, and both spell
 * out most keys by hand because their steps depend on each other's times.
 */
import { fill, place } from '../../../../art/draw';
import { tones } from '../../../../art/palette';
import { star } from '../../../../art/paths';
import { bigStar } from '../../../../art/ui/triumph';
import { around, effect, flung } from '../../../../kit/skeleton/effect';

const glint = (colour: string): string => fill(star(22, { points: 4, waist: 0.28 }), colour);

/** Glints come and go on an emblem. */
const glinting = effect('glinting', {
  drawings: { glint: glint('#fff') },
  reach: 26,
  rare: true,
  animation: 'idle',
  seconds: 2.6,
  bits: around(5, ({ x, y }, i) => {
    // Multiplying by 2 modulo 5 shuffles the order: the five glints start at 0, 0.9, 1.8, 0.45 and
    // 1.35 s, so neighbours do not flash one after the other. The last one is gone at 1.8 + 0.75 =
    // 2.55 s, just inside the 2.6 seconds.
    const start = ((i * 2) % 5) * 0.45;
    return {
      shows: 'glint',
      x: x * (i % 2 ? 140 : 96) - 20,
      y: y * 104,
      scale: [
        [start, 0],
        [start + 0.3, i % 2 ? 0.8 : 1.2, 'quadOut'],
        [start + 0.75, 0, 'quadIn'],
      ],
    };
  }),
});

/**
 * The second at which the star touches down. Its fall, turn and shrinking all end here and the
 * sparks appear here, so these keys must share the value.
 */
const LANDS = 0.22;
/** As large as the stars of the grade screen. */
const STAR = 92;

function goldStar(): string {
  // The scale brings the drawing to a width of 92 whatever its own width is, and the shift by half
  // of that puts its middle on the origin, round which it turns and grows.
  const { svg, width } = bigStar(true);
  return place(-STAR / 2, -STAR / 2, svg, { scale: STAR / width });
}

/** A star lands with sparks. It stays until the last of five has landed too and the screen has lit them. */
const landing = effect('landing', {
  drawings: { star: goldStar(), spark: glint(tones.gold.light) },
  reach: 48,
  rare: true,
  animation: 'idle',
  seconds: 3.7,
  bits: [
    {
      shows: 'star',
      y: [
        [0, 90],
        [LANDS, 0, 'quadIn'],
      ],
      angle: [
        [0, 80],
        [LANDS, 0],
      ],
      scale: [
        [0, 2.6],
        [LANDS, 0.8, 'quadIn'],
        [0.42, 1, 'backOut'],
      ],
      opacity: [
        [0, 0],
        [0.1, 255],
        [3.4, 255],
        [3.7, 0],
      ],
    },
    ...around(8, ({ x, y }) => ({
      shows: 'spark',
      x: flung(0.8, 0, x * 84),
      y: flung(0.8, 0, y * 84),
      scale: [
        [LANDS, 0],
        [LANDS + 0.06, 0.9],
        [0.7, 0],
      ],
    })),
  ],
});

/**
 * These names contain a slash, so they are keys of an object instead of named exports.
 */
export default { 'grade/topking_1': glinting, 'grade/topking_2': landing };
