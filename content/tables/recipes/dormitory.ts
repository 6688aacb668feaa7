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
      hp: { 1: 800, 5: 1050, 7: 3000, 10: 11_500, 15: 80_000 },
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

  /** The double mode, and the insider's, who has the ghost to himself at about level 13. */
  boss_att_double: ghostLevels({
    ...habits,
    secondsPerLevel: 39,
    fleesAt: 0.028,
    blows: DRUMROLL,
    hp: { 1: 4200, 4: 18_500, 8: 35_000, 11: 36_000, 13: 63_000, 20: 100_000 },
    attack: { 1: 56, 4: 63, 11: 66, 12: 120, 14: 2150, 20: 7000 },
  }),

  /** The dance, and the normal mode. Each dance heals the ghost, and after the third it is at level 12. */
  boss_att: ghostLevels({
    ...habits,
    fleesAt: 0.13,
    hp: { 1: 2200, 5: 3300, 10: 3400, 12: 14_000, 20: 30_000 },
    attack: { 1: 25, 7: 34, 10: 62, 12: 1200, 20: 3000 },
  }),

  /** The hard mode: another ghost every half minute, and ten minutes to last. */
  boss_att_hard: ghostLevels({
    ...habits,
    fleesAt: 0.08,
    hp: { 1: 1500, 7: 3000, 14: 5000, 20: 9000 },
    attack: { 1: 25, 7: 45, 14: 150, 20: 400 },
  }),

  /** The join mode is fierce from the start: the first two who fall become ghosts, and can still win. */
  boss_att_add: ghostLevels({
    ...habits,
    fleesAt: 0.1,
    hp: { 1: 2000, 7: 8200, 14: 10_500, 20: 14_000 },
    attack: { 1: 27, 4: 63, 7: 92, 14: 490, 20: 1800 },
  }),
  npc_ai_add: roommates(sleepers),
} satisfies Tables;
