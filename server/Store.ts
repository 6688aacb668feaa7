/** Texts by keys: what outlasts a server, and what several servers share. Some have a time after which they are gone. */
export interface Store {
  get(key: string): Promise<string | undefined>;
  /** Once it resolves, the text outlasts a crash. */
  set(key: string, text: string, seconds?: number): Promise<void>;
  /** Sets it unless there is one. Tells whether it did: of several servers that ask at once, one hears yes. */
  add(key: string, text: string, seconds?: number): Promise<boolean>;
  /** Sets it for good if it is still the old one. Tells whether it did: of several servers that ask at once, one hears yes. */
  replace(key: string, old: string, text: string): Promise<boolean>;
  remove(key: string): Promise<void>;
  /** Milliseconds by the store's clock, which all its servers go by: one of theirs may be wrong. */
  now(): Promise<number>;
  /** Rejects with the reason while it can't be reached or takes no writes. */
  check(): Promise<void>;
  /** For the end of the server, once nobody asks any more. */
  close?(): Promise<void> | void;
}

/** Forgets all at the end, which is right for tests and for the game as it is developed. */
export class MemoryStore implements Store {
  readonly texts = new Map<string, string>();
  /** By the clock, in milliseconds. */
  private readonly ends = new Map<string, number>();

  async get(key: string): Promise<string | undefined> {
    return this.find(key);
  }

  async set(key: string, text: string, seconds = Number.POSITIVE_INFINITY): Promise<void> {
    this.texts.set(key, text);
    this.ends.set(key, Date.now() + seconds * 1000);
  }

  async add(key: string, text: string, seconds?: number): Promise<boolean> {
    const isFree = this.find(key) === undefined;
    if (isFree) this.set(key, text, seconds);
    return isFree;
  }

  async replace(key: string, old: string, text: string): Promise<boolean> {
    const isOld = this.find(key) === old;
    if (isOld) this.set(key, text);
    return isOld;
  }

  async remove(key: string): Promise<void> {
    this.texts.delete(key);
  }

  async now(): Promise<number> {
    return Date.now();
  }

  async check(): Promise<void> {}

  private find(key: string): string | undefined {
    return Date.now() < (this.ends.get(key) ?? Number.POSITIVE_INFINITY) ? this.texts.get(key) : undefined;
  }
}
