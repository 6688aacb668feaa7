import { attempt } from '../../engine/host/report';
import { App } from '../../foundation/channels/App';
import type { UI } from '../../foundation/define/UIDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { ClosableView } from '../../ui/views/ClosableView';
import { PlatMgr } from '../PlatMgr';
import { askForProfile, fetchProfile } from '../profile';
import { ProfileButton } from '../weChat/ProfileButton';

/** On the way into a friend's room: asks for the name and the picture that the player has at the host. */
export class UserAuthView extends ClosableView<'UserAuthView', UI.USER_AUTH_VIEW> {
  static readonly viewName = 'UserAuthView';

  private allowed!: () => void;
  private readonly button = new ProfileButton();

  protected override initButton(): void {
    this.addClick(this.ui.btnOk, this.onSetAuth);
  }

  protected override onInit(allowed: () => void): void {
    this.allowed = allowed;
    if (App.players.profile !== 'button' || PlatMgr.inst.userInfo.nickName) return;
    const cover = (known?: boolean): void => {
      if (known === false) attempt(() => this.button.cover(this.ui.btnOk, granted));
    };
    fetchProfile(App.host.app(), this.opening.guard(cover));
  }

  protected override onClosed(): void {
    this.button.remove();
  }

  /** WeChat has its own button above this one until the player has agreed there. */
  private onSetAuth(): void {
    const { opening } = this;
    askForProfile(() => opening.answer(this.allowed));
  }
}

function granted(): void {
  EventMgr.inst.fire(Evt.GET_WX_AUTH_RESULT, true);
}
