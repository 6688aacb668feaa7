import { ItemId } from '../foundation/define/GameDefine';
import { PetKey, Value } from '../foundation/save/DataDefine';
import { DataMgr } from '../foundation/save/DataMgr';
import type { OwnedPet } from '../foundation/save/GameDataRecord';
import { Cfg } from '../foundation/tables/Cfg';
import type { RowOf } from '../foundation/tables/ConfigMgr';
import { above } from './above';
import { rowsOf } from './rows';
import { TableMgr } from './TableMgr';

export type PetConfig = Readonly<RowOf<typeof Cfg.Pet>>;
export type PetEggConfig = Readonly<RowOf<typeof Cfg.PetEgg>>;

const pairKey = (one: number, other: number): string => `${Math.min(one, other)}_${Math.max(one, other)}`;

/** The pets that there are, those that the player owns, and the one that comes along. */
export class PetMgr extends TableMgr<PetConfig> {
  declare static readonly inst: PetMgr;
  protected readonly table = Cfg.Pet;
  private eggs = new Map<string, PetEggConfig>();

  override init(): void {
    super.init();
    this.eggs = new Map(rowsOf(Cfg.PetEgg).map((row) => [pairKey(row.pet_one, row.pet_two), row]));
  }

  /** What two pets make when they sit side by side. */
  getEggCfg(one: number, other: number): PetEggConfig | undefined {
    return this.eggs.get(pairKey(one, other));
  }

  getShowList(): number[] {
    return this.rows.map(({ id }) => id);
  }

  getUnlock(): OwnedPet[] {
    return DataMgr.inst.getValue(Value.PET, PetKey.unlock) ?? [];
  }

  setUnlock(owned: OwnedPet[]): void {
    DataMgr.inst.setValue(Value.PET, PetKey.unlock, owned);
  }

  hasUnlockById(id: number): boolean {
    return this.getPetInfo(id) !== undefined;
  }

  addUnlockById(id: number): void {
    if (!this.hasUnlockById(id)) this.setUnlock([...this.getUnlock(), { id, lv: 1 }]);
  }

  getPetInfo(id: number): OwnedPet | undefined {
    return this.getUnlock().find((pet) => pet.id === id);
  }

  /** Whoever calls this has taken the price, and has looked whether there is a higher level. */
  levelUp(id: number): void {
    this.setUnlock(this.getUnlock().map((pet) => (pet.id === id ? { id, lv: pet.lv + 1 } : pet)));
  }

  /** Raises an owned pet by a level for pet coins. False at its top, or with too few of them. */
  buyLevel(id: number): boolean {
    if (!this.canRise(id)) return false;
    const price = this.getCfgById(id)?.lv_spend ?? 0;
    DataMgr.inst.payOnce(`pet ${id} ${this.getPetInfo(id)?.lv}`, () => {
      above.ItemMgr.addItemById(ItemId.PET_COIN, -price);
    });
    this.levelUp(id);
    return true;
  }

  /** 0 for none. */
  getUseSkin(): number {
    return DataMgr.inst.getValue(Value.PET, PetKey.useSkin) ?? 0;
  }

  useSkin(id: number): void {
    DataMgr.inst.setValue(Value.PET, PetKey.useSkin, id);
  }

  /** The pet that the player takes into a game. */
  getNetPet(): { petid: number; petlv: number } {
    const pet = this.getPetInfo(this.getUseSkin());
    return { petid: pet?.id ?? 0, petlv: pet?.lv ?? 1 };
  }

  /** Whether the player could raise one of his pets now. */
  hasDot(): boolean {
    return this.getUnlock().some(({ id }) => this.canRise(id));
  }

  canRise(id: number): boolean {
    const row = this.getCfgById(id);
    const pet = this.getPetInfo(id);
    if (!row || !pet) return false;
    return pet.lv < row.lv_max && row.lv_spend <= above.ItemMgr.getItemById(ItemId.PET_COIN);
  }
}

Object.assign(globalThis, { PetMgr });
