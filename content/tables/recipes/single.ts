import { furniture } from './shared/furniture';
import { ghostLevels, roomGhost } from './shared/ghosts';
import type { Tables } from './shared/numbers';
import { waves } from './shared/waves';

/** One sleeper against waves: the single mode, its game with endless coins, and the tutorial. */

const habits = { fleesAt: 0.08, rageFrom: 8, shakeFrom: 15 };

/** So many buildings fall when super ghosts come to a player with endless coins. */
const WRECKED = 2;

export default {
  /** For all three, and for the egg mode. */
  building_single: furniture({ income: 1, doors: 1, cannons: 1 }),

  boss_att_single: [
    ...ghostLevels({
      ...habits,
      hp: { 1: 45, 5: 180, 10: 800, 20: 4500 },
      attack: { 1: 4, 5: 14, 10: 60, 20: 300 },
      gold: { 1: 8, 20: 150 },
    }),
    roomGhost(20_000),
  ],
  /** The small room's secret needs time after wave 30: a minute and a half for its ghost, and then six waves. */
  clone_setting_single: waves({ count: 45, seconds: 16, ghosts: { 1: 1, 10: 2, 45: 5 }, bigEvery: 5, superEvery: 15 }),

  /** Here buying pays, so everything is at its top within minutes. */
  boss_att_single_infinite: [
    ...ghostLevels({
      ...habits,
      hp: { 1: 300, 5: 8000, 10: 60_000, 20: 250_000 },
      attack: { 1: 15, 5: 200, 10: 900, 20: 2500 },
      gold: { 1: 50, 20: 5000 },
    }),
    roomGhost(200_000),
  ],
  clone_setting_single_infinite: waves({
    count: 50,
    seconds: 15,
    ghosts: { 1: 2, 50: 7 },
    bigEvery: 5,
    superEvery: 10,
  }).map((wave) => ({ ...wave, destroy: wave.if_super ? WRECKED : 0 })),

  /** The two plain cannons that the finger asks for are enough. Without any, the door holds for two minutes. */
  boss_att_guide: ghostLevels({ hp: { 1: 30, 20: 55 }, attack: { 1: 1, 20: 2 }, fleesAt: 0, gold: { 1: 10, 20: 20 } }),
  clone_setting_guide: waves({ count: 5, seconds: 18, ghosts: { 2: 1, 5: 2 } }),
} satisfies Tables;
