import { Singleton } from '../Singleton';
import { LogUtils } from '../utils/LogUtils';
import type { Entry, GameDataRecord, KeyOf } from './GameDataRecord';
import { holder, type Key, read, write } from './keyPath';

type Data = GameDataRecord;

/** Reads and writes a record by key paths: `getValue(Value.BATTLE_PASS, BattlePassKey.exp)`. */
export abstract class RecordAccess extends Singleton {
  protected abstract readonly record: Data;

  /** Tells that the record has to be saved. */
  abstract markSave(): void;

  /** Tells that the record has changed, in a way that can wait. */
  protected abstract markCounted(): void;

  /** Tells that the player may have made another choice. */
  protected abstract markChosen(path: readonly Key[]): void;

  /** Lists and maps are the record's own: whoever changes one sets it again. */
  getValue<A extends keyof Data>(a: A): Data[A];
  getValue<A extends keyof Data, B extends KeyOf<Data[A]>>(a: A, b: B): Entry<Data[A], B>;
  getValue<A extends keyof Data, B extends KeyOf<Data[A]>, C extends KeyOf<Entry<Data[A], B>>>(
    ...path: [A, B, C]
  ): Entry<Entry<Data[A], B>, C>;
  getValue(...path: Key[]): unknown {
    const map = holder(this.record, path);
    return map ? read(map, path.at(-1) as Key) : undefined;
  }

  setValue<A extends keyof Data>(a: A, value: Data[A]): void;
  setValue<A extends keyof Data, B extends KeyOf<Data[A]>>(a: A, b: B, value: Entry<Data[A], B>): void;
  setValue<A extends keyof Data, B extends KeyOf<Data[A]>, C extends KeyOf<Entry<Data[A], B>>>(
    ...pathAndValue: [A, B, C, Entry<Entry<Data[A], B>, C>]
  ): void;
  setValue(...pathAndValue: unknown[]): void {
    const path = pathAndValue.slice(0, -1) as Key[];
    const value = pathAndValue.at(-1);
    this.change(path, pathAndValue, (map, key) => {
      // A list or a map may have changed within.
      const isNew = typeof value === 'object' || read(map, key) !== value;
      write(map, key, value);
      if (isNew && !Array.isArray(value)) this.markChosen(path);
      return isNew;
    });
  }

  /** For what goes on by itself, like a clock: it is saved with the next change, when the player leaves, and now and then. */
  count<A extends keyof Data>(a: A, value: Data[A]): void {
    write(this.record, a, value);
    this.markCounted();
  }

  delValue(...path: Key[]): void {
    this.change(path, path, (map, key) => Reflect.deleteProperty(map, key));
  }

  /** Sets what isn't there yet. That alone is no reason to save. */
  initValue<A extends keyof Data>(key: A, value: Data[A]): void {
    if (read(this.record, key) == null) write(this.record, key, value);
  }

  /** `edit` tells whether there is anything new to save. */
  private change(path: readonly Key[], args: readonly unknown[], edit: (map: object, key: Key) => boolean): void {
    const { record } = this;
    const key = path.at(-1);
    if (key === undefined) {
      LogUtils.error('[DataMgr] set data params too short:', args);
      return;
    }
    const map = holder(record, path);
    if (!map) return;
    if (edit(map, key)) this.markSave();
  }
}
