import { EventMgr } from '../../foundation/events/EventMgr';
import { Singleton } from '../../foundation/Singleton';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import { FULL_AD_OVER } from '../../platform/native/plat';

/** Counts the seconds since the last full-screen ad, for whoever decides when the next one comes. */
export abstract class FullAdClock extends Singleton {
  protected _fullTime = 0;
  /** The time counts from the end of an ad, not only from its beginning. */
  protected readonly heedsEnds: boolean = true;

  init(): void {
    TimerMgr.inst.removeByHost(this);
    TimerMgr.inst.addUpdater(this.age, this);
    EventMgr.inst.removeByHost(this);
    if (this.heedsEnds) EventMgr.inst.on(FULL_AD_OVER, this.setFullTime, this);
  }

  setFullTime(): void {
    this._fullTime = 0;
  }

  /** An ad begins the time anew at any moment: in whole seconds, the first would be over too early. */
  protected age(dt: number): void {
    this._fullTime += dt;
  }
}
