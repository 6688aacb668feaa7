import { EventMgr } from '../events/EventMgr';
import { Evt } from '../events/Evt';
import { TimerMgr } from './TimerMgr';

/** Ends the wait for a host that may never answer. Only the seconds count in which the game is in front and running. */
export class Deadline {
  private isPlayerAway = false;

  /** `secondsLeft` may be set anew at any time. */
  constructor(
    public secondsLeft: number,
    private readonly passed: () => void,
  ) {
    EventMgr.inst.on(Evt.GAME_HIDE, () => (this.isPlayerAway = true), this);
    EventMgr.inst.on(Evt.GAME_SHOW, () => (this.isPlayerAway = false), this);
    TimerMgr.inst.loop(1, this.countDown, this);
  }

  cancel(): void {
    TimerMgr.inst.removeByHost(this);
    EventMgr.inst.removeByHost(this);
  }

  private countDown(): void {
    if (this.isPlayerAway || --this.secondsLeft > 0) return;
    this.cancel();
    this.passed();
  }
}
