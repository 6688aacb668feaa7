import { open } from 'lmdb';
import type { Store } from './Store';

interface Entry {
  readonly text: string;
  /** By the clock, in milliseconds. */
  readonly end?: number;
}

/** Keeps the texts in a folder, which all servers of one machine can share. */
export class FolderStore implements Store {
  private readonly entries;

  constructor(path: string) {
    this.entries = open<Entry, string>({ path });
  }

  async get(key: string): Promise<string | undefined> {
    return this.find(key);
  }

  async set(key: string, text: string, seconds?: number): Promise<void> {
    await this.entries.put(key, entry(text, seconds));
  }

  add(key: string, text: string, seconds?: number): Promise<boolean> {
    return this.entries.transaction(() => {
      const isFree = this.find(key) === undefined;
      if (isFree) this.entries.put(key, entry(text, seconds));
      return isFree;
    });
  }

  async remove(key: string): Promise<void> {
    await this.entries.remove(key);
  }

  count(key: string): Promise<number> {
    return this.entries.transaction(() => {
      const count = Number(this.find(key) ?? 0) + 1;
      this.entries.put(key, entry(String(count)));
      return count;
    });
  }

  private find(key: string): string | undefined {
    const { text, end = Number.POSITIVE_INFINITY } = this.entries.get(key) ?? {};
    return Date.now() < end ? text : undefined;
  }
}

const entry = (text: string, seconds?: number): Entry =>
  seconds ? { text, end: Date.now() + seconds * 1000 } : { text };
