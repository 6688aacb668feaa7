import { BundleName } from '../foundation/define/Const';
import { UI } from '../foundation/define/UIDefine';
import { LogUtils } from '../foundation/utils/LogUtils';
import { host } from '../platform/host';
import { PlatMgr } from '../platform/PlatMgr';
import { loadScene } from '../shell/scenes';
import { BaseView } from '../shell/views/BaseView';
import { ViewMgr } from '../shell/views/ViewMgr';

/** Huawei lets nobody play who isn't logged in: over the loading page, the player tries again or leaves. */
export class LoginView extends BaseView<'LoginView', UI.LOGIN> {
  static readonly bundleName = BundleName.GAME;
  static readonly viewName = 'LoginView';

  protected override initButton(): void {
    this.addClick(this.ui.btnLogin, this.onLogin);
    this.addClick(this.ui.btnQuit, this.onQuit);
  }

  /** An impatient player has several logins on their way. Only the first that succeeds may begin the game. */
  private onLogin(): void {
    PlatMgr.inst.login((succeeded) => {
      this.opening.answer(() => (succeeded ? loadScene('game') : ViewMgr.inst.show(UI.LOGIN)));
    });
  }

  private onQuit(): void {
    host.quickGame?.exitApplication?.({
      success: () => LogUtils.log('[LoginView] exit'),
      fail: (error) => LogUtils.warn('[LoginView] exit failed:', error),
    });
  }
}
