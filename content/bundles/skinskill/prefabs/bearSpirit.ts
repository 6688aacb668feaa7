/*
 * Builds the bear's show as one node with its clip. The root fades everything in and out over 1.7
 * seconds, while tracks address the bear and each paw by name.
 */
import { at, group, picture, sized, track, tracksOf, withClip } from '../../../kit';

/**
 * The paw shrinks from 2.6 to full size in 0.14 seconds, bounces to 1.15 and settles. For the left
 * one, starting at 0.45, the blow lands at 0.59.
 */
const slam = (time: number) => [
  track('scale', [time, 2.6], [time + 0.14, 1, 'quadIn'], [time + 0.2, 1.15], [time + 0.3, 1]),
  track('opacity', [time, 0], [time + 0.1, 255]),
];

/** A bear's spirit rises over the room, roars, and brings down one paw after the other. */
export default withClip(
  group('bearSpirit', [
    at(0, 200, sized('_light', 'game', 'glow/warm', 760)),
    picture('bear', 'skinskill', 'bear'),
    picture('left', 'skinskill', 'paw', { x: -205, y: 70, angle: 18 }),
    picture('right', 'skinskill', 'paw', { x: 205, y: 70, angle: -18 }),
  ]),
  'xiong',
  track('opacity', [0, 0], [0.2, 240], [1.3, 240], [1.7, 0]),
  ...tracksOf(
    'bear',
    track('y', [0, 60], [0.4, 220, 'backOut'], [1.7, 250]),
    track('scale', [0, 0.4], [0.4, 1.25, 'backOut'], [1.3, 1.3], [1.7, 1.6, 'quadIn']),
    track('angle', [0.5, 0], [0.6, 5], [0.75, -5], [0.9, 3], [1, 0]),
  ),
  ...tracksOf('left', ...slam(0.45)),
  ...tracksOf('right', ...slam(0.65)),
);
