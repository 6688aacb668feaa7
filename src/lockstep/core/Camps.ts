import { GroupType, MONSTER_TYPE } from '../../foundation/define/LogicDefine';
import { GameEvent } from '../../foundation/events/GameEvent';
import { LogUtils } from '../../foundation/utils/LogUtils';
import type { Monster } from '../actors/monster/Monster';
import type { Role } from '../actors/role/Role';
import type { GameCore } from '../GameCore';
import type { MapHome } from '../OnlineMapFile';
import type { RoomRecord } from './Board';

export enum CallResult {
  OK = 0,
  NO_ROLE = -1,
  TOP_LEVEL = -3,
  NO_LIGHT = -4,
}

type Members = Map<GroupType, readonly number[]>;

export function enemyOf(camp: GroupType | undefined): GroupType {
  return camp === GroupType.BLUE ? GroupType.RED : GroupType.BLUE;
}

/** The two sides of a duel: who belongs to which, and the ghosts that they send at each other. */
export class Camps {
  /** The indexes of the living members. */
  readonly groupRole: Members = new Map();
  readonly groupGhost: Members = new Map();

  constructor(private readonly core: GameCore) {}

  addGroupRole(role: Role, camp: GroupType): void {
    join(this.groupRole, role, camp, 'addGroupRole #roleIdx');
  }

  addGroupGhost(ghost: Monster, camp: GroupType): void {
    join(this.groupGhost, ghost, camp, 'addGroupGhost #ghostIndex');
  }

  removeGroupRole(role: Role): void {
    leave(this.groupRole, role);
  }

  removeGroupGhost(ghost: Monster): void {
    leave(this.groupGhost, ghost);
  }

  /** Whom the ghosts of a camp hunt. */
  searchRole(camp: GroupType | undefined): Role | undefined {
    const first = this.groupRole.get(enemyOf(camp))?.[0];
    return first === undefined ? undefined : this.core.roles[first];
  }

  /** The living sleeper of the actor's camp, or of the other one. */
  getMaster({ ghostKingGroup }: Role | Monster, enemy = false): Role | undefined {
    if (!this.core.isSoleMode) return undefined;
    const camp = enemy ? enemyOf(ghostKingGroup) : ghostKingGroup;
    return this.core.roles.find((role) => role.ghostKingGroup === camp && !role.isKilled);
  }

  getRoomByGroup(camp: GroupType): RoomRecord | undefined {
    return this.core.roles.find((role) => role.ghostKingGroup === camp)?.room;
  }

  getGhostHomeByCamp(camp: GroupType | undefined): MapHome | undefined {
    return camp && this.core.config.homes.find((home) => home.camp === camp);
  }

  sendGhost(camp: GroupType | undefined, level: number, monsterType: MONSTER_TYPE): void {
    this.core.spawning.createMonster({ level, monsterType, camp, posGhost: this.getGhostHomeByCamp(camp) });
  }

  /** The light that a call costs whose last one brought a ghost of this level; nothing when no stronger one is left. */
  priceOfCall(level: number): number | undefined {
    const row = this.core.ghost3v3BatSpecialCfg(level + 1);
    return row && (row.spend_light ?? 0);
  }

  hasCallGhost(role: Role | undefined, level: number, pay = true): CallResult {
    if (!role) return CallResult.NO_ROLE;
    const price = this.priceOfCall(level);
    if (price === undefined) return CallResult.TOP_LEVEL;
    return pay && role.light < price ? CallResult.NO_LIGHT : CallResult.OK;
  }

  /** Each call that is paid for brings a stronger ghost. */
  callGhost(role: Role, level: number, pay = true): CallResult {
    const result = this.hasCallGhost(role, level, pay);
    if (result !== CallResult.OK) return result;
    if (pay) {
      role.light -= this.priceOfCall(level) ?? 0;
      role.updateCallGhostLevel();
    }
    this.sendGhost(role.ghostKingGroup, role.callGhostLevel, MONSTER_TYPE.pvp_1v1_special);
    this.core.fire(GameEvent.PVP_REFRESH_CALL_GHOST);
    return result;
  }
}

function join(members: Members, actor: Role | Monster, camp: GroupType, caller: string): void {
  if (actor.ghostKingGroup) return LogUtils.error(`重复添加组 GroupMgr.inst.${caller}`, actor.index);
  actor.ghostKingGroup = camp;
  members.set(camp, [...(members.get(camp) ?? []), actor.index]);
}

function leave(members: Members, { ghostKingGroup: camp, index }: Role | Monster): void {
  const others = camp && members.get(camp)?.filter((member) => member !== index);
  if (camp && others) members.set(camp, others);
}
