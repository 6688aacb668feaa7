import { BundleName } from '../../foundation/define/Const';
import { Lg } from '../../foundation/define/Language';
import { GameEvent } from '../../foundation/events/GameEvent';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { fmt } from '../../foundation/utils/texts';
import type { PlayedSleeper } from '../../game_scene/playedThings';
import { FlashTextMgr } from '../../ui/toasts/FlashTextMgr';
import type { SeenSleeper } from '../game/cast/SeenSleeper';
import { OnlinePart } from '../OnlinePart';

/** What only a match announces, on the signs that every game has. */
export class MatchSigns extends OnlinePart {
  /** What skills have done since the last frame. */
  private effects: string[] = [];

  override onLoad(): void {
    this.hear('sleeperDied', this.tellOfLoss);
    this.on(GameEvent.PLAYER_LEFT, ({ nickName, isMine }) => {
      if (!isMine && !this.game.isMakingUp) FlashTextMgr.toastWithNames(Lg.GAME.FRIEND_LEFT, nickName);
    });
    for (const effect of [GameEvent.USE_NPC_SKILL_EFFECT, GameEvent.USE_PUBLIC_SKILL_EFFECT] as const) {
      this.on(effect, (text) => !this.game.isMakingUp && this.effects.push(text));
    }
  }

  override onStart(): void {
    const { core, scene } = this;
    const { signs } = scene.hud;
    if (core.isSingleBossMode) signs.warn(Lg.GAME.SINGLE_TIPS5, core.ghostStartTime);
    if (!core.isSoleMode) return;
    LoadMgr.inst.setSprite(signs.ui.infinite, BundleName.GAME, 'hud/versus');
    signs.ui.infinite.active = true;
  }

  override lateUpdate(): void {
    if (!this.effects.length) return;
    // The player's name stands in it.
    for (const text of this.effects) FlashTextMgr.toastWithNames('{0}', text);
    this.effects = [];
  }

  private tellOfLoss(sleeper: PlayedSleeper): void {
    const { nickName, isMine } = (sleeper as SeenSleeper).role;
    if (this.game.isOver || this.game.isMakingUp || isMine) return;
    // One side's alarm is the other one's feast.
    if (this.game.isHaunting) FlashTextMgr.toastWithNames(Lg.GAME.DREAM_EATEN, nickName);
    else this.scene.hud.signs.warn(fmt(Lg.GAME.FRIEND_LOST, nickName));
  }
}
