/*
 * Puts the question to the player and, after the video, records the mode as unlocked and answers
 * the opener. Text, callback and mode come in anew at each opening, while the buttons are bound
 * separately and read the mode when tapped.
 */
import { VivoMgr } from '../../ads/vivo/VivoMgr';
import type { Node } from '../../engine/tree/Node';
import type { GameModeType } from '../../foundation/define/GameDefine';
import type { UI } from '../../foundation/define/UIDefine';
import { setLabel } from '../../ui/nodes/labels';
import { AskingView } from '../../ui/views/AskingView';
import { UnlockModeMgr } from './UnlockModeMgr';

/** Asks for the one video that unlocks a mode for good. */
export class UnlockModeView extends AskingView<'game/UnlockModeView', UI.UNLOCK_MODE_VIEW> {
  static readonly viewName = 'game/UnlockModeView';

  private mode?: GameModeType;

  protected override initButton(): void {
    const { btnVideo, btnCusVideo, btnClose1 } = this.ui;
    // Each button passes itself on, so the purchase is tied to the one that was tapped.
    for (const button of [btnVideo, btnCusVideo]) {
      this.addClick(button, () => this.onVideo(button));
    }
    this.addClick(btnClose1, this.onClose);
  }

  protected override onInit(text: string, answered: (watched: boolean) => void, mode: GameModeType): void {
    this.answered = answered;
    this.mode = mode;
    setLabel(this.ui.labContent, text);
    this.updateVideoIcon(this.ui.btnVideo);
  }

  private onVideo(button: Node): void {
    // Copied before the video: the save must name the mode that was paid for, even if `this.mode`
    // has changed by then.
    const { mode } = this;
    if (!mode) return;
    VivoMgr.inst.hideBanner(this.uiKey);
    this.opening.purchase(
      button,
      () => UnlockModeMgr.inst.askedUnlockMode(mode),
      // By the video's end it may ask about another mode.
      () => mode === this.mode && this.answer(true),
    );
  }
}
