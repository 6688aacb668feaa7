import { BUILD } from '../../../src/foundation/define/game/buildings';
import { furniture } from './shared/furniture';
import { ghostLevels } from './shared/ghosts';
import type { Tables } from './shared/numbers';
import { roommates } from './shared/roommates';

/**
 * Six sleepers in one dormitory. The ghost stays a quarter of a minute at a door, about twenty blows, is worn down from
 * door to door, and dies where cannons finish it while it flees. Its life says when a game is won, its attack how often.
 *
 * So its life climbs steeply at first, which keeps it alive for five minutes, and then rests while the cannons catch
 * up. A beginner wins only when his roommates kill it, so his poor door has to last until then. After that it turns
 * fierce.
 */

const habits = { secondsPerLevel: 33, speed: { 1: 200, 20: 280 }, rageFrom: 4, shakeFrom: 9 };

/** From the third on a door takes energy, or a sleeper who buys nothing but doors could sit out the game. */
const door = { energy: { 3: 5, 4: 10, 6: 20, 10: 400, 15: 10_000 } };

/** They are slow to build a vending machine, so they bring the energy for their first doors along. */
const sleepers = {
  coins: 150,
  energy: 100,
  buildShare: 0.26,
  builds: { [BUILD.CANNON]: 4, [BUILD.GAME_MACHINE]: 1, [BUILD.MINERAL]: 1, [BUILD.REPAIR]: 1, [BUILD.TRAP]: 1 },
};

export default {
  /** For all of these modes, and for the hunter's. */
  building: furniture({ income: 1, doors: 1, cannons: 1, own: { door } }),
  npc_ai: roommates(sleepers),

  /** The double mode, and the insider's, who has the ghost to himself at about level 13. */
  boss_att_double: ghostLevels({
    ...habits,
    secondsPerLevel: 35,
    fleesAt: 0.05,
    hp: { 1: 2000, 4: 8500, 8: 15_000, 11: 15_500, 13: 19_000, 20: 30_000 },
    attack: { 1: 10, 4: 14, 8: 22, 11: 62, 14: 1050, 20: 4000 },
  }),

  /** The dance, and the normal mode. Each dance heals the ghost, and after the third it is at level 12. */
  boss_att: ghostLevels({
    ...habits,
    fleesAt: 0.13,
    hp: { 1: 2000, 5: 3200, 10: 3400, 12: 14_000, 20: 30_000 },
    attack: { 1: 10, 7: 30, 10: 80, 12: 1200, 20: 3000 },
  }),

  /** The hard mode: another ghost every half minute, and ten minutes to last. */
  boss_att_hard: ghostLevels({
    ...habits,
    fleesAt: 0.08,
    hp: { 1: 1500, 7: 3000, 14: 5000, 20: 9000 },
    attack: { 1: 12, 7: 45, 14: 150, 20: 400 },
  }),

  /** The join mode is fierce from the start: the first two who fall become ghosts, and can still win. */
  boss_att_add: ghostLevels({
    ...habits,
    fleesAt: 0.1,
    hp: { 1: 2000, 7: 8200, 14: 10_500, 20: 14_000 },
    attack: { 1: 13, 7: 98, 14: 680, 20: 1800 },
  }),
  npc_ai_add: roommates(sleepers),
} satisfies Tables;
