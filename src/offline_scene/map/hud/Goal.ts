import { stopTweens, tween } from '../../../engine/tween/tween';
import { DREAM_TWO_ENDING_LEVEL } from '../../../foundation/define/GameDefine';
import { Lg } from '../../../foundation/define/Language';
import { Evt } from '../../../foundation/events/Evt';
import { fmt } from '../../../foundation/utils/texts';
import { setLabel } from '../../../shell/nodes/labels';
import type { Binding } from '../../../shell/views/binding';
import { GhostMgr } from '../../../tables/GhostMgr';
import { OfflinePart } from '../OfflinePart';

const SECONDS = { reading: 6, fading: 0.4 };

/** A card that tells the player who he is and how he wins: at the start, and again when he joins the ghosts. */
export class Goal extends OfflinePart {
  private ui!: Binding<'Goal'>;

  override onStart(): void {
    const { map } = this;
    const words = map.isHunting ? Lg.GOAL.GHOST : Lg.GOAL.SLEEPER[map.gameMode];
    // The boss map has a warning that says the same.
    if (!words || map.isSingleBossMode()) return;
    this.ui = this.scene.mount('Goal');
    this.show(words);
    this.on(Evt.JOIN_GHOST, () => this.show(Lg.GOAL.JOINED));
  }

  private show([who, how]: readonly [string, string]): void {
    const { card, labWho, labHow } = this.ui;
    setLabel(labWho, who);
    setLabel(labHow, fmt(how, this.lastLevel));
    stopTweens(card);
    card.active = true;
    tween(card)
      .set({ opacity: 255 })
      .delay(SECONDS.reading)
      .to(SECONDS.fading, { opacity: 0 })
      .call(() => (card.active = false))
      .start();
  }

  private get lastLevel(): number {
    if (this.map.isDreamTwoMode) return DREAM_TWO_ENDING_LEVEL;
    return (this.map.hasWaves && GhostMgr.inst.getSingleLastLevelConfig()?.id) || 0;
  }
}
