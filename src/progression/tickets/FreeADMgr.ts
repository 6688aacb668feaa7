import { App } from '../../foundation/channels/App';
import { getLimitConfig } from '../../foundation/channels/remoteSwitches';
import type { FreeAdTaskType } from '../../foundation/define/Const';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { FreeAdKey, Value } from '../../foundation/save/DataDefine';
import { DataMgr, RECORD_REPLACED } from '../../foundation/save/DataMgr';
import { Cfg } from '../../foundation/tables/Cfg';
import { ConfigMgr, type RowOf } from '../../foundation/tables/ConfigMgr';
import { Claim, DailyTasks } from '../DailyTasks';

export type FreeAdConfig = RowOf<'free_advertising'>;

/** Unless the operator sets another number. */
const VIDEO_TICKETS_A_DAY = 999;

/** Tickets that spare the player an ad, and the daily tasks that earn them. The player claims each task by hand. */
export class FreeADMgr extends DailyTasks<FreeAdTaskType> {
  declare static readonly inst: FreeADMgr;
  protected readonly entry = Value.FREE_AD;
  private tasks: readonly FreeAdConfig[] = [];
  private shownIds: readonly number[] = [];

  init(): void {
    this.tasks = ConfigMgr.inst.getCfg(App.SHARE_OPEN ? Cfg.freeAd : Cfg.freeAdNoShare) ?? [];
    EventMgr.inst.removeByHost(this);
    EventMgr.inst.on(RECORD_REPLACED, this.enter, this);
    this.enter();
  }

  /** Sorts the list anew: what can be claimed, then what is still to do, then what was claimed. */
  enter(): void {
    const shown = this.tasks.filter((task) => task.appear);
    this.shownIds = [
      ...shown.filter((task) => this.isClaimable(task)),
      ...shown.filter((task) => !this.isClaimable(task) && !this.hasTaskIsGet(task.id)),
      ...shown.filter((task) => this.hasTaskIsGet(task.id)),
    ].map((task) => task.id);
  }

  getShowId(): readonly number[] {
    return this.shownIds;
  }

  getCfgById(id: number): FreeAdConfig | undefined {
    return this.tasks.find((task) => task.id === id);
  }

  getFreeAdCount(): number {
    return DataMgr.inst.getValue(Value.FREE_AD, FreeAdKey.freeAd) ?? 0;
  }

  setFreeAdCount(count: number): void {
    DataMgr.inst.setValue(Value.FREE_AD, FreeAdKey.freeAd, count);
    EventMgr.inst.fire(Evt.REFRESH_FREE_AD);
  }

  /** An amount below zero is taken away, even if it isn't there: ask `hasCount` first. */
  addFreeAdCount(amount = 1): void {
    this.setFreeAdCount(this.getFreeAdCount() + amount);
  }

  hasCount(count = 1): boolean {
    return this.getFreeAdCount() >= count;
  }

  addTaskValue(kind: FreeAdTaskType, value = 1, absolute = false): void {
    const before = this.getTaskValue(kind);
    this.count(kind, value, absolute);
    const now = this.getTaskValue(kind);
    // The minutes of play alone are saved only now and then.
    if (this.tasks.some(({ type, pram }) => type === kind && before < pram && now >= pram)) DataMgr.inst.markSave();
    this.tellDot();
  }

  /** The counter may have passed the target. */
  getPro(id: number): [counter: number, target: number] {
    const task = this.getCfgById(id);
    return task ? [this.getTaskValue(task.type), task.pram] : [0, 1];
  }

  /** Pays a task once a day. Whether it is complete is for the caller to ask. */
  getTaskReward(id: number): Claim {
    if (this.hasTaskIsGet(id)) return Claim.TAKEN_BEFORE;
    this.markPaid(id);
    DataMgr.inst.payOnceToday(`tickets ${id}`, () => this.addFreeAdCount(this.getCfgById(id)?.gift ?? 0));
    this.enter();
    this.tellDot();
    return Claim.DONE;
  }

  /** The tickets that videos have brought today. */
  getAdDailyCount(): number {
    return DataMgr.inst.getValue(Value.FREE_AD, FreeAdKey.adDailyCount) ?? 0;
  }

  setAdDailyCount(count: number): void {
    DataMgr.inst.setValue(Value.FREE_AD, FreeAdKey.adDailyCount, count);
  }

  addAdDailyCount(amount = 1): void {
    this.setAdDailyCount(this.getAdDailyCount() + amount);
  }

  /** What a video pays. */
  addVideoTicket(): void {
    this.addFreeAdCount();
    this.addAdDailyCount();
  }

  isDailyMax(): boolean {
    return this.getAdDailyCount() >= (Number(getLimitConfig().adastrict) || VIDEO_TICKETS_A_DAY);
  }

  haveReddot(): boolean {
    return this.tasks.some((task) => task.appear && this.isClaimable(task));
  }

  resetDaily(): void {
    this.clearTasks();
    this.setAdDailyCount(0);
    this.enter();
  }

  isClaimable(task: FreeAdConfig): boolean {
    return !this.hasTaskIsGet(task.id) && this.getTaskValue(task.type) >= task.pram;
  }

  private tellDot(): void {
    EventMgr.inst.fire(Evt.FREE_AD_REDDOT_VIS, this.haveReddot());
  }
}
