import { Redis } from 'ioredis';
import type { Store } from './Store';

/** Keeps the texts in Valkey or Redis, which the servers of many machines can share. */
export class SharedStore implements Store {
  private readonly redis: Redis;

  constructor(url: string) {
    // Who asks while it is away hears so soon, and his game asks again.
    this.redis = new Redis(url, { maxRetriesPerRequest: 1, enableAutoPipelining: true });
    this.redis.on('error', ({ message }) => console.error(`${url}: ${message}`));
  }

  async get(key: string): Promise<string | undefined> {
    return (await this.redis.get(key)) ?? undefined;
  }

  async set(key: string, text: string, seconds?: number): Promise<void> {
    await (seconds ? this.redis.set(key, text, 'EX', seconds) : this.redis.set(key, text));
  }

  async add(key: string, text: string, seconds?: number): Promise<boolean> {
    const answer = seconds ? this.redis.set(key, text, 'EX', seconds, 'NX') : this.redis.set(key, text, 'NX');
    return (await answer) === 'OK';
  }

  async remove(key: string): Promise<void> {
    await this.redis.del(key);
  }

  count(key: string): Promise<number> {
    return this.redis.incr(key);
  }
}
