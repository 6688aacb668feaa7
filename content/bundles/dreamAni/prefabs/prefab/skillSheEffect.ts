/*
 * Plays a clip of three seconds: two bubbles pop up, a cloud swells above them, then shrinks in
 * steps while it sinks. The tracks find their nodes by name, so a node and its track have to be
 * renamed together.
 */
import { at, group, picture, sized, track, tracksOf, withClip } from '../../../../kit';

/**
 * Grows from nothing within 0.3 seconds, and `backOut` overshoots the size before it settles. The
 * large bubble starts at 0.15, while the small one is still growing.
 */
const swell = (from: number, size: number) => track('scale', [from, 0], [from + 0.3, size, 'backOut']);

/** A dream rises from the ghost, bubble by bubble, and is gulped down in three draughts. */
export default withClip(
  group('skillSheEffect', [
    at(0, 280, sized('_light', 'game', 'glow/aura', 760)),
    at(44, 96, picture('small', 'dreamAni', 'feast/bubble')),
    at(84, 150, picture('large', 'dreamAni', 'feast/bubble')),
    at(0, 320, picture('dream', 'dreamAni', 'feast/cloud')),
  ]),
  'skillSheEffect',
  track('opacity', [0, 0], [0.2, 255], [2.7, 255], [3, 0]),
  ...tracksOf('small', swell(0, 0.6)),
  ...tracksOf('large', swell(0.15, 1)),
  ...tracksOf(
    'dream',
    track(
      'scale',
      [0.3, 0],
      [0.7, 1, 'backOut'],
      [1.6, 1],
      [1.8, 0.7, 'backOut'],
      [2.1, 0.7],
      [2.3, 0.4, 'backOut'],
      [2.6, 0.4],
      [2.8, 0],
    ),
    track('y', [1.6, 320], [2.8, 60, 'quadIn']),
  ),
);
