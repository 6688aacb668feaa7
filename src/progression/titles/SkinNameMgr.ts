import { SKIN_NAME_TYPE } from '../../foundation/define/Const';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { SkinNameKey, Value } from '../../foundation/save/DataDefine';
import { DataMgr } from '../../foundation/save/DataMgr';
import { Cfg } from '../../foundation/tables/Cfg';
import type { RowOf } from '../../foundation/tables/ConfigMgr';
import { Unlocks } from '../Unlocks';

export type PeakednessConfig = Readonly<RowOf<'peakedness'>>;

export const NO_TITLE = 0;

/** Titles: plates over the player's name in online matches, earned by reaching waves at the two top difficulties. */
export class SkinNameMgr extends Unlocks<PeakednessConfig> {
  declare static readonly inst: SkinNameMgr;
  protected readonly table = Cfg.peakedness;
  protected readonly entry = Value.SKIN_NAME;

  getIds(page: SKIN_NAME_TYPE): number[] {
    return this.onPage(page).map((title) => title.id);
  }

  getIdAll(): number[] {
    return this.rows.map((title) => title.id);
  }

  /** How many titles the longest page has. */
  getIdMax(): number {
    return Math.max(0, ...this.rows.map((title) => this.onPage(title.page).length));
  }

  override addCanUnlockById(id: number): void {
    super.addCanUnlockById(id);
    this.tellDot();
  }

  override addUnlockById(id: number): void {
    super.addUnlockById(id);
    this.tellDot();
  }

  /** The title that is worn. */
  getUseSkin(): number {
    return DataMgr.inst.getValue(Value.SKIN_NAME, SkinNameKey.useSkin) ?? NO_TITLE;
  }

  useSkin(id: number): void {
    DataMgr.inst.setValue(Value.SKIN_NAME, SkinNameKey.useSkin, id);
  }

  /** 1 when the hint on how to earn the title was bought. */
  getClick(id: number): number {
    return DataMgr.inst.getValue(Value.SKIN_NAME, SkinNameKey.click, id) ?? 0;
  }

  setClick(id: number, value: number): void {
    DataMgr.inst.setValue(Value.SKIN_NAME, SkinNameKey.click, id, value);
  }

  /** The best wave reached in hell. */
  getPasslv(): number {
    return DataMgr.inst.getValue(Value.SKIN_NAME, SkinNameKey.passlv) ?? 0;
  }

  setPasslv(wave: number): void {
    DataMgr.inst.setValue(Value.SKIN_NAME, SkinNameKey.passlv, wave);
  }

  /** Whether a title waits to be claimed, on this page or on any. An older record may name one that no shelf has. */
  hasDot(page?: SKIN_NAME_TYPE): boolean {
    const ids = page === undefined ? this.getIdAll() : this.getIds(page);
    return ids.some((id) => this.canUnlockById(id) && !this.hasUnlockById(id));
  }

  /** A nightmare match has ended at this wave. */
  updateLevel(wave: number): void {
    this.earn(SKIN_NAME_TYPE.E_MENG, wave);
  }

  /** A hell match has ended at this wave. */
  updatePasslvDiyu(wave: number): void {
    if (wave > this.getPasslv()) this.setPasslv(wave);
    this.earn(SKIN_NAME_TYPE.DI_YU, wave);
  }

  private onPage(page: SKIN_NAME_TYPE): PeakednessConfig[] {
    return this.rows.filter((title) => title.page === page);
  }

  private earn(page: SKIN_NAME_TYPE, wave: number): void {
    for (const title of this.onPage(page)) {
      if (title.require <= wave && !this.canUnlockById(title.id)) this.addCanUnlockById(title.id);
    }
  }

  private tellDot(): void {
    EventMgr.inst.fire(Evt.SKIN_NAME_REDDOT_VIS, this.hasDot());
  }
}

// For the console.
Object.assign(globalThis, { SkinNameMgr });
