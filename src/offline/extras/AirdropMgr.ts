/*
 * Decides when a crate falls during a game and draws what it holds. The table's rows and their
 * time spans are read by init; until then no crate falls and every lookup comes back empty. After
 * start, update counts down and announces a drop with an event that carries no row. The row for a
 * moment is found by game time, and its id leads to the reward.
 */
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { Value } from '../../foundation/save/DataDefine';
import { DataMgr } from '../../foundation/save/DataMgr';
import { Cfg } from '../../foundation/tables/Cfg';
import type { RowOf } from '../../foundation/tables/ConfigMgr';
import { isHitPer10000, randArrayByWeight, randInt } from '../../foundation/utils/picks';
import { numbersOf, pairsOf, rowsOf } from '../../tables/rows';
import { above } from '../above';
import type { MapMgr } from '../map/MapMgr';

export type AirdropConfig = Readonly<RowOf<typeof Cfg.AIRDROP>>;

export enum CrateContent {
  COINS = 1,
  BUILDING,
}

/** When a crate falls from the sky, and what it holds. */
export class AirdropMgr {
  private spans: { readonly row: AirdropConfig; readonly from: number; readonly to: number }[] = [];
  private _active = false;
  /** Seconds until the next crate may fall. */
  private _cd = 0;

  static get inst(): AirdropMgr {
    return above.MapMgr.crates;
  }

  constructor(private readonly map: MapMgr) {}

  init(): void {
    this.spans = rowsOf(Cfg.AIRDROP).map((row) => {
      const [from = 0, to = 0] = numbersOf(row.game_time);
      return { row, from, to };
    });
  }

  /**
   * The spans stay, so a new game needs no second init.
   */
  reset(): void {
    this._active = false;
    this._cd = 0;
  }

  start(): void {
    this.reset();
    this._active = Boolean(this.map.traits.hasCrates) && !this.map.hasEndlessCoins;
  }

  update(dt: number): void {
    if (!this._active) return;
    this._cd = Math.max(0, this._cd - dt);
    // The countdown also runs while the player has no room; it then waits at 0, and a crate can
    // fall as soon as he has one.
    if (this._cd > 0 || !this.map.mine?.room) return;
    const time = this.map.getGameTime();
    const row = this.getCfgByTime(time);
    if (!row || time <= row.frist_time) return;
    const [least = 0, most = 0] = numbersOf(row.interval_time);
    this._cd = randInt(least, most);
    EventMgr.inst.fire(Evt.AIRDROP);
  }

  getCfgByTime(seconds: number): AirdropConfig | undefined {
    // Both ends count: with spans 0 to 60 and 60 to 120, second 60 gets the earlier row.
    for (const { row, from, to } of this.spans) if (from <= seconds && seconds <= to) return row;
    return undefined;
  }

  getCfgById(id: number): AirdropConfig | undefined {
    return this.spans.findLast(({ row }) => row.id === id)?.row;
  }

  getGoldById(id: number): number {
    return this.getCfgById(id)?.gold_num ?? 0;
  }

  /** So many coins, or the building of this id. */
  getRewardById(id: number): readonly [content: CrateContent, value: number] | undefined {
    const row = this.getCfgById(id);
    if (!row) return undefined;
    const [coinChance = 0] = numbersOf(row.gold_or_building);
    const buildings = pairsOf(row.building).map(([weight, building]) => ({ weight, building }));
    const drawn = isHitPer10000(coinChance) ? undefined : randArrayByWeight(buildings).result;
    // Coins are also what is left when the draw yields no building.
    return drawn ? [CrateContent.BUILDING, drawn.building] : [CrateContent.COINS, row.gold_num];
  }

  /** Only a player's very first crate opens without a video. */
  isVideo(): boolean {
    return DataMgr.inst.getValue(Value.AirDrop_Free) > 0;
  }

  /**
   * Sets a flag rather than counting up, so repeated calls change nothing more.
   */
  addCount(): void {
    DataMgr.inst.setValue(Value.AirDrop_Free, 1);
  }
}
