import { App } from '../../foundation/channels/App';
import type { UI } from '../../foundation/define/UIDefine';
import { OfferDialog } from '../../game_scene/dialogs/OfferDialog';
import { MapMgr } from '../../offline/map/MapMgr';

/** Offers what a crate holds: a player's very first for nothing, the others for a video. The game waits meanwhile. */
export class AirdropView extends OfferDialog<'AirdropView', UI.AIRDROP> {
  static readonly viewName = 'AirdropView';

  private readonly map = MapMgr.inst;

  protected override initButton(): void {
    this.addClick(this.ui.btnGet, this.onClickBtnGet);
  }

  protected override onInit(): void {
    this.map.setPause('airdrop', true);
    this.ui.imgVideo.active = MapMgr.inst.crates.isVideo() && !App.NO_AD;
  }

  protected override onClosed(): void {
    this.map.setPause('airdrop', false);
    super.onClosed();
  }

  private onClickBtnGet(): void {
    if (MapMgr.inst.crates.isVideo()) this.acceptForVideo(this.ui.btnGet);
    else this.answer(true);
  }
}
