import { Lg } from '../../foundation/define/Language';
import { GoalCard } from '../../game_scene/hud/GoalCard';
import { OnlinePart } from '../OnlinePart';

/** A duel begins with a large sign, and the card would crowd it. */
const SECONDS_OF_SIGN = 3;

/** Tells the player his goal at the start. The co-op room's vote does so itself, and the boss room has a warning. */
export class Goal extends OnlinePart {
  override onStart(): void {
    const { isMonsterState, isSoleMode, isCommonMode } = this.core;
    if (!isSoleMode && !isCommonMode) return;
    // Where nobody wanted to be the ghost, the computer sends one.
    const isHunted = [...this.core.monsters].some(({ isAI }) => !isAI);
    const ofSleeper = isSoleMode ? Lg.GOAL.DUEL : isHunted ? Lg.GOAL.HUNTED : Lg.GOAL.HAUNTED;
    const card = new GoalCard(this.scene);
    this.after(isSoleMode ? SECONDS_OF_SIGN : 0, () => card.show(isMonsterState ? Lg.GOAL.GHOST : ofSleeper));
  }
}
