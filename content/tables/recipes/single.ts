import { BUILD } from '../../../src/foundation/define/game/buildings';
import { type Economy, furniture } from './pieces/furniture';
import { ghostLevels, roomGhost, TOP_LEVEL } from './pieces/ghosts';
import type { Tables } from './pieces/numbers';
import { waves } from './pieces/waves';

/** One sleeper against waves: the single mode, its game with endless coins, and the tutorial. */

/**
 * This is where people learn the game, so a slow player stays within reach of a quick one: the first levels are cheap
 * and add much, the later ones are dear and add about a tenth each. That would make a room full of cheap cannons the
 * best plan, hence the limit. Eight is what the secret of the cannons around the bed takes.
 */
const economy: Economy = {
  income: 1,
  doors: 1,
  cannons: 1,
  cannonLimit: 8,
  // Whoever keeps the small room's ghost at the door needs it, and the waves don't wait.
  gadgetPrices: { [BUILD.BARB]: { energy: 160 } },
  own: {
    door: {
      hp: { 1: 750, 2: 1000, 3: 1350, 4: 1500, 5: 1550, 7: 2000, 15: 3000 },
      coins: { 2: 20, 5: 900, 10: 27_000, 15: 100_000 },
    },
    cannon: {
      damage: { 1: 28, 2: 37, 3: 43, 7: 62, 15: 100 },
      coins: { 1: 20, 2: 30, 3: 50, 4: 800, 5: 1500, 10: 30_000, 15: 120_000 },
    },
    bed: { yields: { 1: 4, 2: 6, 6: 18, 12: 60 }, coins: { 2: 25, 4: 200, 6: 1400, 12: 50_000 } },
    vending: { yields: { 1: 1, 2: 2, 3: 3, 5: 5, 10: 20 }, coins: { 1: 80, 2: 200, 10: 40_000 } },
    moneyBox: { yields: { 1: 2, 2: 3, 10: 30 }, energy: { 1: 50, 2: 150, 10: 30_000 } },
  },
};

const habits = { fleesAt: 0.08, rageFrom: 8, shakeFrom: 15 };

const NIGHT = { count: 45, seconds: 9, bigEvery: 9, superEvery: 45 };

/** So many buildings fall when super ghosts come to a player with endless coins. */
const WRECKED = 2;
/** A newcomer's, however his first night ends. He has only one. */
const FIRST_COINS = 10;

export default {
  /** For all three, and for the egg mode. */
  building_single: furniture(economy),

  /** The attic is most people's second game: weak ghosts fill its landing, and a giant ends the night. */
  boss_att_single: [
    ...ghostLevels({
      ...habits,
      speed: { 1: 170, 3: 115, 20: 165 },
      hp: { 1: 300, 10: 330, 17: 430, 19: 470, 20: 3700 },
      attack: { 1: 3, 12: 8, 16: 18, 19: 33, 20: 150 },
      gold: { 1: 8, 20: 18 },
    }),
    roomGhost(5000),
  ],
  clone_setting_single: waves({ ...NIGHT, topLevel: TOP_LEVEL - 1, ghosts: { 1: 1, 4: 3, 10: 4 } }).map((wave) =>
    wave.if_super ? { ...wave, boss_num: 1, boss_level: TOP_LEVEL } : wave,
  ),

  /** In the lodge, the cellar and the keep they are fewer and stronger. */
  boss_att_single_house: [
    ...ghostLevels({
      ...habits,
      // Even the first one gets past the attic's cannons to the door.
      speed: { 1: 170, 3: 115, 20: 165 },
      hp: { 1: 800, 10: 1060, 17: 1360, 20: 1800 },
      attack: { 1: 9, 12: 37, 16: 91, 19: 179, 20: 290 },
      gold: { 1: 39, 20: 94 },
    }),
    roomGhost(5000),
  ],
  /**
   * The small room's secret needs time after wave 30: a minute for its ghost, and then six waves. The last wave is a big
   * one too, but a single super ghost: a crowd would end every game there.
   */
  clone_setting_single_house: waves({ ...NIGHT, ghosts: { 1: 1, 45: 1.4 } }),

  /** Here buying pays, so everything is at its top within minutes. */
  boss_att_single_infinite: [
    ...ghostLevels({
      ...habits,
      speed: { 1: 170, 20: 190 },
      hp: { 1: 700, 6: 950, 10: 1800, 20: 2100 },
      attack: { 1: 8, 8: 20, 20: 145 },
      gold: { 1: 50, 20: 5000 },
    }),
    roomGhost(200_000),
  ],
  clone_setting_single_infinite: waves({
    count: 50,
    seconds: 9,
    ghosts: { 1: 1, 10: 1.5, 50: 2 },
    bigEvery: 5,
    superEvery: 10,
  }).map((wave) => ({ ...wave, destroy: wave.if_super ? WRECKED : 0 })),

  /**
   * One small ghost to try the cannons on, then two, then three, and in the end a giant. All of them together are as much
   * as the two cannons that the finger asks for can bring down; the giant cracks the door of who has built no more. They
   * strike seldom: the giant's blows are felt, and who is late with his first cannon still has time for it.
   */
  boss_att_guide: ghostLevels({
    hp: { 1: 350, 6: 320, 11: 320, 16: 1600 },
    attack: { 1: 1, 11: 1, 16: 9 },
    blows: { attack_speed: 2000, attack_acceleration: 80, attack_reset_times: 8 },
    speed: { 1: 70, 11: 90, 16: 60 },
    fleesAt: 0,
    gold: { 1: 10, 20: 20 },
  }),
  clone_setting_guide: waves({ count: 4, seconds: 17, ghosts: { 1: 1, 2: 2, 3: 3 }, superEvery: 4 }).map((wave) => ({
    ...wave,
    boss_num: wave.if_super ? 1 : wave.boss_num,
    end_num: FIRST_COINS,
  })),
} satisfies Tables;
