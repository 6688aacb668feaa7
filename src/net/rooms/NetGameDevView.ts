import { BundleName } from '../../foundation/define/Const';
import type { UI } from '../../foundation/define/UIDefine';
import { BaseView } from '../../shell/views/BaseView';

/** Says that the operator hasn't opened the online game yet. */
export class NetGameDevView extends BaseView<'ui/game/NetGameDevView', UI.NET_GAME_DEV> {
  static readonly bundleName = BundleName.GAME;
  static readonly viewName = 'ui/game/NetGameDevView';

  override onClose(): void {
    this.close();
  }

  protected override initButton(): void {
    this.addClick(this.ui.btnClose, this.onClose);
  }
}
