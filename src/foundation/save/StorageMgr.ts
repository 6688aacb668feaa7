import { storage } from '../../engine/host/storage';
import { parseMap } from '../http/parseJson';
import { Singleton } from '../Singleton';
import { LogUtils } from '../utils/LogUtils';

/** What the game keeps on the device. */
export class StorageMgr extends Singleton {
  static get inst(): StorageMgr {
    return StorageMgr.getInstance();
  }

  /** A damaged text counts as none. It is kept under a second key, because a new one will soon take its place. */
  getGameData<T extends object>(key: string): T | null {
    const text = this.getString(key);
    const record = parseMap<T>(text);
    if (text && !record) {
      LogUtils.error('[StorageMgr] damaged:', key);
      this.setString(`${key}.damaged`, text);
    }
    return record;
  }

  setGameData(key: string, record: object): void {
    this.setJson(key, record);
  }

  getString(key: string): string {
    return storage.read(key) ?? '';
  }

  setString(key: string, text: string): void {
    storage.write(key, text);
  }

  setBool(key: string, flag: boolean): void {
    this.setString(key, String(flag));
  }

  getJson<T extends object>(key: string): T | null {
    return parseMap<T>(this.getString(key));
  }

  setJson(key: string, json: object): void {
    this.setString(key, JSON.stringify(json));
  }

  /** Empties the whole store, the save record included. */
  clear(): void {
    storage.clear();
  }
}
