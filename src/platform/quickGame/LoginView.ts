import { UI } from '../../foundation/define/UIDefine';
import { loadScene } from '../../ui/scenes';
import { BaseView } from '../../ui/views/BaseView';
import { ViewMgr } from '../../ui/views/ViewMgr';
import { PlatMgr } from '../PlatMgr';
import { leaveGame } from './leaveGame';

/** Huawei lets nobody play who isn't logged in: over the loading page, the player tries again or leaves. */
export class LoginView extends BaseView<'LoginView', UI.LOGIN> {
  static readonly viewName = 'LoginView';

  protected override initButton(): void {
    this.addClick(this.ui.btnLogin, this.onLogin);
    this.addClick(this.ui.btnQuit, leaveGame);
  }

  /** An impatient player has several logins on their way. Only the first that succeeds may begin the game. */
  private onLogin(): void {
    PlatMgr.inst.login((succeeded) => {
      this.opening.answer(() => (succeeded ? loadScene('game') : ViewMgr.inst.show(UI.LOGIN)));
    });
  }
}
