import { KEY_MAX_COUNT } from '../../foundation/define/Const';
import { Lg } from '../../foundation/define/Language';
import type { UI } from '../../foundation/define/UIDefine';
import { Utils } from '../../foundation/utils/Utils';
import { setLabel } from '../../ui/nodes/labels';
import { AskingView } from '../../ui/views/AskingView';
import { KeyMgr } from './KeyMgr';

/** Offers all keys back for a video. */
export class KeyView extends AskingView<'ui/game/KeyView', UI.KEY_VIEW> {
  static readonly viewName = 'ui/game/KeyView';

  protected override initButton(): void {
    this.addClick(this.ui.btnVideo, this.onVideo);
  }

  protected override onInit(answered?: (refilled: boolean) => void): void {
    this.answered = answered;
    setLabel(this.ui.labMain, Utils.fmt(Lg.KEY.ADD_KEY, KEY_MAX_COUNT - KeyMgr.inst.getKeyCount()));
  }

  /** Whatever the dialog was opened for by the video's end has its keys now. */
  private onVideo(): void {
    this.opening.purchase(
      this.ui.btnVideo,
      () => KeyMgr.inst.setKeyCount(KEY_MAX_COUNT),
      () => this.answer(true),
    );
  }
}
