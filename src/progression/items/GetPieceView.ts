import { BundleName, Mp3Key } from '../../foundation/define/Const';
import type { UI } from '../../foundation/define/UIDefine';
import { AudioMgr } from '../../shell/audio/AudioMgr';
import { setLabel } from '../../shell/nodes/labels';
import { showFitted } from '../../shell/nodes/pictures';
import { BaseView } from '../../shell/views/BaseView';
import { SkinMgr } from '../skins/SkinMgr';

/** The skin pieces of a game on the boss map: the player takes them as they are, or twice as many for a video. */
export class GetPieceView extends BaseView<'GetPieceView', UI.GET_PIECE> {
  static readonly bundleName = BundleName.BATTLE_PASS;
  static readonly viewName = 'GetPieceView';
  static readonly picturesToAwait = () => [];

  private pieceId = 0;
  private count = 0;
  private closed?: () => void;

  protected override initButton(): void {
    const { btnGet, btnDouble } = this.ui;
    this.addClick(btnGet, this.take);
    this.addClick(btnDouble, this.onDouble);
  }

  protected override onInit(pieceId: number, count: number, closed?: () => void): void {
    this.pieceId = pieceId;
    this.count = count;
    this.closed = closed;
    this.updateVideoIcon(this.ui.btnDouble);
    setLabel(this.ui.labNum, `x${count}`);
    showFitted(this.ui.imgPiece, BundleName.SKIN_PIECE, String(pieceId));
  }

  /** The video brings as many once more, though the player may have taken the others meanwhile. */
  private onDouble(): void {
    const { pieceId, count } = this;
    const takeOthers = this.opening.guard(() => this.take());
    this.opening.purchase(this.ui.btnDouble, () => SkinMgr.inst.addPieces(pieceId, count), takeOthers);
  }

  private take(): void {
    this.opening.answer(() => {
      SkinMgr.inst.addPieces(this.pieceId, this.count);
      AudioMgr.inst.play(false, Mp3Key.LEVELUP);
      this.closed?.();
    });
  }
}
