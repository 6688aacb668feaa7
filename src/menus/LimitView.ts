import type { UI } from '../foundation/define/UIDefine';
import { ClosableView } from '../ui/views/ClosableView';
import { LimitMgr } from './LimitMgr';

/** Offers endless coins in the next single game for a video. */
export class LimitView extends ClosableView<'LimitView', UI.LIMIT> {
  static readonly viewName = 'LimitView';

  private unlocked?: () => void;

  protected override initButton(): void {
    this.addClick(this.ui.btnVideo, this.onVideo);
  }

  protected override onInit(unlocked?: () => void): void {
    this.unlocked = unlocked;
    this.updateVideoIcon(this.ui.btnVideo);
  }

  private onVideo(): void {
    this.opening.purchase(
      this.ui.btnVideo,
      () => LimitMgr.inst.buyGame(),
      () => this.opening.answer(() => this.unlocked?.()),
    );
  }
}
