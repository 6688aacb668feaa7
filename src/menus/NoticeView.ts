import { BundleName } from '../foundation/define/Const';
import { Lg } from '../foundation/define/Language';
import type { UI } from '../foundation/define/UIDefine';
import { setLabel } from '../shell/nodes/labels';
import { BaseView } from '../shell/views/BaseView';
import { NoticeMgr } from './NoticeMgr';

/** News for the players. No menu opens it as long as there are none. */
export class NoticeView extends BaseView<'NoticeView', UI.NOTICE> {
  static readonly bundleName = BundleName.HOME;
  static readonly viewName = 'NoticeView';

  override onClose(): void {
    this.close();
  }

  protected override initButton(): void {
    this.addClick(this.ui.btnClose, this.onClose);
  }

  protected override onInit(): void {
    setLabel(this.ui.labContent, NoticeMgr.inst.content || Lg.NOTICE.DEFAULT);
  }
}
