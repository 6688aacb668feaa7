/*
 * Builds an egg in its nest and the clip that opens it. Three pictures of the shell take turns
 * while the shell is squashed and stretched, and then four puffs hide its end and fly apart. The
 * tracks reach their nodes by path, such as shell/egg1, so a node can't be renamed or moved
 * without its tracks.
 */
import type { NodeData } from '../../../../src/engine/assets/PrefabData';
import { at, group, picture, popping, track, tracksOf, withClip } from '../../../kit';

/**
 * Seconds from the clip's start, and they have to rise in this order, since the tracks use them as
 * successive keys.
 */
const [CRACKS, LIFTS, BURSTS, ENDS] = [0.16, 0.42, 0.6, 1.2];
/** Where the puffs fly to, from the egg's middle. */
const PUFFS = [
  [-34, -10],
  [34, -10],
  [0, 34],
  [0, 0],
] as const;
/**
 * The puffs start at this height and travel 1.2 times their offset. The first, [-34, -10], ends at
 * x -40.8 and y 50 - 12 = 38.
 */
const MIDDLE = 50;

/** The code gives it its picture. */
const unseen = (name: string, y: number): NodeData => ({ name, y, opacity: 0, parts: [{ type: 'Sprite' }] });
/**
 * The keys 0.01 before each change make the picture switch at once and not fade. From 0.16 to 0.42
 * it is unseen until 0.15, opaque from 0.16 to 0.41 and gone at 0.42, just when the next one
 * appears.
 */
const shownDuring = (from: number, to: number) =>
  track('opacity', [from - 0.01, 0], [from, 255], [to - 0.01, 255], [to, 0]);

/**
 * The pictures stand 56 above the group's origin, so a squash draws them down towards that point:
 * at scaleY 0.84 their middle sinks to about 47.
 */
const shell = group('shell', [
  { ...picture('egg0', 'game', 'egg/egg1_0'), y: 56 },
  unseen('egg1', 56),
  unseen('egg2', 56),
]);

/**
 * The puffs come last, so they cover the shell. That hides the switch when egg2 goes, 0.06 after
 * they appear.
 */
const egg = group(
  'eggNode',
  [
    at(0, 14, picture('nest', 'game', 'egg/nest')),
    at(0, 10, popping(shell)),
    ...PUFFS.map((_, i) => unseen(`cloud_${i}`, MIDDLE)),
  ],
  100,
  100,
);

/** It stands on the lower edge of its cell. Its clip cracks it in three stages, and bursts it into a cloud. */
export default withClip(
  { ...egg, anchorY: 0 },
  'open',
  ...tracksOf('shell/egg0', track('opacity', [CRACKS - 0.01, 255], [CRACKS, 0])),
  ...tracksOf('shell/egg1', shownDuring(CRACKS, LIFTS)),
  ...tracksOf('shell/egg2', shownDuring(LIFTS, BURSTS + 0.06)),
  ...tracksOf(
    'shell',
    track('scaleY', [0, 1], [0.1, 0.84], [CRACKS, 1.1], [0.34, 0.84], [LIFTS, 1.12], [BURSTS, 1.2]),
    track('scaleX', [0, 1], [0.1, 1.14], [CRACKS, 0.95], [0.34, 1.14], [LIFTS, 1], [BURSTS, 1.2]),
  ),
  ...tracksOf('nest', track('opacity', [BURSTS, 255], [BURSTS + 0.1, 0])),
  ...PUFFS.flatMap(([x, y], i) =>
    tracksOf(
      `cloud_${i}`,
      track('opacity', [BURSTS - 0.01, 0], [BURSTS, 255], [ENDS - 0.14, 255], [ENDS, 0]),
      track('scale', [BURSTS, 0.4], [BURSTS + 0.16, 1.1, 'backOut'], [ENDS, 1.25]),
      track('x', [BURSTS, 0], [ENDS, x * 1.2, 'cubicOut']),
      track('y', [BURSTS, MIDDLE], [ENDS, MIDDLE + y * 1.2, 'cubicOut']),
    ),
  ),
);
