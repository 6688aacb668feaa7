import { BuffStore } from '../foundation/collections/BuffStore';
import { BUILD, SpecialSkill } from '../foundation/define/GameDefine';
import { Singleton } from '../foundation/Singleton';
import { Value } from '../foundation/save/DataDefine';
import { DataMgr } from '../foundation/save/DataMgr';
import { Cfg } from '../foundation/tables/Cfg';
import type { RowOf } from '../foundation/tables/ConfigMgr';
import { LogUtils } from '../foundation/utils/LogUtils';
import { above } from './above';
import { roomLists } from './roomLists';
import { rowsOf } from './rows';

export type SpecialSkillConfig = Readonly<RowOf<typeof Cfg.SpecialSkill>>;

/** Which game the choice of a special skill serves. */
export enum SpecialSkillType {
  NORMAL = 1,
  NET,
}

/** The skills of which a player takes one into a game, at the level that he has bought. Offline they also run here. */
export class SpecialSkillMgr extends Singleton {
  /** The group and the row that the player has picked. */
  specialSkill: SpecialSkill | undefined;
  specialSkillId: number | undefined;
  private rows: readonly SpecialSkillConfig[] = [];
  private readonly running = new BuffStore<SpecialSkill>();

  static get inst(): SpecialSkillMgr {
    return SpecialSkillMgr.getInstance();
  }

  init(): void {
    this.rows = rowsOf(Cfg.SpecialSkill);
  }

  getCfgById(id: number): SpecialSkillConfig | undefined {
    return this.rows.findLast((row) => row.id === id);
  }

  getGroups(): SpecialSkill[] {
    return [...new Set(this.rows.map((row) => row.groupid))].sort((a, b) => a - b);
  }

  /** From the first level up. */
  getSkillConfigs(group: SpecialSkill): SpecialSkillConfig[] {
    return this.rows.filter((row) => row.groupid === group);
  }

  /** The row of the player's level. A record may name a level that the table no longer has: then the highest counts. */
  getCfgByGroupId(group: SpecialSkill): SpecialSkillConfig | undefined {
    const levels = this.getSkillConfigs(group);
    const level = DataMgr.inst.getValue(Value.SPECIAL_SKILL)?.[group] || 1;
    return levels[level - 1] ?? levels.at(-1);
  }

  /** What a video buys. False at the top level. */
  levelUp(group: SpecialSkill): boolean {
    const next = this.getSkillConfigs(group)[this.getCfgByGroupId(group)?.level ?? 0];
    if (!next) return false;
    DataMgr.inst.setValue(Value.SPECIAL_SKILL, group, next.level);
    return true;
  }

  useSpecialSkill(group: SpecialSkill): void {
    if (this.running.has(group)) return;
    const row = this.getCfgByGroupId(group);
    if (!row) return LogUtils.error('[SpecialSkillMgr] no such skill:', group);
    if (group !== SpecialSkill.FIX) return this.running.add(group, row.pram);
    const { mine } = above.MapMgr;
    // Of a shared door only one sleeper is the owner.
    const door = mine?.getBuilding(BUILD.DOOR) ?? roomLists.getRoomDoor(mine?.room)[0];
    door?.heal(Math.ceil((door.maxHP * row.pram) / 100));
  }

  updateSpecialSkill(dt: number): void {
    this.running.step(dt);
  }

  isSkillActive(group: SpecialSkill): boolean {
    return this.running.has(group);
  }

  /** Nothing runs on into the next game, where it would swallow the first use. */
  reset(): void {
    this.running.clear();
  }
}
