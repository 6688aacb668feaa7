import { storage } from '../../engine/host/storage';
import { parseMap } from '../http/parseJson';
import { Singleton } from '../Singleton';

/** What the game keeps on the device. */
export class StorageMgr extends Singleton {
  declare static readonly inst: StorageMgr;

  /** A damaged text counts as none. */
  getGameData<T extends object>(key: string): T | null {
    return this.getJson(key);
  }

  /** Whether it will still be there at the next start. */
  setGameData(key: string, record: object): boolean {
    return storage.write(key, JSON.stringify(record));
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
