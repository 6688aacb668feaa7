/*
 * Keeps each running timer's callback under its handle, so that timers can be ended by their
 * callback or all together.
 */
import { surroundings } from './surroundings';

const MS = 1000;

/** Timers, in seconds. */
export class Schedule {
  private readonly timers = new Map<ReturnType<typeof setInterval>, () => void>();
  private readonly around = surroundings();

  once(seconds: number, callback: () => void): void {
    const timer = setTimeout(() => {
      // Forgotten before the callback runs, so the callback may safely ask for itself again.
      this.timers.delete(timer);
      callback();
    }, seconds * MS);
    this.timers.set(timer, callback);
  }

  /** Rests while the player is away. */
  loop(seconds: number, callback: () => void): void {
    // A tick that comes while the player is away is dropped, not made up for later.
    this.timers.set(
      setInterval(() => this.around.isHidden() || callback(), seconds * MS),
      callback,
    );
  }

  /**
   * Compares by identity: an equal but newly written function ends nothing.
   */
  stop(callback: () => void): void {
    this.clear((each) => each === callback);
  }

  end(): void {
    this.clear(() => true);
  }

  private clear(isMeant: (callback: () => void) => boolean): void {
    for (const [timer, callback] of this.timers) {
      if (!isMeant(callback)) continue;
      // It ends timers of either kind.
      clearInterval(timer);
      this.timers.delete(timer);
    }
  }
}
