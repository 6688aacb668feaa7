import { report } from '../host/report';

// biome-ignore lint/suspicious/noExplicitAny: a listener's arguments are those of the event it was added for.
export type Listener = (...args: any[]) => void;

interface Entry {
  readonly cb: Listener;
  readonly target: unknown;
}

/** A node's listeners by event. Lists are replaced, never changed, so one may add and drop listeners while an event runs. */
export class Listeners {
  private readonly lists = new Map<string, readonly Entry[]>();

  /** A listener is there once for each target, however often it is added. */
  add(type: string, cb: Listener, target?: unknown): void {
    const list = this.lists.get(type) ?? [];
    if (!list.some((e) => e.cb === cb && e.target === target)) this.lists.set(type, [...list, { cb, target }]);
  }

  /** Drops those that match everything given. */
  drop(type: string, cb?: Listener, target?: unknown): void {
    const stays = (e: Entry): boolean =>
      (cb !== undefined && e.cb !== cb) || (target !== undefined && e.target !== target);
    const rest = (this.lists.get(type) ?? []).filter(stays);
    if (rest.length) this.lists.set(type, rest);
    else this.lists.delete(type);
  }

  has(type: string): boolean {
    return this.lists.has(type);
  }

  emit(type: string, args: readonly unknown[]): void {
    for (const { cb, target } of this.lists.get(type) ?? []) {
      try {
        cb.apply(target, args as unknown[]);
      } catch (error) {
        report(error);
      }
    }
  }
}
