import type { Node } from '../../../engine/tree/Node';
import { tween } from '../../../engine/tween/tween';
import { BundleName, Res } from '../../../foundation/define/Const';
import { FOG } from '../../../foundation/define/GameDefine';
import { UI } from '../../../foundation/define/UIDefine';
import { Evt } from '../../../foundation/events/Evt';
import { type Cell, cellAt } from '../../../foundation/grid/Cell';
import { LoadMgr } from '../../../foundation/loading/LoadMgr';
import { xy2Index } from '../../../foundation/utils/geometry';
import type { RoomRecord } from '../../../offline/map/rooms';
import { expand, ownCells, tapCell, useOf } from '../../../offline/orders/cells';
import { ifAccepted } from '../../../offline/orders/player';
import { loadSprite, playEffect, spriteNode } from '../../../shell/field/props';
import { ViewMgr } from '../../../shell/views/ViewMgr';
import { ScenePart } from '../ScenePart';

const PULSE = { faint: 150, bright: 255, seconds: 1 };
const SECONDS_TO_LIFT = 0.5;

/** The floor of the player's room: the cells that he can build on, the locked ones, and the boss map's fog. */
export class CellMarks extends ScenePart {
  /** The room that the marks lie in. */
  private room: RoomRecord | undefined;
  private _roomClicks: { readonly cell: Cell; readonly node: Node }[] = [];
  private isStale = false;
  /** By `xy2Index`: what stands on a cell until it is opened, and the clouds. */
  private readonly obstacles = new Map<number, Node>();
  private readonly _clouds = new Map<number, Node>();

  override onLoad(): void {
    const { faint, bright, seconds } = PULSE;
    tween(this.field.touch).to(seconds, { opacity: faint }).to(seconds, { opacity: bright }).forever().start();
    this.drawObstacles();
    for (const change of [Evt.ADD_BUILDING, Evt.DESTROY_BUIDING, Evt.NEXT_WAVE] as const)
      this.on(change, () => (this.isStale = true));
    this.on(Evt.UNLOCK_CELL, this.clear);
    this.on(Evt.CELL_FOG_TO_UNLOCk, ({ x, y }) => this.clear(x, y));
    this.on(Evt.CELL_FOG_TO_EXCAVATE, this.onFogToExcavate);
    this.on(Evt.CELL_FOG_REMOVE_CLOUD, this.onFogRemoveCloud);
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

  private drawObstacles(): void {
    const { lockCells, fogCells, clouds } = this.map.board.layout;
    const put = (path: string, cell: Cell): void => {
      this.obstacles.set(xy2Index(cell.x, cell.y), loadSprite(path, this.field.map, this.map.cellPos(cell)));
    };
    for (const cell of lockCells) put(Res.UNLOCK, cell);
    for (const [x, column] of fogCells.entries()) {
      for (const [y, fog] of column.entries())
        if (fog?.lock) put(fog.lock === FOG.LOCK ? Res.GRAVE : Res.SHOVEL, cellAt(x, y));
    }
    for (const cell of [...clouds.values()].flat()) {
      const cloud = this.field.fog.add(spriteNode(Res.FOG, BundleName.GAME_IMAGE));
      cloud.setPosition(this.map.cellX(cell.x), this.map.cellY(cell.y));
      this._clouds.set(xy2Index(cell.x, cell.y), cloud);
    }
  }

  private clear(x: number, y: number): void {
    this.obstacles.get(xy2Index(x, y))?.destroy();
    this.obstacles.delete(xy2Index(x, y));
    this.isStale = true;
  }

  private onFogToExcavate(x: number, y: number): void {
    const icon = this.obstacles.get(xy2Index(x, y));
    if (!icon) return;
    playEffect(icon, Res.UPGRADE_EFFECT, this.field.spineEffect);
    LoadMgr.inst.setSprite(icon, BundleName.GAME, Res.SHOVEL);
  }

  private onFogRemoveCloud(cells: readonly Cell[]): void {
    for (const { x, y } of cells) {
      const cloud = this._clouds.get(xy2Index(x, y));
      this._clouds.delete(xy2Index(x, y));
      if (cloud)
        tween(cloud)
          .to(SECONDS_TO_LIFT, { opacity: 0 })
          .call(() => cloud.destroy())
          .start();
    }
  }
}
