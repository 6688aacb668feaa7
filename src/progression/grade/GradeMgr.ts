import { EventMgr } from '../../foundation/events/EventMgr';
import { GradeKey, Value } from '../../foundation/save/DataDefine';
import { DataMgr, RECORD_REPLACED } from '../../foundation/save/DataMgr';
import type { GradeInfo } from '../../foundation/save/GameDataRecord';
import { Cfg } from '../../foundation/tables/Cfg';
import type { RowOf } from '../../foundation/tables/ConfigMgr';
import { TableMgr } from '../../tables/TableMgr';

export type GradeConfig = Readonly<RowOf<'grade'>>;

/** The player's rank on the ladder of grades, which every finished offline game raises a little. */
export class GradeMgr extends TableMgr<GradeConfig> {
  declare static readonly inst: GradeMgr;
  protected readonly table = Cfg.Grade;

  override init(): void {
    super.init();
    EventMgr.inst.removeByHost(this);
    // What two devices have brought may make a level together.
    EventMgr.inst.on(RECORD_REPLACED, () => this.addExp(0), this);
  }

  getGroupName(group: number): string | undefined {
    return this.rows.find((grade) => grade.gradegroup === group)?.name;
  }

  isMax(level: number): boolean {
    return !this.getCfgById(level + 1);
  }

  /** A record may name a level that the table doesn't have: then the nearest counts. */
  getLevel(): number {
    const saved = DataMgr.inst.getValue(Value.GRADE, GradeKey.level) ?? 1;
    return Math.max(1, Math.min(saved, this.rows.length || saved));
  }

  setLevel(level: number): void {
    DataMgr.inst.setValue(Value.GRADE, GradeKey.level, level);
  }

  addLevel(count = 1): void {
    this.setLevel(this.getLevel() + count);
  }

  /** The experience within the level. */
  getExp(): number {
    return DataMgr.inst.getValue(Value.GRADE, GradeKey.exp) ?? 0;
  }

  setExp(exp: number): void {
    DataMgr.inst.setValue(Value.GRADE, GradeKey.exp, exp);
  }

  /** What a level doesn't need goes on to the next. The top level keeps nothing. */
  addExp(value = 1): void {
    const grade = this.getCfgById(this.getLevel());
    if (!grade || this.isMax(grade.id)) return;
    const exp = this.getExp() + value;
    this.setExp(exp);
    if (exp < grade.num) return;
    // Two devices that reach the level while one is offline reach it once.
    DataMgr.inst.payOnce(`grade ${grade.id}`, () => {
      this.addLevel();
      this.setExp(exp - grade.num);
    });
    if (this.isMax(this.getLevel())) this.setExp(0);
    else this.addExp(0);
  }

  getInfo(): GradeInfo {
    return { level: this.getLevel(), exp: this.getExp() };
  }
}
