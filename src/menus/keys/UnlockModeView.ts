import { VivoMgr } from '../../ads/placement/VivoMgr';
import { BundleName } from '../../foundation/define/Const';
import type { UI } from '../../foundation/define/UIDefine';
import { CompUtils } from '../../shell/nodes/CompUtils';
import { BaseView } from '../../shell/views/BaseView';

/** Asks for the one video that unlocks a mode for good. */
export class UnlockModeView extends BaseView<'game/UnlockModeView', UI.UNLOCK_MODE_VIEW> {
  static readonly bundleName = BundleName.GAME;
  static readonly viewName = 'game/UnlockModeView';

  private answered?: (watched: boolean) => void;

  override onClose(): void {
    this.answer(false);
  }

  protected override initButton(): void {
    const { btnVideo, btnCusVideo, btnClose, btnClose1 } = this.ui;
    for (const button of [btnVideo, btnCusVideo]) {
      this.addClick(button, () => {
        VivoMgr.inst.hideBanner(this.uiKey);
        this.opening.video(button, () => this.answer(true));
      });
    }
    for (const button of [btnClose, btnClose1]) this.addClick(button, this.onClose);
  }

  protected override onInit(text: string, answered: (watched: boolean) => void): void {
    this.answered = answered;
    CompUtils.setLabel(this.ui.labContent, text);
    this.updateVideoIcon(this.ui.btnVideo);
  }

  private answer(watched: boolean): void {
    this.opening.answer(() => this.answered?.(watched));
  }
}
