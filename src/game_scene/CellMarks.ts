import type { Node } from '../engine/tree/Node';
import { tween } from '../engine/tween/tween';
import { Res } from '../foundation/define/Const';
import { UI } from '../foundation/define/UIDefine';
import { Evt } from '../foundation/events/Evt';
import type { Cell } from '../foundation/grid/Cell';
import type { RoomRecord } from '../offline/map/rooms';
import { expand, ownCells, tapCell, useOf } from '../offline/orders/cells';
import { ifAccepted } from '../offline/orders/player';
import { OfflinePart } from '../offline_scene/map/OfflinePart';
import { ViewMgr } from '../shell/views/ViewMgr';
import { loadSprite } from './field/props';

const PULSE = { faint: 150, bright: 255, seconds: 1 };
const CHANGES = [
  Evt.ADD_BUILDING,
  Evt.DESTROY_BUIDING,
  Evt.NEXT_WAVE,
  Evt.UNLOCK_CELL,
  Evt.CELL_FOG_TO_UNLOCk,
] as const;

/** The floor of the player's room: the cells that he can build on, and the taps on those that he has to open first. */
export class CellMarks extends OfflinePart {
  /** The room that the marks lie in. */
  private room: RoomRecord | undefined;
  private _roomClicks: { readonly cell: Cell; readonly node: Node }[] = [];
  private isStale = false;

  override onLoad(): void {
    const { faint, bright, seconds } = PULSE;
    tween(this.field.touch).to(seconds, { opacity: faint }).to(seconds, { opacity: bright }).forever().start();
    for (const change of CHANGES) this.on(change, () => (this.isStale = true));
  }

  override lateUpdate(): void {
    const { mine } = this.map;
    const room = mine?.isKilled ? undefined : mine?.room;
    if (room !== this.room) this.showRoomCellClick(room);
    if (!this.isStale) return;
    this.isStale = false;
    for (const { cell, node } of this._roomClicks) {
      const use = useOf(this.map, cell);
      node.active = use !== undefined;
      node.opacity = use === 'build' ? 255 : 0;
    }
  }

  private showRoomCellClick(room: RoomRecord | undefined): void {
    this.room = room;
    this.isStale = true;
    for (const { node } of this._roomClicks) node.destroy();
    this._roomClicks = ownCells(this.map).map((cell) => {
      const node = loadSprite(Res.ROOM_SELECT, this.field.touch, this.map.cellPos(cell));
      node.name = 'roomSelect';
      this.scene.controls.addClick(node, () => this.tap(cell));
      return { cell, node };
    });
  }

  private tap(cell: Cell): void {
    const { map } = this;
    switch (tapCell(map, cell)) {
      case 'expand':
        return ViewMgr.inst.show(
          UI.EXPAND,
          ifAccepted(map, () => expand(map, cell)),
        );
      case 'unlock':
        return ViewMgr.inst.show(
          UI.UNLOCK_CELL,
          ifAccepted(map, () => map.lockedCells.unlockCell(cell)),
        );
      case 'build':
        this.scene.buildings.select(cell);
        return ViewMgr.inst.show(UI.BUILDING_VIEW);
    }
  }
}
