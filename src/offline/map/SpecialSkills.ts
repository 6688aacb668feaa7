import { BuffStore } from '../../foundation/collections/BuffStore';
import { BUILD, SpecialSkill } from '../../foundation/define/GameDefine';
import { LogUtils } from '../../foundation/utils/LogUtils';
import { SpecialSkillMgr } from '../../tables/SpecialSkillMgr';
import type { MapMgr } from './MapMgr';
import { RoomUtils } from './RoomUtils';

/** What the player's special skills do, at the levels that he has bought. */
export class SpecialSkills {
  private readonly running = new BuffStore<SpecialSkill>();

  constructor(private readonly map: MapMgr) {}

  useSpecialSkill(group: SpecialSkill): void {
    if (this.running.has(group)) return;
    const row = SpecialSkillMgr.inst.getCfgByGroupId(group);
    if (!row) return LogUtils.error('[SpecialSkillMgr] no such skill:', group);
    if (group !== SpecialSkill.FIX) return this.running.add(group, row.pram);
    const { mine } = this.map;
    // Of a shared door only one sleeper is the owner.
    const door = mine?.getBuilding(BUILD.DOOR) ?? RoomUtils.getRoomDoor(mine?.room)[0];
    door?.heal(Math.ceil((door.maxHP * row.pram) / 100));
  }

  updateSpecialSkill(dt: number): void {
    this.running.step(dt);
  }

  isSkillActive(group: SpecialSkill): boolean {
    return this.running.has(group);
  }
}
