/*
 * Draws what the result screens show: skies and towns at dawn and at night, titles, ghosts,
 * confetti and cheering sleepers. Small helpers fix the boxes and the pose. `pictures` gathers the
 * shared art first, and a loop then adds one picture for each sleeper's id.
 */
import { centred, standing } from '../../../art/boxes';
import { groundShadow, place } from '../../../art/draw';
import { ghost } from '../../../art/ghosts/ghost';
import { outlined } from '../../../art/outline';
import { later, type Picture, type Pictures } from '../../../art/Picture';
import { tones } from '../../../art/palette';
import {
  bittenMoon,
  CONFETTI,
  cloud,
  DAWN,
  gradient,
  type Hour,
  NIGHT,
  podium,
  sunlight,
  town,
} from '../../../art/results/scenery';
import { hiddenSleepers, sleeperSkins } from '../../../art/skins';
import type { SleeperName } from '../../../art/sleepers/looks';
import { sleeper } from '../../../art/sleepers/sleeper';
import { text } from '../../../art/text';
import { toon } from '../../../art/toon';
import { HEART } from '../../../art/trinkets';

/**
 * Each key is also the whole path of its picture, so renaming one moves the title.
 */
const TITLES = {
  win: '安睡到天亮',
  lose: '好梦被吃掉',
  hunterWin: '今晚吃饱啦',
  hunterLose: '饿着回家了',
  insiderWin: '内诡得手啦',
  insiderLose: '内诡失算了',
  kingWin: '今夜我称王',
  kingLose: '王冠掉地上',
};

const cheering = (name: SleeperName, scale: number, line: number): string =>
  place(0, 0, sleeper(name, { mood: 'happy', armsUp: true, line }), { scale });

const winner = (drawing: string): Picture => standing(660, 480, drawing);
/**
 * The shadow is drawn first, so that it lies under the figure. `winner` adds none.
 */
const bystander = (drawing: string): Picture => standing(240, 280, groundShadow(56, 12) + drawing);

/**
 * Both hours yield the same three paths but for the name, as in `backdrop/dawn/sky` and
 * `backdrop/night/sky`.
 */
const scenery = (name: string, hour: Hour): Pictures => ({
  [`backdrop/${name}/sky`]: gradient(hour.sky),
  [`backdrop/${name}/ground`]: gradient([hour.ground.base, hour.ground.shade]),
  [`backdrop/${name}/town`]: town(hour),
});

/** The hidden ending: the lost letter has found its postie at last. */
function reunion(): string {
  // The line is divided by the scale that `place` then applies, so the hearts of 4.4 and of 1.8
  // both end up with an outline of 4.5.
  const heart = (x: number, y: number, scale: number, turn: number): string =>
    place(x, y, toon(HEART, tones.pink, { line: 4.5 / scale, shadeEdge: 2, lightEdge: 1.5 }), { scale, turn });
  // What comes later covers what came before: the postie stands in front of the letter. The hearts
  // are joined before `outlined`, which therefore treats them as one drawing.
  return (
    place(124, -24, ghost('lostLetter'), { scale: 1.7, turn: -8 }) +
    place(-96, 0, cheering('postie', 1.9, 2), { turn: 4 }) +
    outlined(heart(0, -320, 4.4, 0) + heart(-84, -376, 2.2, -20) + heart(84, -384, 1.8, 18))
  );
}

/**
 * Confetti is numbered by its place in the list, from `results/confetti0` on, so reordering
 * `CONFETTI` changes what a path shows.
 */
const pictures: Record<string, Picture> = {
  ...later({
    ...scenery('dawn', DAWN),
    ...scenery('night', NIGHT),
    'results/cloud': cloud(),
    'results/sun': sunlight(),
    'results/moon': bittenMoon(),
    'results/podium': podium(),
    'results/ghost0': bystander(place(0, 0, ghost('gnawer', 'attack'), { scale: 1.1 })),
    'results/ghost1': bystander(place(0, 0, ghost('flitter', 'attack'), { scale: 1.1 })),
    'images/head': winner(place(0, 0, ghost('drifter', 'attack'), { scale: 2.1 })),
    ...Object.fromEntries(CONFETTI.map((scrap, i) => [`results/confetti${i}`, scrap])),
    ...Object.fromEntries(
      Object.entries(TITLES).map(([path, words]) => [path, centred(400, 96, text(0, 24, words, 66))]),
    ),
  }),
  ...later({ 'results/reunion': winner(reunion()) }),
};

// By the skin's id. The portraits stand still, and are too small to fill a screen.
for (const [id, name] of Object.entries({ ...sleeperSkins, ...hiddenSleepers })) {
  // `Object.assign` adds to the very object that is exported below. If an id stood in both tables,
  // the hidden sleeper would win, as it is spread last.
  Object.assign(pictures, later({ [`role/${id}/cheering`]: winner(cheering(name, 2.4, 1.8)) }));
}

export default pictures;
