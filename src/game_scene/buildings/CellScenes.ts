import type { Node } from '../../engine/tree/Node';
import { Res } from '../../foundation/define/Const';
import { CELL_WIDTH } from '../../foundation/define/GameDefine';
import { EGG_DIR } from '../../foundation/define/LogicDefine';
import { Evt } from '../../foundation/events/Evt';
import type { EggCellRecord, EggRoleCellRecord } from '../../offline/map/EggTies';
import { OfflinePart } from '../../offline_scene/map/OfflinePart';
import { loopSkeleton } from '../field/props';

/** A shine over nine equal buildings in a square, and hearts between the two who are fond of each other in a double bed. */
export class CellScenes extends OfflinePart {
  /** By the index of their record. */
  private readonly _eggCells = new Map<number, Node>();
  private readonly _eggRoleCells = new Map<number, Node>();

  override onLoad(): void {
    this.on(Evt.ADD_EGG_CELL, this.onAddEggCell);
    this.on(Evt.DESTROY_EGG_CELL, ({ index }) => this._eggCells.get(index)?.destroy());
    this.on(Evt.ADD_EGG_ROLE_CELL, this.onAddEggRoleCell);
    this.on(Evt.DESTROY_EGG_ROLE_CELL, ({ index }) => this._eggRoleCells.get(index)?.destroy());
  }

  private onAddEggCell(square: EggCellRecord): void {
    this._eggCells.set(square.index, loopSkeleton(Res.LIU_GUANG, this.field.spineEffect, this.map.cellPos(square)));
  }

  private onAddEggRoleCell(couple: EggRoleCellRecord): void {
    const { x, y } = this.map.cellPos(couple);
    const node = loopSkeleton(Res.XI_SHUN, this.field.spineEffect, { x: x + CELL_WIDTH / 2, y }, 'toleft');
    node.scaleX = couple.dir === EGG_DIR.LEFT ? 1 : -1;
    this._eggRoleCells.set(couple.index, node);
  }
}
