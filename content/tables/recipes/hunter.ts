import { BUILD } from '../../../src/foundation/define/game/buildings';
import { ghostLevels } from './pieces/ghosts';
import type { Tables } from './pieces/numbers';
import { roommates } from './pieces/roommates';

/** The player is the ghost and buys its levels. The six sleepers are half a minute ahead, with the dormitory's buildings. */

const sleepers = roommates({
  coins: 60,
  energy: 30,
  buildShare: 0.105,
  builds: { [BUILD.CANNON]: 4, [BUILD.GAME_MACHINE]: 1, [BUILD.MINERAL]: 2, [BUILD.REPAIR]: 1, [BUILD.ICEBOX]: 1 },
});

/**
 * One skin that cares most for its cannon comes with savings, and is in a third of all games. Without it a ghost that
 * flees in time could never lose. This tunes double as the ghost, too, whose levels are those of double.
 */
const RICH = { skins: [8], purse: { initial_gold: 32_000, initial_lightning: 3200 } };

export default {
  boss_att_hunter: ghostLevels({
    // Where doors face each other, it comes under the fire of several rooms.
    hp: { 1: 900, 5: 2800, 10: 6900, 20: 15_000 },
    // It grows slowly: a win pays a fixed sum, and quicker games would make this the mode to farm.
    attack: { 1: 18, 10: 100, 15: 400, 20: 8000 },
    speed: { 1: 280, 20: 340 },
    secondsPerLevel: 29,
    // Nobody makes this ghost flee: the player is told to.
    fleesAt: 0.16,
  }),

  /** They also face a player who takes the ghost's side in the double mode. */
  npc_ai_hunter: sleepers.map((row, index) => (RICH.skins.includes(index + 1) ? { ...row, ...RICH.purse } : row)),
} satisfies Tables;
