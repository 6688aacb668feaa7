import { NpcSubState, VELOCITY } from '../../foundation/define/GameDefine';
import { SECOUND } from '../../foundation/define/LogicDefine';
import { GameEvent } from '../../foundation/events/GameEvent';
import { type Cell, cellAt } from '../../foundation/grid/Cell';
import { Stroller } from './Stroller';

/** The witch, who strolls about the middle of the map while she visits. */
export class Npc extends Stroller<never> {
  _subState: NpcSubState | undefined;

  /** Its column comes from the map's height and its row from the width; maps are drawn with that in mind. */
  get haunt(): Cell {
    const { width, height } = this.core.config;
    return cellAt(height >> 1, width >> 1);
  }

  update(dt: number): void {
    if (!this.isKilled) this.stroll(dt, VELOCITY);
  }

  override onPathEnd(): void {
    super.onPathEnd();
    this.setSubState(NpcSubState.IDLE);
  }

  protected searchPath(): void {
    const { haunt } = this;
    this.setOut(this.drawCellNear(haunt, haunt.x >> 1, haunt.y >> 1), SECOUND);
    if (this.isWalking) this.setSubState(NpcSubState.MOVE);
  }

  private setSubState(state: NpcSubState): void {
    if (state === this._subState) return;
    this._subState = state;
    this.core.fire(GameEvent.NPC_SUB_STATE, this.index, state);
  }
}
