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

/** Without energy to begin with, many would never get past the last door that costs only coins. */
const sleepers = {
  coins: 150,
  energy: 70,
  buildShare: 0.26,
  builds: { [BUILD.CANNON]: 4, [BUILD.GAME_MACHINE]: 1, [BUILD.MINERAL]: 1, [BUILD.REPAIR]: 1, [BUILD.TRAP]: 1 },
};

export default {
  /** For all of these modes, and for the hunter's. */
  building: furniture({ income: 1, doors: 1, cannons: 1 }),
  npc_ai: roommates(sleepers),

  /** The double mode, and the insider's, who has the ghost to himself at about level 13. */
  boss_att_double: ghostLevels({
    ...habits,
    secondsPerLevel: 35,
    fleesAt: 0.05,
    hp: { 1: 2000, 4: 8500, 8: 16_000, 13: 17_000, 20: 30_000 },
    attack: { 1: 10, 4: 15, 8: 24, 11: 58, 14: 1050, 20: 4000 },
  }),

  /** The dance, and the normal mode. Each dance heals the ghost, and after the third it is at level 12. */
  boss_att: ghostLevels({
    ...habits,
    fleesAt: 0.08,
    hp: { 1: 2000, 5: 5000, 11: 5500, 12: 14_000, 20: 30_000 },
    attack: { 1: 12, 7: 30, 10: 60, 12: 1000, 20: 3000 },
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
    hp: { 1: 2000, 7: 8000, 14: 10_000, 20: 14_000 },
    attack: { 1: 14, 7: 115, 14: 600, 20: 1800 },
  }),
  npc_ai_add: roommates(sleepers),
} satisfies Tables;
