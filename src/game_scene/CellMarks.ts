/*
 * Lays a mark that can be tapped on each of the player's own cells and keeps its look in step with
 * the game. Events only set a flag, which lateUpdate reads, so several changes in one frame cost a
 * single pass over the marks. When the room changes, the marks are destroyed and laid anew. A tap
 * asks the game what the cell is for and opens the matching view; expanding and unlocking wait for
 * the player's answer there.
 */
import type { Node } from '../engine/tree/Node';
import { tween } from '../engine/tween/tween';
import { Res } from '../foundation/define/Const';
import { UI } from '../foundation/define/UIDefine';
import type { Cell } from '../foundation/grid/Cell';
import { ViewMgr } from '../ui/views/ViewMgr';
import { loadSprite } from './field/props';
import { ScenePart } from './ScenePart';

const PULSE = { faint: 150, bright: 255, seconds: 1 };
const CHANGES = ['buildingAdded', 'buildingGone', 'waveBegan', 'cellCleared'] as const;

/** The floor of the player's room: the cells that he can build on, and the taps on those that he has to open first. */
export class CellMarks extends ScenePart {
  /** The room that the marks lie in. */
  private room: object | undefined;
  private _roomClicks: { readonly cell: Cell; readonly node: Node }[] = [];
  private isStale = false;

  override onLoad(): void {
    const { faint, bright, seconds } = PULSE;
    // The tween runs on the layer that holds the marks, so they pulse together and each mark's own
    // opacity stays free for lateUpdate.
    tween(this.field.touch).to(seconds, { opacity: faint }).to(seconds, { opacity: bright }).forever().start();
    for (const change of CHANGES) this.hear(change, () => (this.isStale = true));
  }

  override lateUpdate(): void {
    const room = this.game.ownRoom;
    // Comes before the check of the flag, because laying new marks sets it: they get their look in
    // the same frame.
    if (room !== this.room) this.showRoomCellClick(room);
    if (!this.isStale) return;
    this.isStale = false;
    for (const { cell, node } of this._roomClicks) {
      const use = this.game.useOf(cell);
      node.active = use !== undefined;
      // A mark with another use than 'build' stays active but unseen, so that tap can still open
      // the cell.
      node.opacity = use === 'build' ? 255 : 0;
    }
  }

  private showRoomCellClick(room: object | undefined): void {
    this.room = room;
    this.isStale = true;
    // The old marks have to go before the list is replaced, since it holds the only references
    // kept here to them.
    for (const { node } of this._roomClicks) node.destroy();
    this._roomClicks = this.game.ownCells.map((cell) => {
      const node = loadSprite(Res.ROOM_SELECT, this.field.touch, this.scene.house.placeOf(cell));
      node.name = 'roomSelect';
      this.scene.controls.addClick(node, () => this.tap(cell));
      return { cell, node };
    });
  }

  private tap(cell: Cell): void {
    const { game } = this;
    // Asked afresh at the tap, not taken from the look of the mark; any other answer does nothing.
    switch (game.tapCell(cell)) {
      case 'expand':
        return ViewMgr.inst.show(
          UI.EXPAND,
          this.ifAccepted(() => game.expand(cell)),
        );
      case 'unlock':
        return ViewMgr.inst.show(
          UI.UNLOCK_CELL,
          this.ifAccepted(() => game.unlock(cell)),
        );
      case 'build':
        this.scene.buildings.select(cell);
        return ViewMgr.inst.show(UI.BUILDING_VIEW);
    }
  }

  /** The answer may come late, or the game be decided by then. */
  private ifAccepted(order: () => void): (accepted: boolean) => void {
    // Both conditions are read when the answer arrives, not when the view opens.
    return (accepted) => {
      if (accepted && !this.isOver && !this.game.isOver) order();
    };
  }
}
