import { App } from '../../foundation/channels/App';
import { UI } from '../../foundation/define/UIDefine';
import { LogUtils } from '../../foundation/utils/LogUtils';
import { ClosableView } from '../../ui/views/ClosableView';
import { ViewMgr } from '../../ui/views/ViewMgr';
import { host } from '../host';
import { plat } from '../native/plat';

/** Leads to the legal texts, and in a native app to the phone's permissions until they have been asked for. */
export class PolicyView extends ClosableView<'PolicyView', UI.POLICY> {
  static readonly viewName = 'PolicyView';

  protected override initButton(): void {
    const { ui } = this;
    this.addClick(ui.btnPrivacy, () => this.read(1));
    this.addClick(ui.btnUser, () => this.read(2));
    this.addClick(ui.btnPower, () => plat.call('showApplicationInfo'));
  }

  protected override onInit(): void {
    this.ui.btnPower.active = App.SHOW_QUANXIAN && Boolean(host.nativeShell) && lacksPermissions();
  }

  private read(kind: number): void {
    this.opening.answer(() => ViewMgr.inst.show(UI.PRIVACYCONTENT_VIEW, kind));
  }
}

function lacksPermissions(): boolean {
  const asked = plat.exec('boolean', 'isRequestPermissions');
  LogUtils.log('[PolicyView] isRequestPermissions 1:', asked);
  return asked === false;
}
