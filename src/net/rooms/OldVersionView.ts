import { reloadPage } from '../../engine/host/page';
import { Lg } from '../../foundation/define/Language';
import type { UI } from '../../foundation/define/UIDefine';
import { isPlainPage } from '../../platform/host';
import { setLabel } from '../../ui/nodes/labels';
import { ClosableView } from '../../ui/views/ClosableView';

/** The friend's game is another version, so the two would play different matches. A page can fetch the latest one at once. */
export class OldVersionView extends ClosableView<'OldVersionView', UI.OLD_VERSION> {
  static readonly viewName = 'OldVersionView';

  protected override initButton(): void {
    this.addClick(this.ui.btnOk, () => (isPlainPage() ? reloadPage() : this.close()));
  }

  protected override onInit(): void {
    const { TEXT, BUTTON } = isPlainPage() ? Lg.OLD_VERSION.PAGE : Lg.OLD_VERSION.PACKAGE;
    setLabel(this.ui.labMessage, TEXT);
    setLabel(this.ui.btnOk.child('_label'), BUTTON);
  }
}
