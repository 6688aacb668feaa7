import { BundleName } from '../../foundation/define/Const';
import type { UI } from '../../foundation/define/UIDefine';
import { setLabel } from '../../ui/nodes/labels';
import { ClosableView } from '../../ui/views/ClosableView';

/** Tells the new player what to do next. The guide alone opens and closes it. */
export class GuideGameTipsView extends ClosableView<'GuideGameTipsView', UI.GUIDE_GAME_TIPS> {
  static override readonly bundleName = BundleName.GUIDE;
  static readonly viewName = 'GuideGameTipsView';

  protected override onInit(content: string): void {
    setLabel(this.ui.labContent, content);
  }
}
