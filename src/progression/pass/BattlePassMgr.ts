import { BattlePassType } from '../../foundation/define/Const';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { BattlePassKey, Value } from '../../foundation/save/DataDefine';
import { DataMgr } from '../../foundation/save/DataMgr';
import { Cfg } from '../../foundation/tables/Cfg';
import { ConfigMgr, type RowOf } from '../../foundation/tables/ConfigMgr';
import { Claim, DailyTasks } from '../DailyTasks';

export type PassTaskConfig = RowOf<'battlepass_task'>;
export type PassGiftConfig = RowOf<'battlepass_gift'>;

/** Each level may have a gift for a tap and one for a video. Each of the two tracks is taken in its own order. */
const NORMAL = { drop: 'drop_normal', taken: BattlePassKey.getGiftNormalIds } as const;
const SPECIAL = { drop: 'drop_special', taken: BattlePassKey.getGiftSpecialIds } as const;
type Track = typeof NORMAL | typeof SPECIAL;

const LEVEL_EXP = 100;

/** The pass: daily tasks that pay experience as soon as they are complete, and a road of gifts that is walked once. */
export class BattlePassMgr extends DailyTasks<BattlePassType> {
  declare static readonly inst: BattlePassMgr;
  protected readonly entry = Value.BATTLE_PASS;
  private tasks: readonly PassTaskConfig[] = [];
  private gifts: readonly PassGiftConfig[] = [];

  /** Must run before the check for a new day: yesterday's login is still listed as paid then, so today's pays once. */
  init(): void {
    this.tasks = ConfigMgr.inst.getCfg(Cfg.BattlePassTask) ?? [];
    this.gifts = ConfigMgr.inst.getCfg(Cfg.BattlePassGift) ?? [];
    this.countLogin();
  }

  /** Who left a task undone on the last day may catch up with a video. */
  resetDailyData(): void {
    this.setBtnAddExp(this.selGetTaskIdAll().length < this.tasks.length ? 1 : 0);
    this.clearTasks();
    this.countLogin();
  }

  getTaskCfgById(id: number): PassTaskConfig | undefined {
    return this.tasks.find((task) => task.id === id);
  }
  getShowTaskId(): number[] {
    return this.tasks.map((task) => task.id);
  }

  addTaskValue(kind: BattlePassType, value = 1, absolute = false): void {
    this.count(kind, value, absolute);
    for (const task of this.tasks) {
      if (task.type === kind && this.getTaskValue(kind) >= task.pram) this.getTaskReward(task.id);
    }
  }

  getPro(id: number): [progress: number, target: number] {
    const task = this.getTaskCfgById(id);
    return task ? [Math.min(this.getTaskValue(task.type), task.pram), task.pram] : [0, 1];
  }

  /** Pays a task once a day. */
  getTaskReward(id: number): Claim {
    if (this.hasTaskIsGet(id)) return Claim.TAKEN_BEFORE;
    this.markPaid(id);
    const task = this.getTaskCfgById(id);
    if (task) DataMgr.inst.payOnceToday(`pass ${id}`, () => this.addExp(this.getVIP() ? task.score_vip : task.score));
    return Claim.DONE;
  }

  getExp(): number {
    return DataMgr.inst.getValue(Value.BATTLE_PASS, BattlePassKey.exp) ?? 0;
  }
  setExp(exp: number): void {
    DataMgr.inst.setValue(Value.BATTLE_PASS, BattlePassKey.exp, exp);
    this.tellDot();
  }
  addExp(value: number): void {
    // Without the table there is no last level, and its 0 must not take the player's experience away.
    if (!this.gifts.length) return;
    // Two devices may have more together than the last level asks for. If each took that away, the level would be lost.
    if (this.getExp() <= this.getScoreMax()) this.setExp(Math.min(this.getExp() + value, this.getScoreMax()));
    EventMgr.inst.fire(Evt.REFRESH_BATTLE_PASS_LIST);
  }
  getScoreMax(): number {
    return this.gifts.at(-1)?.score_lv ?? 0;
  }
  isMax(): boolean {
    return this.getExp() >= this.getScoreMax();
  }

  getVIP(): boolean {
    return DataMgr.inst.getValue(Value.BATTLE_PASS, BattlePassKey.vip) === 1;
  }
  setVIP(owned: boolean): void {
    DataMgr.inst.setValue(Value.BATTLE_PASS, BattlePassKey.vip, owned ? 1 : 0);
  }

  /** 1 while today's extra experience for a video is on offer. */
  getBtnAddExp(): number {
    return DataMgr.inst.getValue(Value.BATTLE_PASS, BattlePassKey.btnAddExp) ?? 0;
  }
  setBtnAddExp(value: number): void {
    DataMgr.inst.setValue(Value.BATTLE_PASS, BattlePassKey.btnAddExp, value);
  }
  addBtnAddExp(value: number): void {
    this.setBtnAddExp(Math.min(Math.max(this.getBtnAddExp() + value, 0), 1));
  }

  /** What the video of that offer pays, once. */
  takeExtraLevel(): void {
    if (!this.getBtnAddExp()) return;
    DataMgr.inst.payOnceToday('pass video', () => this.addExp(LEVEL_EXP));
    this.addBtnAddExp(-1);
  }

  getGiftCfgById(id: number): PassGiftConfig | undefined {
    return this.gifts.find((gift) => gift.id === id);
  }
  getGiftIdxById(id: number): number | undefined {
    const index = this.gifts.findIndex((gift) => gift.id === id);
    return index < 0 ? undefined : index;
  }
  isReached(id: number): boolean {
    return (this.getGiftCfgById(id)?.score_lv ?? Infinity) <= this.getExp();
  }
  getBattlePassGiftIds(): number[] {
    return this.gifts.map((gift) => gift.id);
  }

  selGiftNormalIdAll(): readonly number[] {
    return takenOf(NORMAL);
  }
  setGiftNormalIdAll(ids: readonly number[]): void {
    setTaken(NORMAL, ids);
  }
  selGiftSpecialIdAll(): readonly number[] {
    return takenOf(SPECIAL);
  }
  setGiftSpecialIdAll(ids: readonly number[]): void {
    setTaken(SPECIAL, ids);
  }
  hasGiftIsGetNormal(id: number): boolean {
    return takenOf(NORMAL).includes(id);
  }
  hasGiftIsGetSpecial(id: number): boolean {
    return takenOf(SPECIAL).includes(id);
  }

  /** These two only note the gift as taken. The caller asks first whether it is its turn, and pays the drop. */
  getGiftRewardNormal(id: number): Claim {
    return this.take(NORMAL, id);
  }
  getGiftRewardSpecial(id: number): Claim {
    return this.take(SPECIAL, id);
  }

  /** The first level that still holds a gift, reached or not. */
  getOffGetId(): number | undefined {
    return this.firstLeft(NORMAL, SPECIAL)?.id;
  }
  getOffNormalGetId(): number | undefined {
    return this.firstLeft(NORMAL)?.id;
  }
  getOffSpecialGetId(): number | undefined {
    return this.firstLeft(SPECIAL)?.id;
  }

  /** Whether a level that was reached still holds a gift. */
  hasDot(): boolean {
    const gift = this.firstLeft(NORMAL, SPECIAL);
    return gift !== undefined && this.isReached(gift.id);
  }

  private countLogin(): void {
    this.addTaskValue(BattlePassType.LOGIN, 1, true);
  }

  private take(track: Track, id: number): Claim {
    if (takenOf(track).includes(id)) return Claim.TAKEN_BEFORE;
    setTaken(track, [...takenOf(track), id]);
    this.tellDot();
    return Claim.DONE;
  }

  private firstLeft(...tracks: Track[]): PassGiftConfig | undefined {
    return this.gifts.find((gift) => tracks.some((track) => gift[track.drop] && !takenOf(track).includes(gift.id)));
  }

  private tellDot(): void {
    EventMgr.inst.fire(Evt.BATTLE_PASS_REDDOT_VIS, this.hasDot());
  }
}

function takenOf(track: Track): readonly number[] {
  return DataMgr.inst.getValue(Value.BATTLE_PASS, track.taken) ?? [];
}

function setTaken(track: Track, ids: readonly number[]): void {
  DataMgr.inst.setValue(Value.BATTLE_PASS, track.taken, [...ids]);
}

// For the console.
Object.assign(globalThis, { BattlePassMgr });
