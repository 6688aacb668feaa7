export interface Buff {
  /** What is left, in the unit of time of the store's owner. */
  activeTime: number;
  params: readonly number[];
}

export interface BuffHooks<Id> {
  /** With the time that was asked for, also when the buff was running already. */
  added?(id: Id, time: number): void;
  /** Its time has run out, and it is gone. A buff that is removed ends without a word. */
  ended?(id: Id): void;
}

const NO_PARAMS: readonly number[] = [];

/** What holds for a while. Time has no unit here: the offline game counts seconds, the lockstep one its own. */
export class BuffStore<Id extends number> {
  /** By id, so that buffs which run out together end in the same order everywhere. */
  private readonly buffs: (Buff | undefined)[] = [];

  constructor(private readonly hooks: BuffHooks<Id> = {}) {}

  /** A buff that is running keeps the longer time and takes the new parameters. */
  add(id: Id, time: number, params = NO_PARAMS): void {
    this.buffs[id] = { activeTime: Math.max(time, this.timeLeft(id)), params };
    this.hooks.added?.(id, time);
  }

  remove(id: Id): void {
    if (this.has(id)) this.buffs[id] = undefined;
  }

  has(id: Id): boolean {
    return this.buffs[id] !== undefined;
  }

  get(id: Id): Readonly<Buff> | undefined {
    return this.buffs[id];
  }

  params(id: Id): readonly number[] {
    return this.buffs[id]?.params ?? NO_PARAMS;
  }

  timeLeft(id: Id): number {
    return this.buffs[id]?.activeTime ?? 0;
  }

  clear(): void {
    this.buffs.length = 0;
  }

  step(time: number): void {
    for (let id = 0; id < this.buffs.length; id++) {
      const buff = this.buffs[id];
      if (!buff) continue;
      buff.activeTime -= time;
      if (buff.activeTime > 0) continue;
      this.buffs[id] = undefined;
      this.hooks.ended?.(id as Id);
    }
  }
}

/** Whatever buffs can hold for. */
export abstract class Buffed<Id extends number> {
  protected abstract readonly buffs: BuffStore<Id>;

  removeBuff(id: Id): void {
    this.buffs.remove(id);
  }

  isBuffActive(id: Id): boolean {
    return this.buffs.has(id);
  }

  getBuffParams(id: Id): readonly number[] {
    return this.buffs.params(id);
  }
}
