import type { GhostName } from './ghosts/kinds';
import type { SleeperName } from './sleepers/looks';

/** Which drawing belongs to which row of the table "skin". Skeletons, heads and portraits are all named from here. */

/** By `res`, or `stage_res` for the levels of a skin made of pieces. */
export const sleeperSkins: Readonly<Record<string, SleeperName>> = {
  1: 'me',
  2: 'rose',
  3: 'mint',
  4: 'sun',
  5: 'plum',
  6: 'coral',
  7: 'guitarist',
  8: 'astronaut',
  9: 'postie',
  10: 'bulb',
  11: 'battery',
  12: 'sprout1',
  '12_2': 'sprout2',
  '12_3': 'sprout3',
  13: 'drummer1',
  '13_2': 'drummer2',
  '13_3': 'drummer3',
  14: 'layers',
  15: 'egg',
  16: 'sundae',
  17: 'frizz',
  18: 'shepherd',
};

/** The results ask for a portrait by the skin's id, which for these is not their `res`. */
export const hiddenSleepers: Readonly<Record<string, SleeperName>> = {
  102: 'layers',
  103: 'egg',
  108: 'sundae',
  109: 'frizz',
  110: 'shepherd',
};

/** By `order`. The nightmare lord comes after them, and is nobody's skin. */
export const ghostSkins: Readonly<Record<number, GhostName>> = {
  1: 'drifter',
  2: 'gnawer',
  3: 'flitter',
  4: 'teaBag',
  5: 'sock',
  6: 'glutton',
  7: 'alarmClock',
  8: 'umbrella',
  9: 'vinegarJar',
  10: 'dustBall',
  11: 'television',
  12: 'cupNoodles',
  13: 'lostLetter',
  14: 'vendingMachine',
  15: 'twinBloom',
  16: 'wolf',
};
