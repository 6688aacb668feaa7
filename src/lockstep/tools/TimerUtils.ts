export interface LogicTimer {
  /** Units until it is due. */
  time: number;
  readonly interval: number;
  readonly loop: boolean;
  readonly callback: () => void;
  readonly host: object | undefined;
  isStopped: boolean;
}

export type FrameUpdate = Pick<LogicTimer, 'callback' | 'host'>;

/** Timers that run on the match's time. Those that fall due together run newest first. */
export class TimerUtils {
  /** A stopped one stays until the end of the next pass, so that a pass can go by index. */
  private timers: LogicTimer[] = [];
  private frameUpdates: readonly FrameUpdate[] = [];
  private hasStopped = false;

  delay(time: number, callback: () => void, host?: object): LogicTimer {
    return this.add(time, false, callback, host);
  }

  /** What it is late by counts towards its next round. */
  loop(time: number, callback: () => void, host?: object): LogicTimer {
    return this.add(time, true, callback, host);
  }

  stop(timer: LogicTimer): void {
    timer.isStopped = this.hasStopped = true;
  }

  frameUpdate(callback: () => void, host?: object): FrameUpdate {
    const entry = { callback, host };
    this.frameUpdates = [...this.frameUpdates, entry];
    return entry;
  }

  stopFrameUpdate(entry: FrameUpdate): void {
    this.frameUpdates = this.frameUpdates.filter((other) => other !== entry);
  }

  clear(): void {
    for (const timer of this.timers) timer.isStopped = true;
    this.timers = [];
    this.frameUpdates = [];
  }

  update(dt: number): void {
    const { timers } = this;
    const newest = timers.length - 1;
    for (const { callback, host } of this.frameUpdates) callback.call(host);
    for (let i = newest; i >= 0; i--) {
      const timer = timers[i] as LogicTimer;
      timer.time -= dt;
      if (timer.time > 0 || timer.isStopped) continue;
      timer.callback.call(timer.host);
      if (timer.loop) timer.time += timer.interval;
      else this.stop(timer);
    }
    if (this.hasStopped) this.timers = this.timers.filter((timer) => !timer.isStopped);
    this.hasStopped = false;
  }

  private add(time: number, loop: boolean, callback: () => void, host: object | undefined): LogicTimer {
    const timer = { time, interval: time, loop, callback, host, isStopped: false };
    this.timers.push(timer);
    return timer;
  }
}
