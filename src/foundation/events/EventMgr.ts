import { type Callback, Handler, type Owner } from '../Handler';
import { Singleton } from '../Singleton';
import { LogUtils } from '../utils/LogUtils';
import type { Evt } from './Evt';
import type { EvtArgs } from './EvtArgs';
import { EvtListener } from './EvtListener';
import type { GameEvent } from './GameEvent';
import type { GameEventArgs } from './GameEventArgs';

type Args = EvtArgs & GameEventArgs;

/** What each event carries. Those that aren't listed carry nothing. */
export type Events = { [Key in Evt | GameEvent]: Key extends keyof Args ? Args[Key] : [] };

/** An event, or a text of one's own. */
export type EventKey = keyof Events | string;

type Listening<Key extends keyof Events> = (...args: Events[Key]) => void;

/**
 * The one way in which the parts of the program hear of each other. Handlers run at once and in the order they were
 * added. A handler whose owner is gone is passed over until somebody removes it.
 */
export class EventMgr extends Singleton {
  declare static readonly inst: EventMgr;
  private eventMap = new Map<number | string, EvtListener>();

  /** Forgets all handlers. */
  init(): void {
    this.eventMap = new Map();
  }

  clear(): void {
    this.init();
  }

  on<Key extends keyof Events>(key: Key, cb: Listening<Key>, owner?: Owner): void;
  on(key: string, cb: Callback, owner?: Owner): void;
  on(key: EventKey, cb: Callback, owner?: Owner): void {
    this.listener(key).add(Handler.create(cb, owner));
  }

  once<Key extends keyof Events>(key: Key, cb: Listening<Key>, owner?: Owner): void;
  once(key: string, cb: Callback, owner?: Owner): void;
  once(key: EventKey, cb: Callback, owner?: Owner): void {
    this.listener(key).once(Handler.create(cb, owner));
  }

  fire<Key extends keyof Events>(key: Key, ...args: Events[Key]): void;
  fire(key: string, ...args: unknown[]): void;
  fire(key: EventKey, ...args: unknown[]): void {
    this.eventMap.get(plain(key))?.fire(args);
  }

  /** Only the handler that was added last hears of it. */
  fireOne<Key extends keyof Events>(key: Key, ...args: Events[Key]): void;
  fireOne(key: string, ...args: unknown[]): void;
  fireOne(key: EventKey, ...args: unknown[]): void {
    this.eventMap.get(plain(key))?.fireOne(args);
  }

  has(key: EventKey, cb?: Callback | null, owner?: Owner): boolean {
    return this.eventMap.get(plain(key))?.has(cb, owner) ?? false;
  }

  /** Without an owner, the callback is removed for all owners. */
  remove(key: EventKey, cb: Callback, owner?: Owner): void {
    const listener = this.eventMap.get(plain(key));
    if (owner) listener?.removeByHostAndCb(owner, cb);
    else listener?.removeByCb(cb);
  }

  removeByHost(owner: Owner): void {
    for (const listener of this.eventMap.values()) listener.removeByHost(owner);
  }

  removeByEvent(key: EventKey): void {
    const listener = this.eventMap.get(plain(key));
    listener?.removeAll();
    // Some keys are made for one answer and never come again.
    if (listener?.isEmpty()) this.eventMap.delete(plain(key));
  }

  print(): void {
    LogUtils.log('[EventMgr]', this.eventMap);
  }

  private listener(key: EventKey): EvtListener {
    const listener = this.eventMap.get(plain(key)) ?? new EvtListener();
    this.eventMap.set(plain(key), listener);
    return listener;
  }
}

/** 5 and "5" are the same key. */
function plain(key: EventKey): number | string {
  return typeof key === 'string' && String(Number(key)) === key ? Number(key) : key;
}
