import { SECONDS_FOR_GREAT_FALL, SECONDS_FOR_LAST_BLOW } from '../../foundation/define/GameDefine';
import { UI } from '../../foundation/define/UIDefine';
import { GameEvent } from '../../foundation/events/GameEvent';
import type { Point } from '../../foundation/grid/Cell';
import { type Verdict, verdictOnGhostDead, verdictOnPlayerDead } from '../../lockstep/endRules';
import { ResultsView } from '../../menus/results/ResultsView';
import { settleMatch } from '../../menus/results/settle';
import { ViewMgr } from '../../ui/views/ViewMgr';
import { OnlinePart } from '../OnlinePart';

/** The end of the match for this player. The others may play on: each client judges for itself. */
export class Ending extends OnlinePart {
  private verdict: Verdict;
  private fallen: Readonly<Point> | undefined;
  private isTold = false;

  override onLoad(): void {
    const { cast } = this.game;
    this.on(GameEvent.GHOST_DEAD, (ghost) => this.judge(verdictOnGhostDead(this.core, ghost), cast.ghostOf(ghost)));
    this.on(GameEvent.PLAYER_DEAD, (role) => this.judge(verdictOnPlayerDead(this.core, role), cast.sleeperOf(role)));
  }

  /** When the last step has been drawn. */
  override lateUpdate(): void {
    const { verdict } = this;
    if (verdict === undefined || this.isTold) return;
    this.isTold = true;
    ResultsView.prepare(settleMatch(this.core, verdict));
    this.game.news.tell('decided', this.fallen);
    const seconds = this.scene.ghosts.greatFall.isUnderWay ? SECONDS_FOR_GREAT_FALL : SECONDS_FOR_LAST_BLOW;
    this.after(seconds, () => ViewMgr.inst.show(UI.RESULTS_VIEW, verdict));
  }

  /** The first answer counts. No step follows the one that is under way. */
  private judge(verdict: Verdict, fallen: Readonly<Point> | undefined): void {
    if (verdict === undefined || this.verdict !== undefined) return;
    this.verdict = verdict;
    this.fallen = fallen;
    this.core.isPlay = false;
    this.game.isOver = true;
  }
}
