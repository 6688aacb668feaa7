import { BundleName } from '../../foundation/define/Const';
import type { UI } from '../../foundation/define/UIDefine';
import { BaseView } from '../../shell/views/BaseView';

/** Tells that the player's next ghost is twice as quick. The gift is stored before this opens. */
export class EggCrazyView extends BaseView<'EggCrazyView', UI.EGG_CRAZY_VIEW> {
  static readonly bundleName = BundleName.GAME;
  static readonly viewName = 'EggCrazyView';

  override onClose(): void {
    this.close();
  }

  protected override initButton(): void {
    this.addClick(this.ui.btnClose, this.onClose);
  }
}
