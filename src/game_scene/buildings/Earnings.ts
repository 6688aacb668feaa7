import type { Node } from '../../engine/tree/Node';
import { Res } from '../../foundation/define/Const';
import { BUILD } from '../../foundation/define/GameDefine';
import { Evt } from '../../foundation/events/Evt';
import type { Cell, Point } from '../../foundation/grid/Cell';
import { OfflinePart } from '../../offline_scene/map/OfflinePart';
import { displaySwitches } from '../field/displaySwitches';
import { BESIDE, type Gain, showGain } from '../field/gains';

/** What is earned in other rooms lies in the night. */
const OTHERS_OPACITY = 130;

/** Coins and energy rise from where they are earned. */
export class Earnings extends OfflinePart {
  override onLoad(): void {
    this.on(Evt.ADDCOIN, (cell, amount) => this.riseFromCell(Res.ADD_COIN, amount, cell));
    this.on(Evt.ADDCOIN_LOGIC_POS, (pet, amount) => {
      if (displaySwitches._coin) this.rise(Res.ADD_COIN, amount, pet);
    });
    this.on(Evt.ADDENERGY, (cell, amount) => this.riseFromCell(Res.ADD_ENERGY, amount, cell));
    this.on(Evt.ADDGHOSTCOIN, (ghost, amount) => {
      if (this.scene.camera.isNodeInScreen(ghost))
        showGain(Res.ADD_COIN, amount, this.field.effect, ghost, BESIDE.ghost);
    });
  }

  private riseFromCell(gain: Gain, amount: number, cell: Cell): void {
    const { map } = this;
    const building = map.getBuilding(cell.x, cell.y);
    const beside = building?.group_id === BUILD.BED ? BESIDE.bed : BESIDE.cell;
    const node = displaySwitches._coin && this.rise(gain, amount, map.cellPos(cell), beside);
    if (node && building?.room && building.room !== map.mine?.room) node.opacity = OTHERS_OPACITY;
  }

  private rise(gain: Gain, amount: number, at: Readonly<Point>, beside = BESIDE.cell): Node | undefined {
    return this.scene.camera.isNodeInScreen(at) ? showGain(gain, amount, this.field.effect, at, beside) : undefined;
  }
}
