import { Component } from '../engine/tree/Component';
import { Node } from '../engine/tree/Node';

// biome-ignore lint/suspicious/noExplicitAny: what a callback gets is typed where it is registered.
export type Callback = (...args: any[]) => void;

/** Who a callback runs on; it rests with its owner's life. */
export type Owner = object | null | undefined;

/** A node or a component lives until it is destroyed, any other owner for ever. */
export function isAlive(owner: Owner): boolean {
  return owner instanceof Node || owner instanceof Component ? owner.isValid : true;
}

/** A callback that runs only while its owner is alive, with some arguments given in advance. */
export class Handler<Args extends unknown[] = unknown[]> {
  /** Whether the event bus drops it when it runs. */
  once = false;
  private bound: readonly unknown[] = [];

  private constructor(
    public cb: Callback | null,
    public owner: Owner,
  ) {}

  static create<Bound extends unknown[], Args extends unknown[]>(
    cb: (...args: [...Bound, ...Args]) => void,
    owner?: Owner,
    ...bound: Bound
  ): Handler<Args> {
    const handler = new Handler<Args>(cb as Callback, owner);
    handler.bound = bound;
    return handler;
  }

  isValid(): boolean {
    return this.cb !== null && isAlive(this.owner);
  }

  exec(...args: Args): { success: boolean; reason: number } {
    if (!this.isValid()) return { success: false, reason: 0 };
    this.cb?.call(this.owner, ...this.bound, ...args);
    return { success: true, reason: 0 };
  }
}
