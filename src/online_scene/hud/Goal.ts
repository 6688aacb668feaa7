import { Lg } from '../../foundation/define/Language';
import { UI } from '../../foundation/define/UIDefine';
import { GoalCard } from '../../game_scene/hud/GoalCard';
import { ViewMgr } from '../../shell/views/ViewMgr';
import { OnlinePart } from '../OnlinePart';

/** Tells the player his goal, as soon as nothing lies over it. */
export class Goal extends OnlinePart {
  private isTold = false;

  override lateUpdate(): void {
    const { core, isTold } = this;
    if (isTold || !core.isPlay || ViewMgr.inst.isShow(UI.HARD_SELECT)) return;
    this.isTold = true;
    // The boss room has a warning that says the same.
    if (!core.isSingleBossMode) new GoalCard(this.scene).show(this.words, core.monsterConfigs.length);
  }

  private get words(): readonly [string, string] {
    const { isMonsterState, isNoramleMode, isSoleMode } = this.core;
    if (isMonsterState) return Lg.GOAL.GHOST;
    if (isNoramleMode) return Lg.GOAL.COOP;
    return isSoleMode ? Lg.GOAL.DUEL : Lg.GOAL.HUNTED;
  }
}
