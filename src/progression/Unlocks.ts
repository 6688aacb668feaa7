import type { Value } from '../foundation/save/DataDefine';
import { DataMgr } from '../foundation/save/DataMgr';
import { TableMgr } from '../tables/TableMgr';

/** Titles and build actions are had in two steps: first the player earns or finds one, then takes it. */
export abstract class Unlocks<Row extends { readonly id: number }> extends TableMgr<Row> {
  protected abstract readonly entry: typeof Value.SKIN_NAME | typeof Value.BUILD_ACTION;

  /** What was earned or found, in that order. It stays listed when it is taken. */
  getCanUnlock(): readonly number[] {
    return DataMgr.inst.getValue(this.entry, 'canUnlock') ?? [];
  }

  setCanUnlock(ids: readonly number[]): void {
    DataMgr.inst.setValue(this.entry, 'canUnlock', [...ids]);
  }

  canUnlockById(id: number): boolean {
    return this.getCanUnlock().includes(id);
  }

  addCanUnlockById(id: number): void {
    if (!this.canUnlockById(id)) this.setCanUnlock([...this.getCanUnlock(), id]);
  }

  /** What was taken, in that order. */
  getUnlock(): readonly number[] {
    return DataMgr.inst.getValue(this.entry, 'unlock') ?? [];
  }

  setUnlock(ids: readonly number[]): void {
    DataMgr.inst.setValue(this.entry, 'unlock', [...ids]);
  }

  hasUnlockById(id: number): boolean {
    return this.getUnlock().includes(id);
  }

  addUnlockById(id: number): void {
    if (!this.hasUnlockById(id)) this.setUnlock([...this.getUnlock(), id]);
  }
}
