import { EGG_SUPER_CD, RewardType, SUPER_EGG_ID } from '../../foundation/define/GameDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { type Cell, isSameCell } from '../../foundation/grid/Cell';
import { Cfg } from '../../foundation/tables/Cfg';
import type { RowOf } from '../../foundation/tables/ConfigMgr';
import { randByWeight } from '../../foundation/utils/picks';
import { RandUtil } from '../../foundation/utils/RandUtil';
import { byId, rowsOf } from '../../tables/rows';
import { drawReward } from '../../tables/UnlockCellMgr';
import { above } from '../above';
import { RoomUtils } from '../map/RoomUtils';
import type { RoomRecord } from '../map/rooms';

export type RandomEventConfig = Readonly<RowOf<typeof Cfg.random>>;
export type RandomEggConfig = Readonly<RowOf<typeof Cfg.randomEgg>>;

/** Coins and energy come times the number of the wave. */
export type EggReward =
  | { readonly type: RewardType.GOLD | RewardType.LIGHTNING; readonly ratio: number }
  | { readonly type: RewardType.GHOST; readonly level: number }
  | { readonly type: RewardType.BUILDING; readonly buildingId: number };

/** After the table's last event, that one comes again and again. */
const SECONDS_BETWEEN_REPEATS = 20;

/** The egg mode: when eggs are laid in the player's room, where they lie and what they hold. */
export class EggModeMgr {
  readonly superEggId = SUPER_EGG_ID;
  /** The first super egg of a game needs no video. */
  isSuperEggFree!: boolean;
  /** The clock starts when the player first lies down, and getting up doesn't stop it. */
  isInBed!: boolean;
  private _inBedTime!: number;
  private _lastId: number | undefined;
  private _superEggCd!: number;
  /** The cells beside the door that haven't had an egg yet. */
  private _fixedPosition: Cell[] | undefined;
  private _allEggPosition!: Cell[];
  private events: readonly RandomEventConfig[] = [];
  private eventsBySecond = new Map<number, RandomEventConfig>();
  private eggs = new Map<number, RandomEggConfig>();

  static get inst(): EggModeMgr {
    return above.MapMgr.eggs;
  }

  constructor() {
    this.clearData();
  }

  /** All but the tables. */
  clearData(): void {
    this.isSuperEggFree = true;
    this.isInBed = false;
    this._inBedTime = 0;
    this._lastId = undefined;
    this._fixedPosition = undefined;
    this.clearAllEggPostion();
    this.setSuperEggCd();
  }

  init(): void {
    this.events = rowsOf(Cfg.random);
    this.eventsBySecond = new Map(this.events.map((row) => [row.time_cd, row]));
    this.eggs = byId(rowsOf(Cfg.randomEgg));
  }

  update(dt: number): void {
    const last = this.events.at(-1);
    if (!this.isInBed || !last) return;
    if (this._superEggCd > 0) this._superEggCd -= dt;
    this._inBedTime += dt;
    const isRepeating = this._lastId === last.id;
    // A long frame may jump over the second of an event, but over that of the last one it would end them all.
    if (this._inBedTime >= (isRepeating ? SECONDS_BETWEEN_REPEATS : last.time_cd)) {
      this._inBedTime = 0;
      return this.fire(last);
    }
    const event = isRepeating ? undefined : this.getRandomCfgByTimeCd(Math.floor(this._inBedTime));
    if (event && event.id !== this._lastId) this.fire(event);
  }

  getMaxIdOfRandomCfg(): number | undefined {
    return this.events.at(-1)?.id;
  }

  getRandomCfgById(id: number): RandomEventConfig | undefined {
    return this.events.findLast((row) => row.id === id);
  }

  getRandomCfgByTimeCd(second: number): RandomEventConfig | undefined {
    return this.eventsBySecond.get(second);
  }

  getRandomEggCfgById(id: number): RandomEggConfig | undefined {
    return this.eggs.get(id);
  }

  /** Draws the egg that an event lays. */
  getEggIdById(eventId: number): number | undefined {
    const event = this.getRandomCfgById(eventId);
    return event && randByWeight(event.egg_id, event.weight);
  }

  /** Draws what an egg holds. */
  getEggRewardById(eggId: number): EggReward | undefined {
    const egg = this.eggs.get(eggId);
    const reward = egg && drawReward(RandUtil, egg);
    if (!reward) return undefined;
    const [type, value] = reward;
    if (type === RewardType.GHOST) return { type, level: value };
    return type === RewardType.BUILDING ? { type, buildingId: value } : { type, ratio: value };
  }

  getSuperEggCd(): number {
    return this._superEggCd;
  }

  setSuperEggCd(): void {
    this._superEggCd = EGG_SUPER_CD;
  }

  /** The first two eggs lie beside the door, one for each call. Nothing after those, or when the door has fallen. */
  getFixedPosition(room: RoomRecord): [Cell] | undefined {
    this._fixedPosition ??= RoomUtils.getTwoIndexPosOfFontDoor(room);
    const cell = this._fixedPosition?.shift();
    return cell && [cell];
  }

  /** The cells on which eggs lie, or the buildings that came out of them. */
  getAllEggPosition(): readonly Cell[] {
    return this._allEggPosition;
  }

  addPosition(cells: readonly Cell[]): void {
    this._allEggPosition.push(...cells);
  }

  deletPosition(cell: Cell): void {
    const place = this._allEggPosition.findIndex((other) => isSameCell(other, cell));
    if (place >= 0) this._allEggPosition.splice(place, 1);
  }

  clearAllEggPostion(): void {
    this._allEggPosition = [];
  }

  private fire(event: RandomEventConfig): void {
    this._lastId = event.id;
    EventMgr.inst.fire(Evt.EGG_RANDOM, event);
  }
}

Object.assign(globalThis, { EggModeMgr });
