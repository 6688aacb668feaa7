import { once } from 'node:events';
import { mkdirSync } from 'node:fs';
import { join } from 'node:path';
import { Worker } from 'node:worker_threads';
import { DatabaseSync, type DatabaseSyncInstance, type StatementSyncInstance } from '@photostructure/sqlite';
import type { Store } from './Store';

/** One of the writer's statements, and its values. */
type Write = readonly [name: string, ...values: (string | number | null)[]];

interface WaitingWrite {
  readonly write: Write;
  readonly resolve: (changes: number) => void;
  readonly reject: (reason: Error) => void;
}

const SWEEP_MS = 60_000;
/** On a full disk, some small writes still find a place. */
const TROUBLE_MS = 60_000;
/** How long a server waits for others that write. */
const PATIENCE_MS = 5000;

const FORMAT = `
  PRAGMA journal_mode = WAL;
  CREATE TABLE IF NOT EXISTS texts (key TEXT PRIMARY KEY, text TEXT NOT NULL, end INTEGER);
  CREATE INDEX IF NOT EXISTS ends ON texts (end) WHERE end IS NOT NULL;`;

/**
 * Keeps the texts in a folder, which all servers of one machine can share. The package has the calls of `node:sqlite`, which
 * can take its place once nobody runs an older Node than 24.
 */
export class FolderStore implements Store {
  /** For reading, which waits for nobody. If nothing held it here, it would be closed. */
  private readonly file: DatabaseSyncInstance;
  private readonly find: StatementSyncInstance;
  private readonly writer: Worker;
  /** What is asked while the writer is busy, it writes at once afterwards. */
  private waiting: WaitingWrite[] = [];
  private isWriting = false;
  private failure = { message: '', at: Number.NEGATIVE_INFINITY };

  constructor(folder: string) {
    mkdirSync(folder, { recursive: true });
    const path = join(folder, 'players.db');
    const timeout = PATIENCE_MS;
    this.file = new DatabaseSync(path, { timeout });
    this.file.exec(FORMAT);
    this.find = this.file.prepare('SELECT text FROM texts WHERE key = ? AND (end IS NULL OR end > ?)');
    this.writer = new Worker(new URL('folderWriter.mjs', import.meta.url), { workerData: { path, timeout } });
    this.writer.unref();
    setInterval(() => this.sweep(), SWEEP_MS).unref();
  }

  get trouble(): string | undefined {
    return performance.now() - this.failure.at < TROUBLE_MS ? this.failure.message : undefined;
  }

  async get(key: string): Promise<string | undefined> {
    return (this.find.get(key, Date.now()) as { text: string } | undefined)?.text;
  }

  async set(key: string, text: string, seconds?: number): Promise<void> {
    await this.write('set', key, text, endAfter(seconds));
  }

  async add(key: string, text: string, seconds?: number): Promise<boolean> {
    return (await this.write('add', key, text, endAfter(seconds), Date.now())) > 0;
  }

  async remove(key: string): Promise<void> {
    await this.write('remove', key);
  }

  async now(): Promise<number> {
    return Date.now();
  }

  /** A process that ends while its writer is busy seems to have crashed. */
  async close(): Promise<void> {
    await this.sweep();
    this.writer.ref();
    this.writer.postMessage([]);
    // On a full disk it fails to tidy up, and all is still there.
    await once(this.writer, 'exit').catch(() => {});
  }

  private async sweep(): Promise<void> {
    // The next one sweeps the rest.
    await this.write('sweep', Date.now()).catch(() => {});
  }

  /** Resolves to the number of texts that it has changed. */
  private write(...write: Write): Promise<number> {
    return new Promise((resolve, reject) => {
      this.waiting.push({ write, resolve, reject });
      if (!this.isWriting) this.writeAll();
    });
  }

  private async writeAll(): Promise<void> {
    this.isWriting = true;
    this.writer.ref();
    while (this.waiting.length) {
      const writes = this.waiting;
      this.waiting = [];
      this.writer.postMessage(writes.map(({ write }) => write));
      const [answers] = (await once(this.writer, 'message')) as [(number | string)[]];
      for (const [n, answer] of answers.entries()) this.settle(writes[n] as WaitingWrite, answer);
    }
    this.writer.unref();
    this.isWriting = false;
  }

  private settle({ resolve, reject }: WaitingWrite, answer: number | string): void {
    if (typeof answer === 'number') return resolve(answer);
    this.failure = { message: answer, at: performance.now() };
    reject(new Error(answer));
  }
}

const endAfter = (seconds?: number): number | null => (seconds ? Date.now() + seconds * 1000 : null);
