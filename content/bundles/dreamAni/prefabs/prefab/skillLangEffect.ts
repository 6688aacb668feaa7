import { at, group, picture, sized, track, tracksOf, withClip } from '../../../../kit';

/** The full moon rises and a wolf howls at it three times. The ghosts take fright as it fades. */
export default withClip(
  group('skillLangEffect', [
    group('sky', [
      sized('_light', 'game', 'glow/cool', 720),
      picture('_moon', 'dreamAni', 'wolf/moon'),
      picture('howler', 'dreamAni', 'wolf/wolf', { x: 6, y: -168, anchorY: 0 }),
      at(-92, 96, picture('howl', 'dreamAni', 'wolf/howl')),
    ]),
  ]),
  'skillLangEffect',
  track('opacity', [0, 0], [0.3, 255], [2.6, 255], [3, 0]),
  ...tracksOf('sky', track('y', [0, 60], [0.6, 230, 'cubicOut'], [3, 250])),
  ...tracksOf(
    'sky/howler',
    track('scaleY', [0.3, 0], [0.6, 1, 'backOut'], [0.8, 0.9], [1, 1.08, 'backOut'], [2.6, 1.04]),
  ),
  ...tracksOf(
    'sky/howl',
    track('scale', [0.9, 0.5], [1.4, 1.3], [1.41, 0.5], [1.9, 1.3], [1.91, 0.5], [2.5, 1.5]),
    track('opacity', [0.9, 0], [1, 255], [1.4, 0], [1.5, 255], [1.9, 0], [2, 255], [2.5, 0]),
  ),
);
