import { type Database, open, type RootDatabase } from 'lmdb';
import type { Store } from './Store';

interface Entry {
  readonly text: string;
  /** By the clock, in milliseconds. */
  readonly end?: number;
}

const SWEEP_MS = 60_000;

/** Keeps the texts in a folder, which all servers of one machine can share. */
export class FolderStore implements Store {
  private readonly lasting: RootDatabase<Entry, string>;
  /** What has an end lies by itself: so it is soon found and swept out. */
  private readonly passing: Database<Entry, string>;

  constructor(path: string) {
    this.lasting = open({ path });
    this.passing = this.lasting.openDB({ name: 'passing' });
    setInterval(() => this.sweep(), SWEEP_MS).unref();
  }

  async get(key: string): Promise<string | undefined> {
    return this.find(key);
  }

  async set(key: string, text: string, seconds?: number): Promise<void> {
    await this.shelf(seconds).put(key, entryOf(text, seconds));
  }

  add(key: string, text: string, seconds?: number): Promise<boolean> {
    return this.lasting.transaction(() => {
      const isFree = this.find(key) === undefined;
      if (isFree) this.shelf(seconds).put(key, entryOf(text, seconds));
      return isFree;
    });
  }

  async remove(key: string): Promise<void> {
    await Promise.all([this.passing.remove(key), this.lasting.remove(key)]);
  }

  async now(): Promise<number> {
    return Date.now();
  }

  private shelf(seconds: number | undefined): Database<Entry, string> {
    return seconds ? this.passing : this.lasting;
  }

  private find(key: string): string | undefined {
    const entry = this.passing.get(key);
    return entry && !isOver(entry) ? entry.text : this.lasting.get(key)?.text;
  }

  private sweep(): Promise<void> {
    return this.lasting.transaction(() => {
      for (const { key, value } of this.passing.getRange()) if (isOver(value)) this.passing.remove(key);
    });
  }
}

const entryOf = (text: string, seconds?: number): Entry =>
  seconds ? { text, end: Date.now() + seconds * 1000 } : { text };

const isOver = ({ end = Number.POSITIVE_INFINITY }: Entry): boolean => end <= Date.now();
