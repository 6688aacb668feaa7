import { Def } from '../../foundation/define/Const';
import {
  DANCE_FREEZING_TIME,
  DANCE_GHOST_TIME,
  DANCE_OPEN_INTERVAL,
  DANCE_TIME,
} from '../../foundation/define/GameDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import type { MapMgr } from './MapMgr';

/** The clock of the dance mode. Every two minutes everybody dances; the sleepers are let go before the ghosts. */
export class Dance {
  private dancing = false;
  private sinceLastDance = 0;
  private danced = 0;
  private areRolesReleased = false;
  private extraFreeze = 0;

  constructor(private readonly map: MapMgr) {}

  /** Whoever hears `DANCE_OPEN` and has brought everybody to the floor sets this. */
  get isDancing(): boolean {
    return this.dancing;
  }
  set isDancing(isDancing: boolean) {
    if (this.map.traits.hasDances) this.dancing = isDancing;
  }

  /** Seconds until the next dance. */
  getDanceDownTime(): number {
    return DANCE_OPEN_INTERVAL - this.sinceLastDance;
  }

  /** Whole seconds until the sleepers may go; invalid when they aren't dancing. */
  getDanceEndDownTime(): number {
    return this.dancing && !this.areRolesReleased ? Math.floor(DANCE_TIME - this.danced) : Def.INVALID;
  }

  isRoleDanceEnd(): boolean {
    return this.areRolesReleased;
  }

  getDanceFreezingTime(): number {
    return this.extraFreeze;
  }

  /** The ghosts stay so much longer in this dance. */
  setDanceFreeZingTime(seconds = DANCE_FREEZING_TIME): void {
    this.extraFreeze = seconds;
  }

  startDanceNow(): void {
    this.sinceLastDance = DANCE_OPEN_INTERVAL;
  }

  clearDanceTime(): void {
    this.sinceLastDance = 0;
  }

  advanceClock(dt: number): void {
    this.sinceLastDance += dt;
  }

  updateDance(dt: number): void {
    if (!this.dancing) {
      if (this.getDanceDownTime() <= 0) EventMgr.inst.fire(Evt.DANCE_OPEN);
      return;
    }
    this.danced += dt;
    if (!this.areRolesReleased && this.danced >= DANCE_TIME) {
      this.areRolesReleased = true;
      EventMgr.inst.fire(Evt.ROLE_DANCE_END);
    }
    if (this.danced < DANCE_GHOST_TIME + this.extraFreeze) return;
    this.extraFreeze = 0;
    this.clearDanceTime();
    this.dancing = false;
    this.areRolesReleased = false;
    this.danced = 0;
    EventMgr.inst.fire(Evt.GHOST_DANCE_END);
  }
}
