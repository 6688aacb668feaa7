import { Lg } from '../../foundation/define/Language';
import { GoalCard } from '../../game_scene/hud/GoalCard';
import { OnlinePart } from '../OnlinePart';

/** Tells the player his goal at the start. The co-op room's vote does so itself, and the boss room has a warning. */
export class Goal extends OnlinePart {
  override onStart(): void {
    const { isMonsterState, isSoleMode, isCommonMode } = this.core;
    if (!isSoleMode && !isCommonMode) return;
    const ofSleeper = isSoleMode ? Lg.GOAL.DUEL : Lg.GOAL.HUNTED;
    new GoalCard(this.scene).show(isMonsterState ? Lg.GOAL.GHOST : ofSleeper);
  }
}
