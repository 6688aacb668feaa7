import { Singleton } from '../foundation/Singleton';
import type { Value } from '../foundation/save/DataDefine';
import { DataMgr } from '../foundation/save/DataMgr';

/** What a claim answers. */
export enum Claim {
  DONE = 0,
  TAKEN_BEFORE = 1,
}

/** What the pass and the tickets both keep for a day: a counter for each kind of task, and the tasks that were paid. */
export abstract class DailyTasks<Kind extends number> extends Singleton {
  protected abstract readonly entry: typeof Value.BATTLE_PASS | typeof Value.FREE_AD;

  getTaskValue(kind: Kind): number {
    return DataMgr.inst.getValue(this.entry, 'pro')?.[kind] ?? 0;
  }

  /** Pays nothing and tells nobody. */
  setTaskValue(kind: Kind, value: number): void {
    DataMgr.inst.setValue(this.entry, 'pro', { ...DataMgr.inst.getValue(this.entry, 'pro'), [kind]: value });
  }

  /** The tasks that were paid today, in that order. */
  selGetTaskIdAll(): readonly number[] {
    return DataMgr.inst.getValue(this.entry, 'getTaskIds') ?? [];
  }

  setGetTaskIdAll(ids: readonly number[]): void {
    DataMgr.inst.setValue(this.entry, 'getTaskIds', [...ids]);
  }

  hasTaskIsGet(id: number): boolean {
    return this.selGetTaskIdAll().includes(id);
  }

  protected count(kind: Kind, value: number, absolute: boolean): void {
    if (!absolute) return this.setTaskValue(kind, this.getTaskValue(kind) + value);
    // The minutes of play are told every second, and are no reason to save.
    const { entry } = this;
    const saved = DataMgr.inst.getValue(entry);
    if (value !== this.getTaskValue(kind))
      DataMgr.inst.count(entry, { ...saved, pro: { ...saved?.pro, [kind]: value } });
  }

  protected markPaid(id: number): void {
    this.setGetTaskIdAll([...this.selGetTaskIdAll(), id]);
  }

  protected clearTasks(): void {
    DataMgr.inst.setValue(this.entry, 'pro', {});
    this.setGetTaskIdAll([]);
  }
}
