import { BUILD } from '../../../src/foundation/define/game/buildings';
import { type Economy, furniture } from './pieces/furniture';
import { ghostLevels } from './pieces/ghosts';
import type { Tables } from './pieces/numbers';
import { roommates } from './pieces/roommates';

/**
 * Six sleepers in one dormitory. The ghost stays a quarter of a minute at a door, is worn down from door to door, and
 * dies where cannons finish it while it flees. Its life says when a game is won, its attack how often.
 *
 * So its life climbs steeply at first, which keeps it alive for five minutes, and then rests while the cannons catch
 * up. A beginner wins only with his roommates' help, so his poor door has to last until then. After that it turns
 * fierce.
 */

const habits = { secondsPerLevel: 33, speed: { 1: 200, 20: 280 }, rageFrom: 4, shakeFrom: 9 };

/**
 * The first five doors differ little, so that one visit frightens a quick player and doesn't kill a slow one. What
 * counts is mending before the next: a new door comes whole, the repairer is cheap, and from the third on a door heals.
 * That one takes energy, so a sleeper who buys only one kind of thing falls to the second visit.
 */
const economy: Economy = {
  income: 1,
  doors: 1,
  cannons: 1,
  firstHealingDoor: 3,
  gadgetPrices: { [BUILD.REPAIR]: { coins: 60 } },
  own: {
    door: {
      hp: { 1: 800, 5: 930, 7: 3000, 10: 11_500, 15: 80_000 },
      energy: { 3: 5, 4: 10, 6: 20, 10: 400, 15: 10_000 },
    },
  },
};

/** Slow knocks that swell to a drumroll at the end of a visit, faster than the wrench can mend. */
const DRUMROLL = { attack_speed: 2000, attack_acceleration: 140, attack_reset_times: 12 };

/** They are slow to build a vending machine, so they bring the energy for their first doors along. */
const sleepers = {
  coins: 150,
  energy: 100,
  buildShare: 0.26,
  builds: { [BUILD.CANNON]: 4, [BUILD.GAME_MACHINE]: 1, [BUILD.MINERAL]: 1, [BUILD.REPAIR]: 1, [BUILD.TRAP]: 1 },
};

export default {
  /** For all of these modes, and for the hunter's. */
  building: furniture(economy),
  npc_ai: roommates(sleepers),

  /**
   * The double mode, and the insider's, who has the ghost to himself at about level 13. Up to level 15 it leaves time
   * for a bed and a door of level 10, which the hidden ending needs.
   *
   * A quick player's door is in danger only in the first minutes, so the attack climbs until level 3. Then it rests, and
   * a beginner is still there when the cannons win.
   */
  boss_att_double: ghostLevels({
    ...habits,
    secondsPerLevel: 43,
    fleesAt: 0.025,
    blows: DRUMROLL,
    hp: { 1: 4100, 4: 20_000, 8: 52_000, 10: 73_000, 12: 79_000, 13: 86_000, 20: 120_000 },
    attack: { 1: 50, 3: 59, 5: 63, 10: 63, 11: 90, 12: 240, 13: 475, 14: 1100, 15: 1550, 16: 2380, 20: 11_300 },
  }),

  /** The dance, and the normal mode. Each dance heals the ghost, and after the third it is at level 12. */
  boss_att: ghostLevels({
    ...habits,
    fleesAt: 0.04,
    speed: { 1: 260, 20: 340 },
    hp: { 1: 4500, 5: 13_800, 8: 15_200, 13: 22_500, 20: 50_000 },
    attack: { 1: 20, 7: 27, 12: 41, 13: 130, 14: 1200, 20: 3000 },
  }),

  /** The hard mode: another ghost every half minute, and ten minutes to last. */
  boss_att_hard: ghostLevels({
    ...habits,
    fleesAt: 0.08,
    hp: { 1: 1400, 7: 2700, 14: 4500, 20: 8300 },
    attack: { 1: 21, 7: 37, 14: 130, 20: 380 },
  }),

  /** The join mode is fierce from the start: the first two who fall become ghosts, and can still win. */
  boss_att_add: ghostLevels({
    ...habits,
    fleesAt: 0.1,
    hp: { 1: 2100, 4: 6000, 7: 10_300, 14: 13_600, 20: 17_000 },
    attack: { 1: 18, 4: 35, 7: 61, 10: 115, 14: 370, 20: 1800 },
  }),
  npc_ai_add: roommates(sleepers),
} satisfies Tables;
