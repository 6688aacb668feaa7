/*
 * Serves skill rows, held from `init` until it runs again, and a camp's records, read from the
 * current core at every call.
 */
import type { GroupType } from '../foundation/define/LogicDefine';
import { Singleton } from '../foundation/Singleton';
import type { RogueRecord } from './core/RogueSkills';
import { LogicMgr } from './LogicMgr';
import { type RogueSkillRow, rowById } from './MatchTables';
import { rogueSkillRows } from './tablesFor';

/** The screens' way to a duel's skills. What a camp has taken is kept by the match. */
export class RogueSkillMgr extends Singleton {
  declare static readonly inst: RogueSkillMgr;
  /**
   * Until `init` has run, a lookup by id finds undefined and the display list is empty.
   */
  private _rogueSkillCfg: readonly RogueSkillRow[] = [];

  init(): void {
    this._rogueSkillCfg = rogueSkillRows();
  }

  getRogueSkillCfg(id: number): RogueSkillRow | undefined {
    return rowById(this._rogueSkillCfg, id);
  }

  getRogueSkillDisplayCfg(): RogueSkillRow[] {
    return this._rogueSkillCfg.filter((row) => row.display);
  }

  /**
   * Filters by the row inside each record, so it doesn't depend on `init`; without a core the
   * result is an empty array.
   */
  getSkillsInActive(camp: GroupType): readonly Readonly<RogueRecord>[] {
    return LogicMgr.inst.realityCore?.rogue.recordsOf(camp).filter((record) => record.rogueCfg.display) ?? [];
  }
}
