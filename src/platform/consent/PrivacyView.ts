import { App } from '../../foundation/channels/App';
import { UI } from '../../foundation/define/UIDefine';
import { Value } from '../../foundation/save/DataDefine';
import { DataMgr } from '../../foundation/save/DataMgr';
import { LogUtils } from '../../foundation/utils/LogUtils';
import { BaseView } from '../../ui/views/BaseView';
import { ViewMgr } from '../../ui/views/ViewMgr';
import { leaveGame } from '../quickGame/leaveGame';

/** Before the first game on some channels: what is collected and why. Only who agrees comes further. */
export class PrivacyView extends BaseView<'PrivacyView', UI.PRIVACY_VIEW> {
  static readonly viewName = 'PrivacyView';

  private agreed!: () => void;

  protected override initButton(): void {
    const { ui } = this;
    this.addClick(ui.btnYes, this.onAgree);
    this.addClick(ui.btnNo, this.onRefuse);
    this.addClick(ui.btnUser, () => ViewMgr.inst.show(UI.PRIVACYCONTENT_VIEW, 0));
    this.addClick(ui.btnPrivacy, () => ViewMgr.inst.show(UI.PRIVACYCONTENT_VIEW, 1));
  }

  protected override onInit(agreed: () => void): void {
    this.agreed = agreed;
    this.explain(false);
  }

  private onAgree(): void {
    DataMgr.inst.setValue(Value.PRIVACY, true);
    this.opening.answer(this.agreed);
  }

  /** Where no host ends the game, the player reads what to do. */
  private onRefuse(): void {
    LogUtils.error('[PrivacyView] refused on channel', App.CHANNEL);
    this.explain(true);
    leaveGame();
  }

  private explain(hasRefused: boolean): void {
    this.ui.labRefused.active = hasRefused;
    this.ui.labPromise.active = !hasRefused;
  }
}
