import { MONSTER_TYPE } from '../foundation/define/LogicDefine';
import { ROOM_TYPE } from '../net/protocol/MsgDefine';
import type { Monster } from './actors/monster/Monster';
import type { Role } from './actors/role/Role';
import type { GameCore } from './GameCore';

/**
 * A match has no referee: at every death each client asks whether it is over for its own player. The answer is true for
 * a win, false for a loss, and nothing while it goes on. The first answer counts.
 */
export type Verdict = boolean | undefined;
type GhostKind = Partial<Pick<Monster, 'monsterType'>>;

export function verdictOnGhostDead(core: GameCore, dead: Monster): Verdict {
  switch (core.gameMode) {
    case ROOM_TYPE.BOSS:
      return dead.isBoss || undefined;
    case ROOM_TYPE.DOUBLE:
      return core.monsters.count === 0 ? !core.isMonsterState : undefined;
    case ROOM_TYPE.SOLE:
      return core.isLastWave(core.pvp3v3WaveCount) ? verdictOnLastWave(core) : undefined;
    default:
      return (!core.monsterConfigs[core.getWave] && ghostsToCome(core).every(isRoomGhost)) || undefined;
  }
}

export function verdictOnPlayerDead(core: GameCore, dead: Role): Verdict {
  // Whoever left his ghost to the computer has won nothing.
  if (core.isMonsterState) return core.roles.every((role) => role.isKilled) ? !core.mineMonster?.isAI : undefined;
  if (!core.isSoleMode) return dead.index === core.myindex ? false : undefined;
  const first = core.roles.find((role) => role.isKilled);
  return first && first.ghostKingGroup !== core.mine?.ghostKingGroup;
}

/** Those that are there, and those of the last wave that still wait for their turn. */
function ghostsToCome({ monsters, spawning }: GameCore): GhostKind[] {
  return [...monsters, ...spawning.monsterWaitingList];
}

/**
 * It keeps nobody from winning. A door that heals holds it for ever, and only the sleepers next to it can shoot at it:
 * the others would wait for an end that never comes.
 */
function isRoomGhost({ monsterType }: GhostKind): boolean {
  return monsterType === MONSTER_TYPE.room;
}

function verdictOnLastWave(core: GameCore): Verdict {
  const mine = [...core.monsters].filter((ghost) => ghost.ghostKingGroup === core.mine?.ghostKingGroup).length;
  if (mine === core.monsters.count) return true;
  return mine === 0 ? false : undefined;
}
