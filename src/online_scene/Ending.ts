import { UI } from '../foundation/define/UIDefine';
import { GameEvent } from '../foundation/events/GameEvent';
import { type Verdict, verdictOnGhostDead, verdictOnPlayerDead } from '../lockstep/endRules';
import { ViewMgr } from '../shell/views/ViewMgr';
import { OnlinePart } from './OnlinePart';

/** The end of the match for this player. The others may play on: each client judges for itself. */
export class Ending extends OnlinePart {
  private verdict: Verdict;
  private isTold = false;

  override onLoad(): void {
    this.on(GameEvent.GHOST_DEAD, (ghost) => this.judge(verdictOnGhostDead(this.core, ghost)));
    this.on(GameEvent.PLAYER_DEAD, (role) => this.judge(verdictOnPlayerDead(this.core, role)));
  }

  /** When the last step has been drawn. */
  override lateUpdate(): void {
    if (this.verdict === undefined || this.isTold) return;
    this.isTold = true;
    ViewMgr.inst.show(UI.RESULTS_VIEW, this.verdict);
  }

  /** The first answer counts. No step follows the one that is under way. */
  private judge(verdict: Verdict): void {
    if (verdict === undefined || this.verdict !== undefined) return;
    this.verdict = verdict;
    this.core.isPlay = false;
    this.game.isOver = true;
  }
}
