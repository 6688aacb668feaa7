import { isMap } from '../http/parseJson';
import { LogUtils } from '../utils/LogUtils';

export type Key = string | number;
type Tree = Record<Key, unknown>;

/** The map that holds the last key of a path, or nothing when something else is in the way. Missing maps are made. */
export function holder(root: object, path: readonly Key[]): object | null {
  let map = root;
  for (const key of path.slice(0, -1)) {
    if (read(map, key) == null) {
      LogUtils.warn(`[DataMgr] ${key} is empty:`, path);
      write(map, key, {});
    }
    const next = read(map, key);
    if (typeof next !== 'object' || !next) {
      LogUtils.error(`[DataMgr] ${key} is no map:`, path);
      return null;
    }
    map = next;
  }
  return map;
}

/** Only what the map itself holds: every object also knows a "constructor". */
export function read(map: object, key: Key): unknown {
  return Object.hasOwn(map, key) ? (map as Tree)[key] : undefined;
}

/** Nothing, when something on the way is no map. */
export function readPath(map: unknown, keys: readonly string[]): unknown {
  return keys.reduce<unknown>((found, key) => (isMap(found) ? read(found, key) : undefined), map);
}

/** Takes any key for what it is, even "__proto__". */
export function write(map: object, key: Key, value: unknown): void {
  Object.defineProperty(map, key, { value, configurable: true, enumerable: true, writable: true });
}
