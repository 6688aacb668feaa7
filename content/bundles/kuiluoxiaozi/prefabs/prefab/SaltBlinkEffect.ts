import { group, picture, track, tracksOf, withClip } from '../../../../kit';

const SPARKS = Array.from({ length: 24 }, (_, i) => ({
  name: `spark${i}`,
  x: ((i * 277) % 660) - 330,
  y: ((i * 419) % 1000) - 420,
  from: i / 11,
}));

/** Sparks crackle all over the screen. */
export default withClip(
  group(
    'SaltBlinkEffect',
    SPARKS.map(({ name, x, y }, i) => picture(name, 'kuiluoxiaozi', i % 3 ? 'sparkle' : 'bolt', { x, y })),
  ),
  'saltBlink',
  ...SPARKS.flatMap(({ name, y, from }) =>
    tracksOf(
      name,
      track('scale', [from, 0], [from + 0.2, 1.2, 'backOut'], [from + 0.9, 0, 'quadIn']),
      track('y', [from, y], [from + 0.9, y - 90]),
    ),
  ),
);
