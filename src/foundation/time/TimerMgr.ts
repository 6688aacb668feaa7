import { report } from '../../engine/host/report';
import { type Callback, isAlive, type Owner } from '../Handler';
import { Singleton } from '../Singleton';

interface TimerEntry {
  readonly interval: number;
  /** How many times it fires; 0 is for ever. */
  readonly repeat: number;
  /** Seconds that the first firing waits in addition. */
  readonly delay: number;
  /** Called in every pass, with the frame's time. */
  readonly isUpdater: boolean;
  readonly cb: Callback;
  readonly owner: Owner;
  elapsed: number;
  times: number;
}

/**
 * All timed callbacks, in seconds of frame time: they stand still while no frames run. A pass either lets a timer's
 * time go on or fires it, and what is left over is lost, so a long frame is never caught up with.
 */
export class TimerMgr extends Singleton {
  declare static readonly inst: TimerMgr;
  /** In the order of their keys, which is the order they were made in. */
  private timers = new Map<number, TimerEntry>();
  /** Made since the last pass began; they join at the end of a pass. */
  private pendingList = new Map<number, TimerEntry>();
  private readonly heldOwners = new Set<Owner>();
  private key = 0;

  /** Drops all timers. Keys start anew, so an old one may soon mean another timer. */
  init(): void {
    this.timers.clear();
    this.pendingList.clear();
    this.key = 0;
  }

  clear(): void {
    this.init();
  }

  /** All of these give a key for `remove`. */
  add(interval: number, repeat: number, delay: number, isUpdater: boolean, cb: Callback, owner?: Owner): number {
    this.key++;
    this.pendingList.set(this.key, { interval, repeat, delay, isUpdater, cb, owner, elapsed: 0, times: 0 });
    return this.key;
  }

  loop(interval: number, cb: () => void, owner?: Owner): number {
    return this.add(interval, 0, 0, false, cb, owner);
  }

  delayLoop(interval: number, delay: number, cb: () => void, owner?: Owner): number {
    return this.add(interval, 0, delay, false, cb, owner);
  }

  loopTimes(interval: number, times: number, cb: () => void, owner?: Owner): number {
    return this.add(interval, times, 0, false, cb, owner);
  }

  once(delay: number, cb: () => void, owner?: Owner): number {
    return this.add(0, 1, delay, false, cb, owner);
  }

  addUpdater(cb: (dt: number) => void, owner?: Owner): number {
    return this.add(0, 0, 0, true, cb, owner);
  }

  remove(key: number | null | undefined): void {
    if (!key) return;
    this.timers.delete(key);
    this.pendingList.delete(key);
  }

  removeByHost(owner: Owner): void {
    this.removeWhere((timer) => timer.owner === owner);
  }

  /** All timers of this owner stand still, also those that it makes meanwhile. */
  holdByHost(owner: Owner, isHeld: boolean): void {
    if (isHeld) this.heldOwners.add(owner);
    else this.heldOwners.delete(owner);
  }

  removeByCb(cb: Callback): void {
    this.removeWhere((timer) => timer.cb === cb);
  }

  /** One pass, with the seconds of the frame. */
  update(dt: number): void {
    for (const [key, timer] of this.timers) {
      try {
        this.step(key, timer, dt);
      } catch (error) {
        report(error);
      }
    }
    for (const [key, timer] of this.pendingList) this.timers.set(key, timer);
    this.pendingList.clear();
  }

  private step(key: number, timer: TimerEntry, dt: number): void {
    const { interval, repeat, delay, cb, owner } = timer;
    const isOver = !timer.isUpdater && repeat !== 0 && timer.times >= repeat;
    if (isOver || !isAlive(owner)) {
      this.timers.delete(key);
    } else if (this.heldOwners.has(owner)) {
      return;
    } else if (timer.isUpdater) {
      cb.call(owner, dt);
    } else if (timer.elapsed >= delay + interval) {
      timer.times++;
      timer.elapsed = delay;
      cb.call(owner);
    } else {
      timer.elapsed += dt;
    }
  }

  private removeWhere(isMeant: (timer: TimerEntry) => boolean): void {
    for (const timers of [this.timers, this.pendingList]) {
      for (const [key, timer] of timers) if (isMeant(timer)) timers.delete(key);
    }
  }
}
