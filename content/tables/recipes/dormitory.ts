import { BUILD } from '../../../src/foundation/define/game/buildings';
import { furniture } from './shared/furniture';
import { ghostLevels } from './shared/ghosts';
import type { Tables } from './shared/numbers';
import { roommates } from './shared/roommates';

/**
 * Six sleepers in one dormitory. The ghost stays a quarter of a minute at a door, about twenty blows, and dies only
 * where cannons finish it while it flees. Its life says when a game is won, its attack how often.
 */

const habits = { fleesAt: 0.12, secondsPerLevel: 30, rageFrom: 4, shakeFrom: 9 };

const builds = { [BUILD.CANNON]: 3, [BUILD.GAME_MACHINE]: 1, [BUILD.MINERAL]: 2, [BUILD.REPAIR]: 1 };

export default {
  /** For all of these modes, and for the hunter's. */
  building: furniture({ income: 1, doors: 1, cannons: 1 }),
  npc_ai: roommates({ coins: 40, energy: 0, buildShare: 0.3, builds }),

  /** The double mode, and the insider's. */
  boss_att_double: ghostLevels({
    ...habits,
    hp: { 1: 800, 7: 2200, 14: 6500, 20: 15_000 },
    attack: { 1: 8, 7: 45, 14: 330, 20: 1300 },
  }),

  /** The dance, and the normal mode. After each dance everybody begins anew in another room. */
  boss_att: ghostLevels({
    ...habits,
    hp: { 1: 800, 7: 1700, 14: 3400, 20: 7000 },
    attack: { 1: 8, 7: 40, 14: 220, 20: 800 },
  }),

  /** The hard mode: another ghost every half minute, and ten minutes to last. */
  boss_att_hard: ghostLevels({
    ...habits,
    hp: { 1: 700, 7: 1300, 14: 2800, 20: 6000 },
    attack: { 1: 12, 7: 45, 14: 150, 20: 400 },
  }),

  /** The join mode: the first two who fall become ghosts. */
  boss_att_add: ghostLevels({
    ...habits,
    hp: { 1: 800, 7: 2200, 14: 6000, 20: 13_000 },
    attack: { 1: 10, 7: 55, 14: 300, 20: 1100 },
  }),
  npc_ai_add: roommates({ coins: 20, energy: 0, buildShare: 0.35, builds }),
} satisfies Tables;
