/** Texts by keys: what outlasts a server, and what several servers share. Some have a time after which they are gone. */
export interface Store {
  get(key: string): Promise<string | undefined>;
  /** Once it resolves, the text outlasts a crash. */
  set(key: string, text: string, seconds?: number): Promise<void>;
  /** Sets it unless there is one. Tells whether it did: of several servers that ask at once, one hears yes. */
  add(key: string, text: string, seconds?: number): Promise<boolean>;
  remove(key: string): Promise<void>;
  /** Gives 1, then 2 and so on: never the same number twice, however many servers ask. */
  count(key: string): Promise<number>;
}

/** Knows no time and forgets all at the end, which is right for tests and for the game as it is developed. */
export class MemoryStore implements Store {
  readonly texts = new Map<string, string>();

  async get(key: string): Promise<string | undefined> {
    return this.texts.get(key);
  }

  async set(key: string, text: string): Promise<void> {
    this.texts.set(key, text);
  }

  async add(key: string, text: string): Promise<boolean> {
    if (this.texts.has(key)) return false;
    this.texts.set(key, text);
    return true;
  }

  async remove(key: string): Promise<void> {
    this.texts.delete(key);
  }

  async count(key: string): Promise<number> {
    const count = Number(this.texts.get(key) ?? 0) + 1;
    this.texts.set(key, String(count));
    return count;
  }
}
