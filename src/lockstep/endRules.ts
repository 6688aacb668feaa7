import { ROOM_TYPE } from '../net/protocol/MsgDefine';
import type { Monster } from './actors/monster/Monster';
import type { Role } from './actors/role/Role';
import type { GameCore } from './GameCore';

/**
 * A match has no referee: at every death each client asks whether it is over for its own player. The answer is true for
 * a win, false for a loss, and nothing while it goes on. The first answer counts.
 */
export type Verdict = boolean | undefined;

export function verdictOnGhostDead(core: GameCore, dead: Monster): Verdict {
  const isNoneLeft = core.monsters.count === 0;
  switch (core.gameMode) {
    case ROOM_TYPE.BOSS:
      return dead.isBoss || undefined;
    case ROOM_TYPE.DOUBLE:
      return isNoneLeft ? !core.isMonsterState : undefined;
    case ROOM_TYPE.SOLE:
      return core.isLastWave(core.pvp3v3WaveCount) ? verdictOnLastWave(core) : undefined;
    default:
      return (isNoneLeft && !core.monsterConfigs[core.getWave]) || undefined;
  }
}

export function verdictOnPlayerDead(core: GameCore, dead: Role): Verdict {
  if (core.isMonsterState) return core.roles.every((role) => role.isKilled) || undefined;
  if (!core.isSoleMode) return dead.index === core.myindex ? false : undefined;
  const first = core.roles.find((role) => role.isKilled);
  return first && first.ghostKingGroup !== core.mine?.ghostKingGroup;
}

function verdictOnLastWave(core: GameCore): Verdict {
  const mine = [...core.monsters].filter((ghost) => ghost.ghostKingGroup === core.mine?.ghostKingGroup).length;
  if (mine === core.monsters.count) return true;
  return mine === 0 ? false : undefined;
}
