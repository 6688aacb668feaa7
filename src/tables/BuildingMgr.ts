import { ItemId } from '../foundation/define/GameDefine';
import { EventMgr } from '../foundation/events/EventMgr';
import { Evt } from '../foundation/events/Evt';
import { Value } from '../foundation/save/DataDefine';
import { DataMgr } from '../foundation/save/DataMgr';
import { Cfg } from '../foundation/tables/Cfg';
import { above } from './above';
import { type BuildingConfig, type BuildingRow, BuildingTable } from './BuildingTable';
import { numbersOf, rowsOf } from './rows';

/** The first number of a `shop_price`. */
const PAID_IN_COINS = 1;

/** What can be built in the game that is about to run, and the player's vouchers for free buildings. */
export class BuildingMgr extends BuildingTable {
  static readonly inst = new BuildingMgr();

  /** Runs again for every game, once its mode and its map are chosen. */
  init(): void {
    const { isNet, realityCore: match } = above.LogicMgr;
    this.read(isNet && match ? match.tables.buildings : (rowsOf(offlineTable()) as BuildingRow[]));
    if (DataMgr.inst.getValue(Value.PROP)) return;
    const gifts = this.rows.filter((row) => row.initial_num);
    const vouchers = Object.fromEntries(gifts.map((row) => [row.id, row.initial_num]));
    DataMgr.inst.payOnce('first vouchers', () => DataMgr.inst.setValue(Value.PROP, vouchers));
  }

  getIdData(id: number): BuildingConfig | null {
    return this.getBuildingByID(id) ?? null;
  }

  /** How many vouchers the player holds for this building. */
  getPropNum(id: number): number {
    return DataMgr.inst.getValue(Value.PROP)?.[id] ?? 0;
  }

  /** A building of the shop can't be had without a voucher, which a video brings. */
  lacksVoucher({ id, shop_type }: BuildingConfig): boolean {
    return shop_type !== 0 && this.getPropNum(id) <= 0;
  }

  /** The coins that a voucher costs in the shop; 0 when it takes a video instead. */
  getVoucherPrice(id: number): number {
    const [kind, amount = 0] = numbersOf(this.getBuildingByID(id)?.shop_price ?? '');
    return kind === PAID_IN_COINS ? amount : 0;
  }

  /** False with too few coins, and for a voucher that coins don't buy. */
  buyVoucher(id: number): boolean {
    const price = this.getVoucherPrice(id);
    if (!price || above.ItemMgr.getItemById(ItemId.COIN) < price) return false;
    above.ItemMgr.addItemById(ItemId.COIN, -price);
    this.setPropNum(id);
    return true;
  }

  /** One voucher more, or one less. */
  setPropNum(id: number, add = true): void {
    const count = Math.max(0, this.getPropNum(id) + (add ? 1 : -1));
    DataMgr.inst.setValue(Value.PROP, { ...DataMgr.inst.getValue(Value.PROP), [id]: count });
    EventMgr.inst.fire(Evt.UPDATE_PROP);
  }
}

function offlineTable(): string {
  const map = above.MapMgr;
  return map.isSingleMode && map.isSingleBossMode() ? Cfg.BuildingSingleBoss : map.traits.buildings;
}

Object.assign(globalThis, { BuildingMgr });
