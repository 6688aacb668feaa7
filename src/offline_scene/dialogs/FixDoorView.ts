import { AdMgr } from '../../ads/AdMgr';
import { stage } from '../../engine/Stage';
import { App } from '../../foundation/channels/App';
import { getLimitConfig } from '../../foundation/channels/remoteSwitches';
import { UI } from '../../foundation/define/UIDefine';
import { type Answered, answerLater, OfferDialog } from '../../game_scene/dialogs/OfferDialog';
import { ViewMgr } from '../../ui/views/ViewMgr';

/** The dialog has just gone, and the player should see his door rise. */
const SECONDS_UNTIL_REPAIR = 0.3;
const BUTTON_STEP = 100;
const DIALOGS_IN_THE_WAY = [UI.UPGRADE_VIEW, UI.UPGRADE_JUMP_VIEW, UI.BUILDING_VIEW, UI.UPGRADE_GHOST_VIEW];

/** The player's door has fallen. The game waits until he has saved it with a video, or given it up. */
export class FixDoorView extends OfferDialog<'FixDoorView', UI.FIX_DOOR> {
  static readonly viewName = 'FixDoorView';

  protected override initButton(): void {
    super.initButton();
    this.addClick(this.ui.btnNormal, this.onClose);
  }

  protected override onInit(): void {
    this.ui.btnVideo.active = true;
    if (App.BANNER_UI[this.uiKey]) {
      if (getLimitConfig().checkopen === 0) return;
      this.putButtonsAboveBanner();
    }
    for (const key of DIALOGS_IN_THE_WAY) if (ViewMgr.inst.isShow(key)) ViewMgr.inst.close(key);
  }

  protected override reply(answered: Answered, accepted: boolean): void {
    if (accepted) answerLater(answered, true, SECONDS_UNTIL_REPAIR);
    else answered(false);
  }

  private putButtonsAboveBanner(): void {
    const { btnVideo, btnCusVideo, btnNormal } = this.ui;
    const lowest = -stage.height / 2 + AdMgr.inst.getBannerHeight() + btnNormal.height;
    btnNormal.setPosition(0, lowest);
    for (const button of [btnVideo, btnCusVideo]) button.setPosition(0, lowest + BUTTON_STEP);
  }
}
