import { KILL_COUNT, KILL_TIME, PK_COUNT, RED_SKIN } from '../../../foundation/define/Const';
import {
  GHOST_ATTACK_EGG,
  GHOST_TYPE,
  GhostSkill,
  RED_GHOST_FIND,
  ROLE_SKIN_SEX,
} from '../../../foundation/define/GameDefine';
import { EventMgr } from '../../../foundation/events/EventMgr';
import { Evt } from '../../../foundation/events/Evt';
import { sinceStamp } from '../../../foundation/time/sinceStamp';
import { above } from '../../above';
import { RoomUtils } from '../../map/RoomUtils';
import type { BuildingBase } from '../buildings/BuildingBase';
import type { Ghost } from './Ghost';

const FEMALE = 2;

/** What two skins of ghosts do that the others don't: the red one works itself up, and one is jealous. */
export class Tempers {
  private pkCount = 0;

  constructor(private readonly ghost: Ghost) {}

  /** The red ghost shows its temper only to a player who has found it. */
  afterDamage(): void {
    const { ghost } = this;
    const { ghosts } = ghost.map;
    this.pkCount++;
    if (ghost.isKilled || ghost.skin !== RED_SKIN || !above.SkinMgr.hasUnlockFindById(RED_GHOST_FIND)) return;
    if (this.pkCount >= PK_COUNT) {
      this.pkCount = 0;
      ghost.skills.useSkillSSHua();
      ghost.ghostType = GHOST_TYPE.super;
    }
    if (sinceStamp(ghosts._killCountTime) < KILL_TIME * 1000 || ghosts._killCount > KILL_COUNT) return;
    ghosts._killCount++;
    ghosts._killCountTime = Date.now();
    EventMgr.inst.fire(Evt.SHUANGSH, ghost.ghostIndex);
  }

  /** It flies into a rage when its darling shares a room with a girl. */
  atDoor(door: BuildingBase): void {
    const { ghost } = this;
    const darlingSkin = ghost.map.traits.hasDarlings && GHOST_ATTACK_EGG[ghost.skin];
    if (!darlingSkin) return;
    const skins = RoomUtils.getRoomAliveBeds(door.room).map(({ role }) => (role ? role.skinIndex + 1 : 0));
    const darling = skins.indexOf(darlingSkin);
    if (skins.length !== 2 || darling < 0 || ROLE_SKIN_SEX[skins[1 - darling] ?? 0]?.sex !== FEMALE) return;
    ghost.ghostType = GHOST_TYPE.egg;
    ghost.skills.useSkill(GhostSkill.SKILL1);
  }

  /** Jealousy lasts until it looks for other prey. */
  calmDown(): void {
    const { ghost } = this;
    if (!ghost.map.traits.hasDarlings || ghost.ghostType !== GHOST_TYPE.egg) return;
    ghost.ghostType = GHOST_TYPE.common;
    ghost.refreshAttr();
  }
}
