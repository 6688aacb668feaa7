import { once } from 'node:events';
import { existsSync, mkdirSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { Worker } from 'node:worker_threads';
import { DatabaseSync, type DatabaseSyncInstance, type StatementSyncInstance } from '@photostructure/sqlite';
import type { Store } from './Store';

/** One of the writer's statements, and its values. */
type Write = readonly [name: string, ...values: (string | number | null)[]];
/** How many texts it has changed, or why it has failed. */
type Answer = number | string;

interface WaitingWrite {
  readonly write: Write;
  readonly resolve: (changes: number) => void;
  readonly reject: (reason: Error) => void;
}

const SWEEP_MS = 60_000;
const CHECK_SECONDS = 60;
/** How long a server waits for others that write. */
const PATIENCE_MS = 5000;

// Bytes, since the package cuts a text at a NUL character.
const FORMAT = `
  PRAGMA journal_mode = WAL;
  CREATE TABLE IF NOT EXISTS texts (key BLOB PRIMARY KEY, text BLOB NOT NULL, end INTEGER);
  CREATE INDEX IF NOT EXISTS ends ON texts (end) WHERE end IS NOT NULL;`;

/**
 * Keeps the texts in a folder, which all servers of one machine can share. The package has the calls of `node:sqlite`, which
 * can take its place once nobody runs an older Node than 24.
 */
export class FolderStore implements Store {
  private readonly path: string;
  /** For reading, which waits for nobody. If nothing held it here, it would be closed. */
  private readonly file: DatabaseSyncInstance;
  private readonly find: StatementSyncInstance;
  /** Tells whether the path still leads to that file. */
  private readonly inode: number;
  private readonly sweeper = setInterval(() => this.sweep(), SWEEP_MS).unref();
  private writer?: Worker;
  /** What is asked while the writer is busy, it writes at once afterwards. */
  private waiting: WaitingWrite[] = [];
  private writing?: Promise<void>;
  private closing?: Promise<void>;
  /** Of the longest write that has failed since the last check. */
  private failedLetters = 0;

  constructor(folder: string) {
    mkdirSync(folder, { recursive: true });
    this.path = join(folder, 'players.db');
    const older = join(folder, 'data.mdb');
    if (existsSync(older) && !existsSync(this.path))
      throw new Error(`${older} keeps the players of an older version, which this one can't read`);
    this.file = new DatabaseSync(this.path, { timeout: PATIENCE_MS });
    this.file.exec(FORMAT);
    this.inode = statSync(this.path).ino;
    this.find = this.file.prepare('SELECT text FROM texts WHERE key = ? AND (end IS NULL OR end > ?)');
  }

  async get(key: string): Promise<string | undefined> {
    const row = this.find.get(Buffer.from(key), Date.now()) as { text: Uint8Array } | undefined;
    return row && Buffer.from(row.text).toString();
  }

  async set(key: string, text: string, seconds?: number): Promise<void> {
    await this.write('set', key, text, endAfter(seconds));
  }

  async add(key: string, text: string, seconds?: number): Promise<boolean> {
    return (await this.write('add', key, text, endAfter(seconds), Date.now())) > 0;
  }

  async replace(key: string, old: string, text: string): Promise<boolean> {
    return (await this.write('replace', text, key, old)) > 0;
  }

  async remove(key: string): Promise<void> {
    await this.write('remove', key);
  }

  async now(): Promise<number> {
    return Date.now();
  }

  /** On a full disk, small ones may still find a place: so it writes as much as has failed. */
  async check(): Promise<void> {
    const letters = this.failedLetters;
    this.failedLetters = 0;
    await this.set('check', 'x'.repeat(letters), CHECK_SECONDS);
  }

  /** What waits is still written. A process that ends while its writer is busy seems to have crashed. */
  close(): Promise<void> {
    this.closing ??= this.end();
    return this.closing;
  }

  private async end(): Promise<void> {
    clearInterval(this.sweeper);
    await this.writing;
    if (!this.writer) return;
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
    if (this.closing) return Promise.reject(new Error('the store is closed'));
    return new Promise((resolve, reject) => {
      this.waiting.push({ write, resolve, reject });
      this.writing ??= this.writeAll();
    });
  }

  private async writeAll(): Promise<void> {
    while (this.waiting.length) {
      const writes = this.waiting;
      this.waiting = [];
      const answers = await this.ask(writes.map(({ write }) => write)).catch(({ message }: Error) =>
        writes.map(() => message),
      );
      for (const [n, answer] of answers.entries()) this.settle(writes[n] as WaitingWrite, answer);
    }
    this.writing = undefined;
  }

  private async ask(writes: readonly Write[]): Promise<Answer[]> {
    this.writer ??= this.startWriter();
    this.writer.ref();
    this.writer.postMessage(writes);
    const [answers] = await once(this.writer, 'message');
    this.writer?.unref();
    return answers;
  }

  /** One that has died is replaced by the next write. */
  private startWriter(): Worker {
    const workerData = { path: this.path, inode: this.inode, timeout: PATIENCE_MS };
    const writer = new Worker(new URL('folderWriter.mjs', import.meta.url), { workerData });
    writer.on('error', () => {
      if (this.writer === writer) this.writer = undefined;
    });
    return writer;
  }

  private settle({ write, resolve, reject }: WaitingWrite, answer: Answer): void {
    if (typeof answer === 'number') return resolve(answer);
    this.failedLetters = Math.max(this.failedLetters, write.join('').length);
    reject(new Error(answer));
  }
}

const endAfter = (seconds?: number): number | null => (seconds ? Date.now() + seconds * 1000 : null);
