import { report } from '../../engine/host/report';
import type { Callback, Handler, Owner } from '../Handler';

/**
 * The handlers of one key, in the order they were added. While the key fires, a dropped handler only leaves its place
 * empty, so that the walk over the list stays in step; the empty places go when the outermost fire has ended.
 */
export class EvtListener {
  private handlers: (Handler | null)[] = [];
  private fires = 0;
  private containCanceled = false;

  get isInvoking(): boolean {
    return this.fires > 0;
  }

  isEmpty(): boolean {
    return this.handlers.length === 0;
  }

  add(handler: Handler): void {
    this.handlers.push(handler);
  }

  /** Adds a handler that goes when it runs, and takes with it all others of the same callback. */
  once(handler: Handler): void {
    handler.once = true;
    this.handlers.push(handler);
  }

  removeByHost(owner: Owner): void {
    this.drop((handler) => handler.owner === owner);
  }

  removeByCb(cb: Callback): void {
    this.drop((handler) => handler.cb === cb);
  }

  removeByHostAndCb(owner: Owner, cb: Callback): void {
    this.drop((handler) => handler.owner === owner && handler.cb === cb);
  }

  removeAll(): void {
    this.drop(() => true);
  }

  /** Without a callback, any handler will do. */
  has(cb?: Callback | null, owner?: Owner): boolean {
    const isMeant = (handler: Handler): boolean => !cb || (handler.cb === cb && (!owner || handler.owner === owner));
    return this.handlers.some((handler) => handler && isMeant(handler));
  }

  /** Runs the handlers that are there now; those that one of them adds wait for the next time. */
  fire(args: readonly unknown[]): void {
    const count = this.handlers.length;
    this.fires++;
    for (let i = 0; i < count; i++) this.run(this.handlers[i], args);
    this.endFire();
  }

  /** Runs only the handler that was added last. */
  fireOne(args: readonly unknown[]): void {
    this.fires++;
    this.run(this.handlers.findLast(Boolean), args);
    this.endFire();
  }

  private endFire(): void {
    this.fires--;
    if (this.fires || !this.containCanceled) return;
    this.handlers = this.handlers.filter(Boolean);
    this.containCanceled = false;
  }

  private run(handler: Handler | null | undefined, args: readonly unknown[]): void {
    if (!handler) return;
    if (handler.once && handler.cb) this.removeByCb(handler.cb);
    try {
      handler.exec(...args);
    } catch (error) {
      // The others still have to hear of it.
      report(error);
    }
  }

  private drop(isMeant: (handler: Handler) => boolean): void {
    if (!this.isInvoking) {
      this.handlers = this.handlers.filter((handler) => !handler || !isMeant(handler));
      return;
    }
    this.handlers.forEach((handler, i) => {
      if (!handler || !isMeant(handler)) return;
      this.handlers[i] = null;
      this.containCanceled = true;
    });
  }
}
