import { at, group, picture, rays, track, tracksOf, withClip } from '../../../../kit';

/** The frizzy sleeper jumps up and bops over his sign. */
export default withClip(
  group('skillShowEffect', [
    at(0, 250, rays(620, 'shine')),
    picture('star', 'dialog', 'role/17', { y: 110, anchorY: 0 }),
    at(0, 90, picture('sign', 'kuiluoxiaozi', 'sign')),
  ]),
  'skillShowEffect',
  track('opacity', [0, 0], [0.15, 255], [2.6, 255], [3, 0]),
  ...tracksOf('shine', track('angle', [0, 0], [3, 90])),
  ...tracksOf('sign', track('scale', [0.2, 0], [0.5, 1, 'backOut'])),
  ...tracksOf(
    'star',
    track('scale', [0, 0], [0.35, 1.15, 'backOut']),
    track('angle', [0.3, 0], [0.6, 12], [1, -12], [1.4, 12], [1.8, -12], [2.2, 12], [2.6, 0]),
  ),
);
