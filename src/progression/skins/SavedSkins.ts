import { SKIN_TYPE } from '../../foundation/define/Const';
import { type SkinId, type SkinIndex, SkinUnlockType } from '../../foundation/define/GameDefine';
import { Singleton } from '../../foundation/Singleton';
import { SkinKey, UseSkinKey, Value, VipSkinKey } from '../../foundation/save/DataDefine';
import { DataMgr } from '../../foundation/save/DataMgr';
import { FreeADMgr } from '../tickets/FreeADMgr';
import { indexOf, type SkinConfig, unlockNumber } from './SkinConfig';

/** Where the record keeps the owned skins and the worn one of each type. */
const SAVED = {
  [SKIN_TYPE.ROLE]: { owned: Value.SKINS, worn: UseSkinKey.role },
  [SKIN_TYPE.GHOST]: { owned: Value.BOSS_SKINS, worn: UseSkinKey.ghost },
  [SKIN_TYPE.MAP]: { owned: Value.MAP_SKINS, worn: UseSkinKey.map },
} as const;

/** Everybody owns the first skin of each type. */
export const DEFAULT_INDEX = 0;

/** The part of `SkinMgr` that lives in the save record: what the player owns, wears, has found and has tried. */
export abstract class SavedSkins extends Singleton {
  /** The owned indexes, in the order they were had. Skins made of pieces aren't listed: their level tells. */
  getSkinData(type: SKIN_TYPE): readonly SkinIndex[] {
    if (!SAVED[type]) return [];
    return DataMgr.inst.getValue(SAVED[type].owned) ?? [DEFAULT_INDEX];
  }

  /** Despite its name it takes an index. */
  addSkinById(type: SKIN_TYPE, index: SkinIndex): void {
    const owned = this.getSkinData(type);
    if (SAVED[type] && !owned.includes(index)) DataMgr.inst.setValue(SAVED[type].owned, [...owned, index]);
  }

  /** The index that is worn. */
  getUseSkin(type: SKIN_TYPE): SkinIndex {
    if (!SAVED[type]) return DEFAULT_INDEX;
    return DataMgr.inst.getValue(Value.USE_SKIN, SAVED[type].worn) ?? DEFAULT_INDEX;
  }

  useSkin(type: SKIN_TYPE, index: SkinIndex): void {
    if (SAVED[type]) DataMgr.inst.setValue(Value.USE_SKIN, SAVED[type].worn, index);
  }

  /** A hidden skin that was found isn't owned yet, but it can be had. */
  hasUnlockFindById(id: SkinId): boolean {
    return this.finds.includes(id);
  }

  addUnlockFindById(id: SkinId): void {
    if (!this.hasUnlockFindById(id)) DataMgr.inst.setValue(Value.SKIN, SkinKey.unlockFind, [...this.finds, id]);
  }

  /** How many trials of the skin were accepted. */
  getVipSkinCount(id: SkinId): number {
    const saved = DataMgr.inst.getValue(Value.VIP_SKINS, id);
    return (typeof saved === 'object' ? saved?.[VipSkinKey.videoNum] : saved) ?? 0;
  }

  setVipSkinCount(id: SkinId, count = 1): void {
    DataMgr.inst.setValue(Value.VIP_SKINS, id, count);
  }

  /** Counts trials. With the last one that it asks for, the skin is the player's. */
  addVipSkinVideoNum(type: SKIN_TYPE, skin: SkinConfig, amount = 1): void {
    this.setVipSkinCount(skin.id, this.getVipSkinCount(skin.id) + amount);
    this.ownWhenTried(type, skin);
  }

  protected ownWhenTried(type: SKIN_TYPE, skin: SkinConfig): void {
    const needed = unlockNumber(skin, SkinUnlockType.VIP);
    if (needed && this.getVipSkinCount(skin.id) >= needed) this.addSkinById(type, indexOf(skin));
  }

  getVipSkinVideoNumStatus(skin?: SkinConfig): [count: number, needed: number] {
    const needed = skin?.vip ? unlockNumber(skin, SkinUnlockType.VIP) : 0;
    return skin && needed ? [this.getVipSkinCount(skin.id), needed] : [0, 1];
  }

  getPieceCount(pieceId: number): number {
    return DataMgr.inst.getValue(Value.SKIN_PIECE, pieceId) ?? 0;
  }

  addPieces(pieceId: number, count: number): void {
    DataMgr.inst.setValue(Value.SKIN_PIECE, pieceId, this.getPieceCount(pieceId) + count);
  }

  /** The pieces that the skin's next level takes; 0 at its top, and for skins that aren't made of pieces. */
  getPiecePrice(skin: SkinConfig): number {
    return this.pricesLeft(skin)[0] ?? 0;
  }

  /** Whether the player lacks pieces to bring the skin to its top. */
  lacksPieces(skin: SkinConfig): boolean {
    const needed = this.pricesLeft(skin).reduce((sum, price) => sum + price, 0);
    return needed > this.getPieceCount(unlockNumber(skin, SkinUnlockType.PIECE));
  }

  /** One level, if the player has its pieces, however many more he has. */
  raiseForPieces(skin: SkinConfig): boolean {
    const pieceId = unlockNumber(skin, SkinUnlockType.PIECE);
    const price = this.getPiecePrice(skin);
    if (!price || this.getPieceCount(pieceId) < price) return false;
    DataMgr.inst.payOnce(`skin ${skin.id} ${this.levelOf(skin)}`, () => this.addPieces(pieceId, -price));
    DataMgr.inst.setValue(Value.SKIN_LEVEL, skin.id, this.levelOf(skin) + 1);
    return true;
  }

  /** Makes a ticket skin the player's, if he has the tickets. It isn't put on. */
  buyForTickets(skin: SkinConfig): boolean {
    const price = unlockNumber(skin, SkinUnlockType.FREE_AD);
    if (!price || this.isListed(skin) || !FreeADMgr.inst.hasCount(price)) return false;
    this.addSkinById(skin.type, indexOf(skin));
    DataMgr.inst.payOnce(`skin ${skin.id}`, () => FreeADMgr.inst.addFreeAdCount(-price));
    return true;
  }

  protected isListed(skin: SkinConfig): boolean {
    return this.getSkinData(skin.type).includes(indexOf(skin));
  }

  protected levelOf(skin: SkinConfig): number {
    return DataMgr.inst.getValue(Value.SKIN_LEVEL, skin.id) ?? 0;
  }

  /** In pieces, from the next level to the last. */
  private pricesLeft(skin: SkinConfig): number[] {
    const levels = skin.skin_consume.split(';').slice(this.levelOf(skin));
    return levels.map((price) => Number(price.split('_')[1] ?? 0));
  }

  private get finds(): readonly SkinId[] {
    return DataMgr.inst.getValue(Value.SKIN, SkinKey.unlockFind) ?? [];
  }
}
