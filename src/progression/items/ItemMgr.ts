import { ItemId } from '../../foundation/define/GameDefine';
import type { GrantedItem } from '../../foundation/define/ViewParams';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { CurrencyKey, ItemKey, Value } from '../../foundation/save/DataDefine';
import { DataMgr } from '../../foundation/save/DataMgr';
import { Cfg } from '../../foundation/tables/Cfg';
import { ConfigMgr, type RowOf } from '../../foundation/tables/ConfigMgr';
import { randArrayByWeight, randInt } from '../../foundation/utils/picks';
import { TableMgr } from '../../tables/TableMgr';

/** The `type` of the items that are vehicles. */
export const VEHICLE = 2;

export type ItemConfig = Readonly<RowOf<'item'>>;
export type DropConfig = Readonly<RowOf<'drop'>>;

/** What came out of a drop. */
export type RolledDrop = readonly [id: number, count: number];

const CERTAIN = 10_000;
const SLOTS = [1, 2, 3, 4] as const;

/** The coins, pet coins and vehicles that the player holds, and the drops that bring more of them. */
export class ItemMgr extends TableMgr<ItemConfig> {
  declare static readonly inst: ItemMgr;
  protected readonly table = Cfg.ITEM;
  private drops = new Map<number, DropConfig>();

  override init(): void {
    super.init();
    this.drops = new Map(ConfigMgr.inst.getCfg(Cfg.DROP)?.map((drop) => [drop.id, drop]));
  }

  hasCfgById(id: number): boolean {
    return this.getCfgById(id) !== undefined;
  }

  getIdsByType(type: number): number[] {
    return this.rows.filter((item) => item.type === type).map((item) => item.id);
  }

  getIconById(id: number): string {
    const item = this.getCfgById(id);
    return item ? `itemIcon/${item.res}` : '';
  }

  /** How many the player holds. */
  getItemById(id: number): number {
    if (id === ItemId.COIN) return DataMgr.inst.getValue(Value.CURRENCY, CurrencyKey.coin) ?? 0;
    return DataMgr.inst.getValue(Value.ITEM, ItemKey.data, id) ?? 0;
  }

  setItemById(id: number, count: number): void {
    if (id !== ItemId.COIN) return DataMgr.inst.setValue(Value.ITEM, ItemKey.data, id, count);
    DataMgr.inst.setValue(Value.CURRENCY, CurrencyKey.coin, count);
    EventMgr.inst.fire(Evt.UPDATE_USER_INFO);
  }

  /** An amount below zero is taken away, even if it isn't there: ask `hasItem` first. */
  addItemById(id: number, amount: number): void {
    this.setItemById(id, this.getItemById(id) + amount);
  }

  hasItem(id: number, amount: number): boolean {
    return amount <= this.getItemById(id);
  }

  getDropCfgById(id: number): DropConfig | undefined {
    return this.drops.get(id);
  }

  /** Rolls a drop once: whether anything comes, then which slot, then how many. The player gets nothing yet. */
  getDropInfoById(id: number): RolledDrop | undefined {
    const drop = this.getDropCfgById(id);
    if (!drop || randInt(0, CERTAIN) > drop.probability) return undefined;
    const used = SLOTS.map((slot) => ({ slot, weight: drop[`weight${slot}`] })).filter(({ weight }) => weight > 0);
    const slot = randArrayByWeight(used).result?.slot;
    return slot && [drop[`item_id${slot}`], randInt(drop[`min_num${slot}`], drop[`max_num${slot}`])];
  }

  /** Rolls each drop once and adds up what is alike, the lowest item id first. */
  getDropInfoByIds(ids: readonly number[]): RolledDrop[] {
    const totals = new Map<number, number>();
    for (const id of ids) {
      const rolled = this.getDropInfoById(id);
      if (!rolled) continue;
      const [item, count] = rolled;
      if (this.hasCfgById(item)) totals.set(item, (totals.get(item) ?? 0) + count);
    }
    return [...totals].sort(([a], [b]) => a - b);
  }

  /** Gives the player what was rolled. */
  getDropRewardList(rolled: readonly RolledDrop[]): GrantedItem[] {
    return rolled.map(([id, count]) => {
      this.addItemById(id, count);
      return { item: [id, this.getCfgById(id)?.type], value: count };
    });
  }
}

// For the console.
Object.assign(globalThis, { ItemMgr });
