import { EGG_SKIN, SKIN_TYPE } from '../../foundation/define/Const';
import { ELECTRIC_NET_ID, KUILUOXIAOZI_SKIN, OUQI_SKIN, RULES } from '../../foundation/define/GameDefine';
import { UI } from '../../foundation/define/UIDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { type Cell, cellAt, isSameCell } from '../../foundation/grid/Cell';
import { above } from '../above';
import type { MapMgr } from '../map/MapMgr';

/** The ways from a new trap to the middle of a square of three by three cells, which has a trap on each corner. */
export const ElectricNets: readonly Cell[] = [cellAt(-1, -1), cellAt(-1, 1), cellAt(1, 1), cellAt(1, -1)];

/** The skin that is hidden in the electric net: four traps span it, and who stands in its middle long enough finds it. */
export class KuiLuoXiaoZiMgr {
  center: Cell | undefined;
  standCenterTime = 0;
  private corners: readonly Cell[] = [];
  private isShowUnlock = false;

  static get inst(): KuiLuoXiaoZiMgr {
    return above.MapMgr.electricNet;
  }

  constructor(private readonly map: MapMgr) {}

  /** The player has built a trap; it is among those of the room. */
  checkElectricNet(trap: Cell, traps: readonly Cell[]): void {
    const { SkinMgr } = above;
    const { map } = this;
    if (this.center || SkinMgr.getUseSkinGame(SKIN_TYPE.ROLE) !== OUQI_SKIN) return;
    if (SkinMgr.hasSkinById(KUILUOXIAOZI_SKIN) || SkinMgr.hasUnlockFindById(KUILUOXIAOZI_SKIN)) return;
    for (const way of ElectricNets) {
      const center = cellAt(trap.x + way.x, trap.y + way.y);
      const corners = ElectricNets.map(({ x, y }) => cellAt(center.x + x, center.y + y));
      if (!corners.every((corner) => traps.some((other) => isSameCell(other, corner)))) continue;
      this.center = center;
      this.corners = corners;
      if (!map.getBuilding(center.x, center.y)) map.addBuilding(map.myIndex, ELECTRIC_NET_ID, center);
    }
  }

  /** A trap of the player's is gone. Gives the middle of the net that broke with it. */
  checkElectricNetOff(trap: Cell): Cell | undefined {
    const { center } = this;
    if (!this.corners.some((corner) => isSameCell(corner, trap))) return undefined;
    this.setCenter();
    EventMgr.inst.fire(Evt.UPDATE_ELECTRIC_TIME, 0, false);
    return center;
  }

  isElectricCenter(x: number, y: number): boolean {
    return this.center?.x === x && this.center.y === y;
  }

  /** The player stands in the middle. */
  updateStandTime(dt: number): void {
    if (this.isShowUnlock || above.SkinMgr.hasUnlockFindById(KUILUOXIAOZI_SKIN)) return;
    this.standCenterTime += dt;
    const seconds = Math.round(this.standCenterTime);
    EventMgr.inst.fire(Evt.UPDATE_ELECTRIC_TIME, seconds, true);
    if (this.standCenterTime <= RULES.secondsInNet) return;
    this.isShowUnlock = true;
    EventMgr.inst.fire(Evt.UPDATE_ELECTRIC_TIME, seconds, false);
    above.SkinMgr.addUnlockFindById(KUILUOXIAOZI_SKIN);
    const resume = this.map.stopPlay();
    above.ViewMgr.show(UI.SKIN_EGG, EGG_SKIN.SKIN, KUILUOXIAOZI_SKIN, () => {
      resume();
      this.standCenterTime = 0;
    });
  }

  /** The player stands anywhere else. */
  leaveCenter(): void {
    this.standCenterTime = 0;
    EventMgr.inst.fire(Evt.UPDATE_ELECTRIC_TIME, 0, false);
  }

  /** Forgets the net. */
  setCenter(): void {
    this.center = undefined;
    this.corners = [];
    this.standCenterTime = 0;
    this.isShowUnlock = false;
  }
}
