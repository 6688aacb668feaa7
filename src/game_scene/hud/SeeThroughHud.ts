import type { Node } from '../../engine/tree/Node';
import type { Point } from '../../foundation/grid/Cell';
import { RoomUtils } from '../../offline/map/RoomUtils';
import { OfflinePart } from '../../offline_scene/map/OfflinePart';
import { countHidden } from '../roomView';
import { boxOf } from './screenOf';

const OPACITY = { over: 70, usual: 255 };
const SECONDS_TO_CLEAR = 0.2;
/** Above and below the middle of its cell: a bed is longer than what is built. */
const BED_ENDS = [25, -15];
const NONE: readonly Point[] = [];

/** While the player looks for a bed, what the HUD has over a free one can be seen through. */
export class SeeThroughHud extends OfflinePart {
  private pieces: readonly Node[] = [];

  override onStart(): void {
    const { counters, clocks, heads, tasks } = this.scene.hud;
    const { imgCoin, imgStamina } = counters.ui;
    const { countdown, single } = clocks.ui;
    this.pieces = [imgCoin, imgStamina, countdown, single, heads.ui.heads, ...(tasks.ui ? [tasks.ui.bg] : [])];
  }

  override lateUpdate(dt: number): void {
    const { mine } = this.map;
    const beds = mine && this.scene.controls.steered === mine ? this.freeBeds() : NONE;
    const most = (dt / SECONDS_TO_CLEAR) * OPACITY.usual;
    for (const piece of this.pieces) {
      const wanted = beds.length && countHidden(boxOf(piece), beds, this.scene.camera) ? OPACITY.over : OPACITY.usual;
      piece.opacity += Math.max(-most, Math.min(most, wanted - piece.opacity));
    }
  }

  private freeBeds(): Point[] {
    return this.map
      .getBuildingAll()
      .filter((building) => RoomUtils.isFreeBed(building) && !building.room.isLock)
      .flatMap(({ position: { x, y } }) => BED_ENDS.map((end) => ({ x, y: y + end })));
  }
}
