import {
  BUILD,
  GHOST_ATTACK_TIMES_RECOVERY_CD,
  GHOST_MAX_TIMES,
  GHOST_TYPE,
} from '../../../foundation/define/GameDefine';
import { EventMgr } from '../../../foundation/events/EventMgr';
import { Evt } from '../../../foundation/events/Evt';
import { isHitPer10000 } from '../../../foundation/utils/picks';
import { RoomUtils } from '../../map/RoomUtils';
import type { AIRole } from './AIRole';

/** Whether a king may send a ghost now. */
export enum Sending {
  POSSIBLE,
  NO_CHARGE,
  AT_LIMIT,
}

const FIRST_GHOST_LIMIT = 5;

/** A sleeper as a ghost king: the ghosts that he sends out of his door, and the charges that the player needs for it. */
export class GhostKing {
  /** His buildings raise these two: how many ghosts he may have, and of which level. */
  ghostKingMax = FIRST_GHOST_LIMIT;
  ghostKingLv = 1;
  /** Charges. */
  ghostKingTimes = GHOST_MAX_TIMES;
  private _countTime = GHOST_ATTACK_TIMES_RECOVERY_CD;

  constructor(private readonly role: AIRole) {}

  /** The share of the wait for the next charge that is left. */
  get recoveryLeft(): number {
    return this._countTime / GHOST_ATTACK_TIMES_RECOVERY_CD;
  }

  canRandomlyNewGhost(): Sending {
    const { role } = this;
    const queued = role.map.ghosts.getghostWaitList().filter((request) => request.role === role);
    if (role.map.groups.getGhostByGroup(role.ghostKingGroup).length + queued.length >= this.ghostKingMax)
      return Sending.AT_LIMIT;
    return this.ghostKingTimes > 0 ? Sending.POSSIBLE : Sending.NO_CHARGE;
  }

  updateGhostKingTimes(change: number): void {
    this.ghostKingTimes = Math.max(0, this.ghostKingTimes + change);
  }

  /** Chocolate makes super ghosts. */
  drawGhostType(): GHOST_TYPE {
    const chance = this.role.getBuilding(BUILD.GHOST_CHOCOLATE)?.config.king_pram ?? 0;
    return isHitPer10000(chance) ? GHOST_TYPE.super : GHOST_TYPE.common;
  }

  /** Asks neither for the limit nor for a charge. Without a room he sends nobody. */
  send(type: GHOST_TYPE, skin?: number): void {
    const { role } = this;
    const door = role.room?.doors[0];
    if (!door) return;
    role.map.addGhost({
      level: this.ghostKingLv,
      group: role.ghostKingGroup,
      pos: RoomUtils.getDoorOutCell(door),
      role,
      type,
      skin,
    });
  }

  recover(dt: number): void {
    if (this.ghostKingTimes >= GHOST_MAX_TIMES) return;
    const { isUser } = this.role;
    this._countTime = Math.max(0, this._countTime - dt);
    if (isUser && !this.ghostKingTimes) EventMgr.inst.fire(Evt.GHOSTKING_RECOVERY_CD, this.recoveryLeft);
    if (this._countTime > 0) return;
    this._countTime = GHOST_ATTACK_TIMES_RECOVERY_CD;
    this.ghostKingTimes++;
    if (isUser) EventMgr.inst.fire(Evt.GHOSTKING_UPDATE_ATTCKTIMES);
  }
}
