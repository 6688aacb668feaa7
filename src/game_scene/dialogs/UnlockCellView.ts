import { BundleName } from '../../foundation/define/Const';
import type { UI } from '../../foundation/define/UIDefine';
import { OfferDialog } from './OfferDialog';
import { paintButton } from './shopCards';

/** Offers to open a locked cell of the player's room for a video. The game goes on behind it. */
export class UnlockCellView extends OfferDialog<'UnlockCellView', UI.UNLOCK_CELL> {
  static override readonly bundleName = BundleName.GAME_UI;
  static readonly viewName = 'UnlockCellView';

  protected override onInit(): void {
    paintButton(this.ui.btnVideo, 'green');
  }

  /** The cell's surprise couldn't stand anywhere. */
  protected override initEvent(): void {
    super.initEvent();
    this.game.on('roomLost', this.close, this);
  }
}
