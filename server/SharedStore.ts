import { Redis } from 'ioredis';
import type { Store } from './Store';

const LONGEST_ANSWER_MS = 2000;
/** A line on which nothing comes any more is dead, though it may look open for a quarter of an hour. */
const LONGEST_SILENCE_MS = 5000;
const LONGEST_PAUSE_MS = 1000;
const CHECK_SECONDS = 60;

/** The store does it at one go. */
const REPLACE = `
  if redis.call('GET', KEYS[1]) ~= ARGV[1] then return 0 end
  redis.call('SET', KEYS[1], ARGV[2])
  return 1`;

/** Keeps the texts in Valkey or Redis, which the servers of many machines can share. */
export class SharedStore implements Store {
  /** Why it can't be reached, which says more than the requests that fail. */
  private trouble: string | undefined;
  private readonly redis: Redis;

  constructor(url: string) {
    this.redis = new Redis(url, {
      // Who asks while it is away hears so soon, and his game asks again.
      maxRetriesPerRequest: 1,
      connectTimeout: LONGEST_ANSWER_MS,
      commandTimeout: LONGEST_ANSWER_MS,
      socketTimeout: LONGEST_SILENCE_MS,
      // Another one leads now: its name has moved there, this line has not.
      reconnectOnError: ({ message }) => message.startsWith('READONLY'),
      retryStrategy: (times) => Math.min(times * 100, LONGEST_PAUSE_MS),
    });
    this.redis.on('error', ({ message }) => {
      this.trouble = message;
    });
    this.redis.on('ready', () => {
      this.trouble = undefined;
    });
  }

  async get(key: string): Promise<string | undefined> {
    return (await this.redis.get(key)) ?? undefined;
  }

  async set(key: string, text: string, seconds?: number): Promise<void> {
    await (seconds ? this.redis.set(key, text, 'PX', seconds * 1000) : this.redis.set(key, text));
  }

  async add(key: string, text: string, seconds?: number): Promise<boolean> {
    const answer = seconds ? this.redis.set(key, text, 'PX', seconds * 1000, 'NX') : this.redis.set(key, text, 'NX');
    return (await answer) === 'OK';
  }

  async replace(key: string, old: string, text: string): Promise<boolean> {
    return (await this.redis.eval(REPLACE, 1, key, old, text)) === 1;
  }

  async remove(key: string): Promise<void> {
    await this.redis.del(key);
  }

  async now(): Promise<number> {
    const [seconds, microseconds] = await this.redis.time();
    return Number(seconds) * 1000 + Math.floor(Number(microseconds) / 1000);
  }

  async check(): Promise<void> {
    await this.set('check', '', CHECK_SECONDS).catch((error: Error) => {
      throw new Error(this.trouble ?? error.message);
    });
  }

  close(): void {
    this.redis.disconnect();
  }
}
