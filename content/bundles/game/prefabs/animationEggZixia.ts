/*
 * Plays a short ending over the room in a single clip that starts by itself. The tracks find their
 * nodes by name, so shine, heart and words have to keep the same names in the tracks and in the
 * group.
 */
import { at, group, picture, rays, stretched, track, tracksOf, withParts } from '../../../kit';
import { curtainLayer, drawing, SHUT } from '../pieces/stage';

/**
 * The curtain needs 1.2 seconds to shut. The heart starts to grow at 1.1, just before that, then
 * swells to 1.15 twice, at 2.25 and 2.55. The words follow at 1.5.
 */
const tracks = [
  ...drawing([0, 0], [1.2, SHUT, 'sineInOut']),
  ...tracksOf('shine', track('opacity', [1.2, 0], [1.6, 255]), track('angle', [1.2, 0], [3.6, 40])),
  ...tracksOf(
    'heart',
    track('scale', [1.1, 0], [1.5, 1, 'backOut'], [2.1, 1], [2.25, 1.15], [2.4, 1], [2.55, 1.15], [2.8, 1]),
  ),
  ...tracksOf('words', track('scale', [1.5, 0], [1.85, 1, 'backOut'])),
];

const ending = group('animationEggZixia', [
  curtainLayer(),
  at(0, 130, rays(700, 'shine')),
  at(0, 130, picture('heart', 'game', 'stage/heart')),
  at(0, -50, picture('words', 'game', 'stage/ending')),
]);

/** The curtain closes over the room, and a heart beats in front of it. */
export default withParts(stretched(ending), { type: 'FrameAnimation', playOnLoad: true, clips: { fall: { tracks } } });
