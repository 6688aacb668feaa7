import { BundleName } from '../foundation/define/Const';
import { Lg } from '../foundation/define/Language';
import type { UI } from '../foundation/define/UIDefine';
import { setLabel } from '../ui/nodes/labels';
import { ClosableView } from '../ui/views/ClosableView';
import { NoticeMgr } from './NoticeMgr';

/** News for the players. No menu opens it as long as there are none. */
export class NoticeView extends ClosableView<'NoticeView', UI.NOTICE> {
  static override readonly bundleName = BundleName.HOME;
  static readonly viewName = 'NoticeView';

  protected override onInit(): void {
    setLabel(this.ui.labContent, NoticeMgr.inst.content || Lg.NOTICE.DEFAULT);
  }
}
