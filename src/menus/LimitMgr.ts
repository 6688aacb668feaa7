import { LIMIT_DEFAULT_COUNT } from '../foundation/define/Const';
import { EventMgr } from '../foundation/events/EventMgr';
import { Evt } from '../foundation/events/Evt';
import { Singleton } from '../foundation/Singleton';
import { LimitKey, Value } from '../foundation/save/DataDefine';
import { DataMgr } from '../foundation/save/DataMgr';
import { MapMgr } from '../offline/map/MapMgr';

/** How many games a day have endless coins. The menus and the matching screen each have an allowance of their own. */
export class LimitMgr extends Singleton {
  declare static readonly inst: LimitMgr;

  init(): void {
    if (this.getVideoAddMaxCount() <= 0) this.setStartTime(Date.now());
  }

  resetDaily(): void {
    const fresh = { videoAddMaxCount: 0, startTime: Date.now(), useCount: 0, maxCount: LIMIT_DEFAULT_COUNT };
    DataMgr.inst.setValue(Value.LIMIT, fresh);
  }

  /** How many the menus still offer today. */
  limitNum(): number {
    return Math.max(0, LIMIT_DEFAULT_COUNT - this.getVideoAddMaxCount());
  }

  /** How many were taken in a menu today. */
  getVideoAddMaxCount(): number {
    return DataMgr.inst.getValue(Value.LIMIT, LimitKey.videoAddMaxCount) || 0;
  }
  setVideoAddMaxCount(count: number): void {
    DataMgr.inst.setValue(Value.LIMIT, LimitKey.videoAddMaxCount, count);
  }
  /** Each of them also raises the matching screen's allowance. */
  addVideoAddMaxCount(count = 1): void {
    this.setVideoAddMaxCount(this.getVideoAddMaxCount() + count);
    this.addMaxCount(count);
    EventMgr.inst.fire(Evt.UPDATE_LIMIT_NUM);
  }

  /** A video was watched. The game is kept until it is played: many a player closes the choice of maps again. */
  buyGame(): void {
    this.addVideoAddMaxCount();
    DataMgr.inst.setValue(Value.ENDLESS_GAMES, this.boughtGames + 1);
  }

  /** For the single game that is about to be chosen. */
  offerBoughtGame(): void {
    if (this.boughtGames) MapMgr.inst.setSingleModeInfinite(true);
  }

  /** A game has begun. */
  useBoughtGame(): void {
    if (this.boughtGames && MapMgr.inst.hasEndlessCoins) {
      DataMgr.inst.setValue(Value.ENDLESS_GAMES, this.boughtGames - 1);
    }
  }

  /** The matching screen's allowance. */
  getMaxCount(): number {
    return DataMgr.inst.getValue(Value.LIMIT, LimitKey.maxCount) || LIMIT_DEFAULT_COUNT;
  }
  setMaxCount(count: number): void {
    DataMgr.inst.setValue(Value.LIMIT, LimitKey.maxCount, count);
  }
  addMaxCount(count = 1): void {
    this.setMaxCount(this.getMaxCount() + count);
  }

  /** How much of that is used. */
  getUseCount(): number {
    return DataMgr.inst.getValue(Value.LIMIT, LimitKey.useCount) || 0;
  }
  setUseCount(count: number): void {
    DataMgr.inst.setValue(Value.LIMIT, LimitKey.useCount, count);
  }
  addUseCount(count = 1): void {
    this.setUseCount(this.getUseCount() + count);
  }

  /** When today's allowance began, in milliseconds. */
  setStartTime(time: number): void {
    DataMgr.inst.setValue(Value.LIMIT, LimitKey.startTime, time);
  }

  private get boughtGames(): number {
    return DataMgr.inst.getValue(Value.ENDLESS_GAMES) ?? 0;
  }
}

Object.assign(globalThis, { LimitMgr });
