import { BundleName } from '../../foundation/define/Const';
import { setLabel } from '../nodes/labels';
import { BaseView } from '../views/BaseView';

/** Tells the new player what to do next. The guide alone opens and closes it. */
export class GuideGameTipsView extends BaseView<'GuideGameTipsView'> {
  static readonly bundleName = BundleName.GUIDE;
  static readonly viewName = 'GuideGameTipsView';

  override onClose(): void {
    this.close();
  }

  protected override onInit(content: string): void {
    setLabel(this.ui.labContent, content);
  }
}
