import { attempt } from '../../../engine/host/report';
import { EventMgr } from '../../../foundation/events/EventMgr';
import { Evt } from '../../../foundation/events/Evt';
import type { Owner } from '../../../foundation/Handler';
import { TimerMgr } from '../../../foundation/time/TimerMgr';
import { MapMgr } from '../../../offline/map/MapMgr';

export type RewardCallback = (earned: boolean, code?: number) => void;

let requests = 0;

/**
 * One wish for a reward, on its way through videos and shares. It is answered once, whatever the host does; the answer
 * ends its pause, and all handlers and timers that have the request as their owner.
 */
export class RewardRequest {
  holdsPause = false;
  private isOpen = true;
  private readonly answerKey = `reward:${++requests}`;
  private secondsLeft = 0;
  private isPlayerAway = false;

  /** The callback waits on the bus, where a screen that closes takes it off; the request goes on without it. */
  constructor(cb: RewardCallback | null | undefined, owner: Owner, seconds: number) {
    if (cb) EventMgr.inst.on(this.answerKey, cb, owner);
    EventMgr.inst.on(Evt.GAME_HIDE, () => (this.isPlayerAway = true), this);
    EventMgr.inst.on(Evt.GAME_SHOW, () => (this.isPlayerAway = false), this);
    TimerMgr.inst.loop(1, this.countDown, this);
    this.giveUpAfter(seconds);
  }

  /** Only the seconds count in which the game is in front and running. */
  giveUpAfter(seconds: number): void {
    this.secondsLeft = seconds;
  }

  /** Runs a step that asks the host for something. One that throws has failed. */
  attempt(step: () => void): void {
    if (this.isOpen) attempt(step, () => this.answer(false));
  }

  pauseGame(): void {
    this.holdsPause = true;
    MapMgr.inst.isGamePause = true;
  }

  resumeGame(): void {
    if (!this.holdsPause) return;
    this.holdsPause = false;
    MapMgr.inst.isGamePause = false;
  }

  answer(earned: boolean, code?: number): void {
    if (!this.isOpen) return;
    this.isOpen = false;
    TimerMgr.inst.removeByHost(this);
    EventMgr.inst.removeByHost(this);
    this.resumeGame();
    EventMgr.inst.fire(this.answerKey, earned, code);
    EventMgr.inst.removeByEvent(this.answerKey);
  }

  private countDown(): void {
    if (!this.isPlayerAway && --this.secondsLeft <= 0) this.answer(false);
  }
}
