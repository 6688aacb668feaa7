import { type Database, open, type RootDatabase } from 'lmdb';
import type { Store } from './Store';

interface Entry {
  readonly text: string;
  /** By the clock, in milliseconds. */
  readonly end?: number;
}

const SWEEP_MS = 60_000;
/** On a full disk, some small writes still find a place. */
const TROUBLE_MS = 60_000;

/** Keeps the texts in a folder, which all servers of one machine can share. */
export class FolderStore implements Store {
  private readonly lasting: RootDatabase<Entry, string>;
  /** What has an end lies by itself: so it is soon found and swept out. */
  private readonly passing: Database<Entry, string>;
  private failure = { message: '', at: Number.NEGATIVE_INFINITY };

  constructor(path: string) {
    // With it, a write that fails also rejects a promise that nobody can catch, and ends the server.
    this.lasting = open({ path, eventTurnBatching: false });
    this.passing = this.lasting.openDB({ name: 'passing' });
    setInterval(() => this.sweep(), SWEEP_MS).unref();
  }

  get trouble(): string | undefined {
    return performance.now() - this.failure.at < TROUBLE_MS ? this.failure.message : undefined;
  }

  async get(key: string): Promise<string | undefined> {
    return this.find(key);
  }

  async set(key: string, text: string, seconds?: number): Promise<void> {
    await this.written(this.shelf(seconds).put(key, entryOf(text, seconds)));
  }

  add(key: string, text: string, seconds?: number): Promise<boolean> {
    const transaction = this.lasting.transaction(() => {
      const isFree = this.find(key) === undefined;
      if (isFree) this.shelf(seconds).put(key, entryOf(text, seconds));
      return isFree;
    });
    return this.written(transaction);
  }

  async remove(key: string): Promise<void> {
    await Promise.all([this.passing, this.lasting].map((shelf) => this.written(shelf.remove(key))));
  }

  async now(): Promise<number> {
    return Date.now();
  }

  /** Why a write has failed, as on a full disk, lies in a promise of its own. */
  private async written<T>(write: Promise<T>): Promise<T> {
    try {
      return await write;
    } catch (error) {
      const reason: Error = await (error as { commitError?: Promise<never> }).commitError?.catch((reason) => reason);
      this.failure = { message: (reason ?? error).message, at: performance.now() };
      throw reason ?? error;
    }
  }

  private shelf(seconds: number | undefined): Database<Entry, string> {
    return seconds ? this.passing : this.lasting;
  }

  private find(key: string): string | undefined {
    const entry = this.passing.get(key);
    return entry && !isOver(entry) ? entry.text : this.lasting.get(key)?.text;
  }

  private async sweep(): Promise<void> {
    const transaction = this.lasting.transaction(() => {
      for (const { key, value } of this.passing.getRange()) if (isOver(value)) this.passing.remove(key);
    });
    // The next one sweeps the rest.
    await this.written(transaction).catch(() => {});
  }
}

const entryOf = (text: string, seconds?: number): Entry =>
  seconds ? { text, end: Date.now() + seconds * 1000 } : { text };

const isOver = ({ end = Number.POSITIVE_INFINITY }: Entry): boolean => end <= Date.now();
