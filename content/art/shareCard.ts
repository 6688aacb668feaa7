/*
 * Puts together one fixed picture while the module loads, painted from back to front: the sky, a
 * moon with its craters, stars, ghosts, the bed with its sleeper, and the title. Headboard and
 * footboard share one origin, with the body and the head between them, so the sleeper sits inside
 * the bed. That origin, at y 640, is below the picture's edge.
 */
import { closeHead, footboard, headboard, huggingBody } from './bedroom/sittingUp';
import { fill, place } from './draw';
import { ghost } from './ghosts/ghost';
import { radialGradient } from './gradients';
import type { Picture } from './Picture';
import { ellipse, roundRect, star } from './paths';
import { looks } from './sleepers/looks';
import { title } from './title/title';

const WIDTH = 750;
const HEIGHT = 600;

/**
 * Each is x, y and radius. They keep to the sides, clear of the moon, which spans x from 179 to
 * 571.
 */
const STARS = [
  [52, 210, 9],
  [118, 300, 6],
  [40, 400, 7],
  [696, 214, 8],
  [640, 290, 6],
  [712, 392, 9],
] as const;

/** What friends see of the game when somebody shares it: a sleeper holds his pillow tight, and two ghosts look on. */
export const shareCard: Picture = {
  width: WIDTH,
  height: HEIGHT,
  svg:
    radialGradient('share-night', [
      [0, '#6a4fd0', 1],
      [0.55, '#3b2a8c', 1],
      [1, '#1b1450', 1],
    ]) +
    fill(roundRect(0, 0, WIDTH, HEIGHT, 0), 'url(#share-night)') +
    fill(ellipse(WIDTH / 2, 330, 196), '#ffefb0') +
    fill(ellipse(WIDTH / 2 - 120, 300, 24) + ellipse(WIDTH / 2 + 128, 350, 16), '#f2d585') +
    STARS.map(([x, y, size]) => place(x, y, fill(star(size), '#ffe9a8'))).join('') +
    place(126, 556, ghost('drifter', 'attack'), { scale: 1.75, turn: -4 }) +
    place(628, 556, ghost('gnawer', 'attack'), { scale: 1.75, turn: 4 }) +
    place(WIDTH / 2, 640, headboard()) +
    place(WIDTH / 2, 500, huggingBody(looks.me)) +
    place(WIDTH / 2, 410, closeHead(looks.me, 'scared')) +
    place(WIDTH / 2, 640, footboard(looks.me)) +
    place(WIDTH / 2, 120, title(), { scale: 1.08 }),
};
