/*
 * Shows one kind of skin piece with its count and offers two buttons: take, or double for a video.
 * Only the extra pieces are added here; taking just plays a sound and calls back.
 */
import { BundleName, Mp3Key } from '../../foundation/define/Const';
import type { UI } from '../../foundation/define/UIDefine';
import { AudioMgr } from '../../ui/audio/AudioMgr';
import { setLabel } from '../../ui/nodes/labels';
import { showFitted } from '../../ui/nodes/pictures';
import { BaseView } from '../../ui/views/BaseView';
import { SkinMgr } from '../skins/SkinMgr';

/** Shows the skin pieces that a game on the boss map has brought. For a video the player gets as many once more, if his skin can use them. */
export class GetPieceView extends BaseView<'GetPieceView', UI.GET_PIECE> {
  static override readonly bundleName = BundleName.BATTLE_PASS;
  static readonly viewName = 'GetPieceView';
  static readonly picturesToAwait = () => [];

  private pieceId = 0;
  private count = 0;
  private closed?: () => void;
  private lowest = 0;

  protected override initButton(): void {
    const { btnGet, btnDouble } = this.ui;
    // Remembered before `onInit` moves the button, which needs the original place each time it
    // runs.
    this.lowest = btnGet.y;
    this.addClick(btnGet, this.take);
    this.addClick(btnDouble, this.onDouble);
  }

  protected override onInit(pieceId: number, count: number, closed?: () => void): void {
    this.pieceId = pieceId;
    this.count = count;
    this.closed = closed;
    const { btnGet, btnDouble } = this.ui;
    this.updateVideoIcon(btnDouble);
    btnDouble.active = SkinMgr.inst.needsPieces(pieceId);
    // Without the double button, the other one moves up into its place.
    btnGet.y = btnDouble.active ? this.lowest : btnDouble.y;
    setLabel(this.ui.labNum, `x${count}`);
    showFitted(this.ui.imgPiece, BundleName.SKIN_PIECE, String(pieceId));
  }

  private onDouble(): void {
    // Copied, so that the purchase pays for the pieces shown when the button was pressed, even if
    // the fields change meanwhile.
    const { pieceId, count } = this;
    const close = this.opening.guard(() => this.take());
    // The purchase adds the same count again: with `x3` on screen the player gets 3 more.
    this.opening.purchase(this.ui.btnDouble, () => SkinMgr.inst.addPieces(pieceId, count), close);
  }

  private take(): void {
    this.opening.answer(() => {
      AudioMgr.inst.play(false, Mp3Key.LEVELUP);
      this.closed?.();
    });
  }
}
