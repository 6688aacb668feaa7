import type { NodeData } from '../../../../src/engine/assets/PrefabData';
import { group, picture, track, tracksOf, withClip } from '../../../kit';

/** So many of a picture, in a circle around the middle of the screen. */
const wreath = (name: string, path: string, count: number, radius: number): NodeData =>
  group(
    name,
    Array.from({ length: count }, (_, i) => ({
      ...group('_spoke', [picture('_piece', 'skinskill', path, { y: radius })]),
      angle: (i * 360) / count,
    })),
  );

/** Creepers whirl in from the edges of the screen, and leaves fly out. */
export default withClip(
  group('vineVortex', [wreath('vines', 'tendril', 6, 290), wreath('leaves', 'leaf', 10, 200)]),
  'teng',
  track('opacity', [0, 0], [0.15, 255], [1.1, 255], [1.5, 0]),
  ...tracksOf(
    'vines',
    track('angle', [0, 0], [1.5, -260, 'quadOut']),
    track('scale', [0, 2.2], [0.6, 1, 'cubicOut'], [1.5, 0.8]),
  ),
  ...tracksOf('leaves', track('angle', [0, 0], [1.5, -380, 'quadOut']), track('scale', [0.3, 0], [1.5, 2, 'quadOut'])),
);
