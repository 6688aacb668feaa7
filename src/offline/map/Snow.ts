/*
 * Watches the player's room for squares of buildings, drops snow piles on its free cells and
 * counts those that he walks over. A new square that begins with an icebox sets `_isSnow`, which
 * stays set from then on; setSonw then places the piles and starts the timer that melts them. When
 * the room changes while too few piles stand, snowAgain arranges the next fall after a pause. No
 * change in a room starts anything off the snow maps, or once the find is unlocked or its skin
 * owned.
 */
import { BUILD, RULES, SNOW, SNOW_FIND } from '../../foundation/define/GameDefine';
import { BuildingBuff } from '../../foundation/define/LogicDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import type { Point } from '../../foundation/grid/Cell';
import { randCountArray } from '../../foundation/utils/picks';
import { SelectMapMgr } from '../../tables/SelectMapMgr';
import { above } from '../above';
import type { BuildingBase } from '../actors/buildings/BuildingBase';
import type { MapMgr } from './MapMgr';
import { RoomUtils } from './RoomUtils';
import type { RoomRecord } from './rooms';
import { squaresIn } from './squares';

const SQUARE_SIDE = 2;
const SECONDS_TO_SNOW_AGAIN = 3;
const SECONDS_TO_MELT = 20;
/** Longer than any game. */
const COUNTED_SECONDS = 10_000;

/** A find on the snow maps: four cold boxes in a square make it snow in the room, and the player collects the piles. */
export class Snow {
  private _isSnow = false;
  private _isShowSnow = false;
  private collected = 0;
  /** Each pile is a building, and would ask for more snow before the others stand. */
  private isPlacing = false;
  private isSnowDue = false;

  constructor(private readonly map: MapMgr) {}

  private get piles(): readonly BuildingBase[] {
    return this.map.mine?.getBuildings(BUILD.SNOW) ?? [];
  }

  /** Something in the room has changed. */
  checkRoleCell(room: RoomRecord): void {
    if (this.isPlacing || !SelectMapMgr.inst.getmapSnow) return;
    if (above.SkinMgr.hasUnlockFindById(SNOW_FIND) || above.SkinMgr.hasSkinById(SNOW_FIND)) return;
    if (this._isSnow && this.piles.length < RULES.snowPiles) this.snowAgain(room);
    // The buff marks buildings whose square has been counted, so a later change in the room
    // doesn't count them again. Piles are buildings too and must not form squares of their own.
    const isNew = (building: BuildingBase): boolean =>
      building.group_id !== BUILD.SNOW && !building.isBuffActive(BuildingBuff.snow);
    for (const square of squaresIn(room, SQUARE_SIDE, isNew)) {
      if (square[0]?.group_id === BUILD.ICEBOX) this._isSnow = true;
      for (const building of square) building.addBuff(BuildingBuff.snow, COUNTED_SECONDS);
      this.setSonw(room);
    }
  }

  /** The player has taken a step. */
  moveRole(at: Readonly<Point>): void {
    const { map } = this;
    const pile = map.getBuilding(map.indexX(at.x), map.indexY(at.y));
    if (pile?.group_id !== BUILD.SNOW) return;
    EventMgr.inst.fire(Evt.SHOW_SNOW_ACTION, ++this.collected);
    map.destroyBuilding(map.myIndex, pile);
  }

  private snowAgain(room: RoomRecord): void {
    this._isShowSnow = false;
    // Several changes may come within the pause, for instance as piles melt one by one; they share
    // one timer.
    if (this.isSnowDue) return;
    this.isSnowDue = true;
    this.map.delay(SECONDS_TO_SNOW_AGAIN, () => {
      this.isSnowDue = false;
      this.setSonw(room);
    });
  }

  private setSonw(room: RoomRecord): void {
    const { map } = this;
    if (!this._isSnow || map.mine?.room !== room) return;
    if (!this._isShowSnow) {
      // Collected piles don't come back: if snowPiles were 8 and 3 were collected, 5 would be
      // asked for. The lower bound keeps the count from going below 0.
      const cells = randCountArray(RoomUtils.getUnBuildingCellAll(room), Math.max(0, RULES.snowPiles - this.collected));
      this.isPlacing = true;
      for (const cell of cells) map.addBuilding(map.myIndex, SNOW, cell);
      this.isPlacing = false;
      this._isShowSnow = true;
    }
    // A copy, so that this timer melts the piles standing now and not those of a later fall.
    const piles = [...this.piles];
    if (!piles.length) return;
    map.delay(SECONDS_TO_MELT, () => {
      for (const pile of piles) map.destroyBuilding(map.myIndex, pile);
    });
  }
}
