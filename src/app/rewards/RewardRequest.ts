import { attempt } from '../../engine/host/report';
import { EventMgr } from '../../foundation/events/EventMgr';
import type { Owner } from '../../foundation/Handler';
import { Deadline } from '../../foundation/time/Deadline';
import { MapMgr } from '../../offline/map/MapMgr';

export type RewardCallback = (earned: boolean, code?: number) => void;

let requests = 0;

/**
 * One wish for a reward, on its way through videos and shares. It is answered once, whatever the host does; the answer
 * ends its pause, and all handlers that have the request as their owner.
 */
export class RewardRequest {
  holdsPause = false;
  private isOpen = true;
  private readonly answerKey = `reward:${++requests}`;
  private readonly deadline: Deadline;

  /** The callback waits on the bus, where a screen that closes takes it off; the request goes on without it. */
  constructor(cb: RewardCallback | null | undefined, owner: Owner, seconds: number) {
    if (cb) EventMgr.inst.on(this.answerKey, cb, owner);
    this.deadline = new Deadline(seconds, () => this.answer(false));
  }

  giveUpAfter(seconds: number): void {
    this.deadline.secondsLeft = seconds;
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
    this.deadline.cancel();
    EventMgr.inst.removeByHost(this);
    this.resumeGame();
    EventMgr.inst.fire(this.answerKey, earned, code);
    EventMgr.inst.removeByEvent(this.answerKey);
  }
}
