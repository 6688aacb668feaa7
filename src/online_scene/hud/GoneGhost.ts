import { Lg } from '../../foundation/define/Language';
import { FlashTextMgr } from '../../ui/toasts/FlashTextMgr';
import { OnlinePart } from '../OnlinePart';

const SECONDS_BETWEEN_WORDS = 4;

/**
 * A ghost that the computer has taken over goes on without its player. Whenever he tries to steer it, he is told why it
 * doesn't obey.
 */
export class GoneGhost extends OnlinePart {
  private sinceWord = SECONDS_BETWEEN_WORDS;

  override onLoad(): void {
    if (this.core.isMonsterState) this.field.node.on('touchmove', this.explain, this);
  }

  override lateUpdate(dt: number): void {
    this.sinceWord += dt;
  }

  private explain(): void {
    if (!this.game.ownGhost?.monster.isAI || this.sinceWord < SECONDS_BETWEEN_WORDS) return;
    this.sinceWord = 0;
    FlashTextMgr.toast(Lg.GAME.GHOST_GONE_OUT);
  }
}
