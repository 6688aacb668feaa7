import type { Node } from '../../engine/tree/Node';
import { Res } from '../../foundation/define/Const';
import { BUILD } from '../../foundation/define/GameDefine';
import type { Cell, Point } from '../../foundation/grid/Cell';
import { displaySwitches } from '../field/displaySwitches';
import { BESIDE, type Gain, showGain } from '../field/gains';
import type { PlayedBuilding } from '../playedThings';
import { ScenePart } from '../ScenePart';

const GAINS = { coin: Res.ADD_COIN, energy: Res.ADD_ENERGY } as const;
/** What is earned in other rooms lies in the night. */
const OTHERS_OPACITY = 130;

/** Coins and energy rise from where they are earned. */
export class Earnings extends ScenePart {
  override onLoad(): void {
    this.hear('cellEarned', this.riseFromCell);
    this.hear('petEarned', (pet, coins) => {
      if (displaySwitches._coin) this.rise(Res.ADD_COIN, coins, pet);
    });
    this.hear('ghostEarned', (ghost, coins) => this.rise(Res.ADD_COIN, coins, ghost, BESIDE.ghost));
  }

  private riseFromCell(kind: keyof typeof GAINS, amount: number, cell: Cell, by: PlayedBuilding | undefined): void {
    const beside = by?.config.group_id === BUILD.BED ? BESIDE.bed : BESIDE.cell;
    const node = displaySwitches._coin && this.rise(GAINS[kind], amount, this.scene.house.placeOf(cell), beside);
    if (node && by && !this.game.isInOwnRoom(by)) node.opacity = OTHERS_OPACITY;
  }

  private rise(gain: Gain, amount: number, at: Readonly<Point>, beside = BESIDE.cell): Node | undefined {
    return this.scene.camera.isNodeInScreen(at) ? showGain(gain, amount, this.field.effect, at, beside) : undefined;
  }
}
