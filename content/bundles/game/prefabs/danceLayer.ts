/*
 * Builds the dance stage: lights, two mirror balls on the ceiling and a curtain in front of them,
 * with a button above it all. One clip starts by itself, opens the curtain and lets the balls
 * down.
 */
import {
  at,
  button,
  group,
  icon,
  looping,
  picture,
  pin,
  pinToEdge,
  popping,
  stretched,
  swing,
  track,
  tracksOf,
  withParts,
} from '../../../kit';
import { curtainLayer, discoLights, drawing, SHUT } from '../pieces/stage';

/**
 * The group's origin is where the cord begins, and cord and ball lie below it, so the swing turns
 * both about the ceiling. The different seconds keep the two balls out of step.
 */
const mirrorBall = (name: string, x: number, seconds: number) =>
  at(
    x,
    0,
    looping(
      group(name, [at(0, -120, picture('_cord', 'game', 'stage/cord')), at(0, -290, icon('mirror-ball', 104))]),
      swing('angle', -4, 4, seconds),
    ),
  );

/**
 * The curtain waits until 0.35, opens a little too far to 0.06 and settles at 0.075. The balls
 * come down from 380 above their place between 0.8 and 1.6.
 */
const opening = [
  ...drawing([0.35, SHUT], [1.3, 0.06, 'sineInOut'], [1.5, 0.085, 'sineInOut'], [1.8, 0.075, 'sineInOut']),
  ...tracksOf('_ceiling/balls', track('y', [0.8, 380], [1.6, 0, 'backOut'])),
];

/**
 * The clip moves the inner group, balls, and leaves _ceiling to the pin, so that only one of them
 * sets each node's height.
 */
const stage = group('stage', [
  discoLights(),
  pinToEdge(
    { top: 0 },
    group('_ceiling', [group('balls', [mirrorBall('_left', -220, 0.9), mirrorBall('_right', 220, 1.1)])]),
  ),
  curtainLayer(),
]);

/** The curtain is shut at once, and opens on the dancers. */
export default stretched(
  group('danceLayer', [
    withParts(stretched(stage), { type: 'FrameAnimation', playOnLoad: true, clips: { open: { tracks: opening } } }),
    pin({ top: 168 }, popping(button('btnDanceVip', 'orange', '舞会特权', { icon: 'party' }), 1)),
  ]),
);
