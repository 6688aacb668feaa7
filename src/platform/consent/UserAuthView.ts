import { attempt } from '../../engine/host/report';
import { App } from '../../foundation/channels/App';
import { Channel } from '../../foundation/channels/Channel';
import type { UI } from '../../foundation/define/UIDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { Handler } from '../../foundation/Handler';
import { ClosableView } from '../../ui/views/ClosableView';
import { host } from '../host';
import type { UserInfo } from '../MiniGameHost';
import { PlatMgr } from '../PlatMgr';
import { fetchProfile, PROFILE_SCOPE } from '../profile';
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
    const wx = App.CHANNEL === Channel.WX ? host.weChat : undefined;
    if (!wx || PlatMgr.inst.userInfo.nickName) return;
    const cover = (known?: boolean): void => {
      if (known === false) attempt(() => this.button.cover(this.ui.btnOk, granted));
    };
    fetchProfile(wx, this.opening.guard(cover));
  }

  protected override onClosed(): void {
    this.button.remove();
  }

  /** WeChat has its own button above this one until the player has agreed there. */
  private onSetAuth(): void {
    const goOn = (): void => this.opening.answer(this.allowed);
    if (App.CHANNEL === Channel.WX || (App.CHANNEL === Channel.BYTE && !host.byteDance)) return goOn();
    if (App.CHANNEL !== Channel.BYTE) return;
    const keep = ({ userInfo }: { userInfo: UserInfo }): void => {
      PlatMgr.inst.userInfo = userInfo;
    };
    PlatMgr.inst.requestAuth(PROFILE_SCOPE, Handler.create(keep), Handler.create(this.opening.guard(goOn)));
  }
}

function granted(): void {
  EventMgr.inst.fire(Evt.GET_WX_AUTH_RESULT, true);
}
