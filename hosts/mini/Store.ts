/*
 * Keeps the game's data in memory so that it can be read and written at once, while IndexedDB
 * follows behind. Opening loads all entries into a map first; after that, reads touch only the
 * map, and each change goes to the map and then to a callback that writes it to the database.
 * Nobody waits for that writing.
 */
import { indexedDB, TextEncoder } from './browser';

const MB = 1024 * 1024;
const MOST_FOR_A_KEY = MB;
const MOST_IN_ALL = 10 * MB;
const NAME = 'texts';

/** What the game keeps from start to start, within the host's limits. */
export class Store {
  constructor(
    private readonly kept: Map<string, unknown>,
    /** Undefined: the key is gone. */
    private readonly changed: (key: string, data: unknown) => void,
  ) {}

  /** An empty text for what isn't there. */
  read(key: string): unknown {
    return this.kept.get(key) ?? '';
  }

  write(key: string, data: unknown): void {
    const size = sizeOf(key, data);
    // Both limits are checked before anything changes, so a refused write leaves the old entry as
    // it was.
    if (size > MOST_FOR_A_KEY) throw new Error('setStorageSync:fail entry size limit reached');
    let others = 0;
    // The old entry of the same key is left out, since the new one replaces it.
    for (const [other, text] of this.kept) if (other !== key) others += sizeOf(other, text);
    if (others + size > MOST_IN_ALL) throw new Error('setStorageSync:fail storage size limit reached');
    this.kept.set(key, data);
    this.changed(key, data);
  }

  remove(key: string): void {
    this.kept.delete(key);
    this.changed(key, undefined);
  }

  clear(): void {
    // Going through `remove` tells the callback of each key, so the database is emptied too.
    for (const key of [...this.kept.keys()]) this.remove(key);
  }
}

/**
 * Counts UTF-8 bytes, with the quotes of the JSON: key `ab` with the text `hi` gives `ab"hi"`,
 * which is 6.
 */
const sizeOf = (key: string, data: unknown): number => new TextEncoder().encode(key + JSON.stringify(data)).length;

/** The store that this browser holds for the game of one host. */
export async function openStore(host: string): Promise<Store> {
  const opening = indexedDB.open(`mini-game ${host}`);
  // Runs only when the database is new. The store has no key path, so `put` must be given the key.
  opening.onupgradeneeded = () => opening.result.createObjectStore(NAME);
  const base = await answer(opening);
  const reading = base.transaction(NAME).objectStore(NAME);
  // Both requests are made before the first wait, while the transaction is still active. Both
  // lists come in key order, so equal indexes belong together.
  const [keys, values] = await Promise.all([answer(reading.getAllKeys()), answer(reading.getAll())]);
  return new Store(new Map(keys.map((key, i) => [String(key), values[i]])), (key, data) => {
    // A transaction ends by itself when it has nothing left to do, so each change opens its own.
    // Those that write to one store run in the order of their making, so the last write wins.
    const writing = base.transaction(NAME, 'readwrite').objectStore(NAME);
    if (data === undefined) writing.delete(key);
    else writing.put(data, key);
  });
}

function answer<Result>(request: IDBRequest<Result>): Promise<Result> {
  return new Promise((done, failed) => {
    request.onsuccess = () => done(request.result);
    request.onerror = () => failed(request.error);
  });
}
