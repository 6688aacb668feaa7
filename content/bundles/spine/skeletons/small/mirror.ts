/*
 * Assembles the menu's mirror from two animations, its springy arrival and its idle glinting, and
 * adds a separate spray of sparks for a touch. Both animations come from one builder, so they move
 * the same bits in the same order, and the export can join them on the arrival's skeleton.
 */
import { sparkle } from '../../../../art/menu/modes';
import { mirrorOnTheWall } from '../../../../art/menu/secrets';
import { around, type Bit, effect, flung } from '../../../../kit/skeleton/effect';
import { moments, rhythm } from '../../../../kit/skeleton/keys';
import type { Puppet } from '../../../../kit/skeleton/puppet';

const GLINTS = [
  [-196, 150],
  [200, 96],
  [-204, -110],
  [186, -170],
] as const;

/**
 * The glass and glint arguments may change only movement. Drawings and the number of bits have to
 * stay equal for both calls, as only the first call's structure survives the merge.
 */
function mirror(
  animation: string,
  seconds: number,
  glass: Omit<Bit, 'shows'>,
  glint: (i: number) => Bit['scale'],
): Puppet {
  return effect('mirror', {
    drawings: { glass: mirrorOnTheWall(), glint: sparkle(0, 0, 22) },
    reach: 244,
    rare: true,
    animation,
    seconds,
    bits: [{ shows: 'glass', ...glass }, ...GLINTS.map(([x, y], i) => ({ shows: 'glint', x, y, scale: glint(i) }))],
  });
}

const spring = moments(0, 0.4, 0.6, 0.8);
/**
 * It ends at scale 1 and angle 0, the plain pose in which waiting leaves the glass. The glints
 * stay at 0 until then.
 */
const appearing = mirror('1', 0.8, { scale: spring(0.1, 1.06, 0.97, 1), angle: spring(-24, 5, -2, 0) }, () => 0);
/**
 * Lags of 0, 0.25, 0.5 and 0.75 let the four glints swell in turn.
 */
const waiting = mirror('2', 2, {}, (i) => rhythm(2, 1).swing(0.2, 1, i / GLINTS.length));

/** Sparks fly from the touched glass. */
const touched = effect('mirrorSparks', {
  drawings: { spark: sparkle(0, 0, 26) },
  reach: 30,
  rare: true,
  animation: 'Mirror_1',
  seconds: 1,
  bits: around(14, ({ x, y }, i) => ({
    shows: 'spark',
    x: flung(1, 0, x * (i % 2 ? 170 : 250)),
    y: flung(1, 0, y * (i % 2 ? 170 : 250)),
    scale: moments(0, 0.3, 1)(0, 1.2, 0),
  })),
});

/** The mirror behind the main menu's ghost. */
export default {
  'mirror/Mirror': { ...appearing, animations: { ...appearing.animations, ...waiting.animations } },
  'mirror/Mirror_1': touched,
} satisfies Record<string, Puppet>;
