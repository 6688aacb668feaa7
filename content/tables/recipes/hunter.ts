import { BUILD } from '../../../src/foundation/define/game/buildings';
import { ghostLevels } from './shared/ghosts';
import type { Tables } from './shared/numbers';
import { roommates } from './shared/roommates';

/** The player is the ghost and buys its levels. The six sleepers are half a minute ahead, with the dormitory's buildings. */
export default {
  boss_att_hunter: ghostLevels({
    hp: { 1: 400, 10: 2200, 20: 12_000 },
    attack: { 1: 14, 10: 150, 20: 1500 },
    speed: { 1: 280, 20: 340 },
    secondsPerLevel: 25,
    // Nobody makes this ghost flee: the player is told to.
    fleesAt: 0.3,
  }),

  /** They also face a player who takes the ghost's side in the double mode. */
  npc_ai_hunter: roommates({
    coins: 80,
    energy: 0,
    buildShare: 0.35,
    builds: { [BUILD.CANNON]: 4, [BUILD.GAME_MACHINE]: 1, [BUILD.MINERAL]: 2, [BUILD.REPAIR]: 1, [BUILD.ICEBOX]: 1 },
  }),
} satisfies Tables;
