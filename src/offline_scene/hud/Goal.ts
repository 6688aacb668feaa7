import { DREAM_TWO_ENDING_LEVEL } from '../../foundation/define/GameDefine';
import { Lg } from '../../foundation/define/Language';
import { Evt } from '../../foundation/events/Evt';
import { GoalCard } from '../../game_scene/hud/GoalCard';
import { HINT_SECONDS } from '../../game_scene/hud/Signs';
import { GhostMgr } from '../../tables/GhostMgr';
import { OfflinePart } from '../OfflinePart';

/** Tells the player his goal at the start, and again when he joins the ghosts. */
export class Goal extends OfflinePart {
  card: GoalCard | undefined;

  override onStart(): void {
    const { map } = this;
    const words = map.isHunting ? Lg.GOAL.GHOST : map.traits.goal;
    // The boss map has a warning that says the same.
    if (!words || map.isSingleBossMode()) return;
    const card = new GoalCard(this.scene);
    this.card = card;
    card.show(words, this.lastLevel);
    // A dream begins with a large sign, and nobody reads two at once.
    this.on(Evt.SHOW_DREAM_TOAST, () => card.show(words, this.lastLevel, HINT_SECONDS));
    this.on(Evt.JOIN_GHOST, () => card.show(Lg.GOAL.JOINED));
  }

  private get lastLevel(): number {
    if (this.map.traits.hasPhotos) return DREAM_TWO_ENDING_LEVEL;
    return (this.map.traits.hasWaves && GhostMgr.inst.getSingleLastLevelConfig()?.id) || 0;
  }
}
