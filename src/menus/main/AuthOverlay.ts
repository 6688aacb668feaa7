import { attempt } from '../../engine/host/report';
import { App } from '../../foundation/channels/App';
import { getLimitConfig } from '../../foundation/channels/remoteSwitches';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { PlatMgr } from '../../platform/PlatMgr';
import { fetchProfile } from '../../platform/profile';
import { ProfileButton } from '../../platform/weChat/ProfileButton';
import type { BaseView } from '../../ui/views/BaseView';
import { ViewMgr } from '../../ui/views/ViewMgr';

/** On WeChat, the first tap on the online button asks for the player's name. */
export class AuthOverlay {
  private readonly button = new ProfileButton();

  constructor(private readonly menu: BaseView) {}

  open(): void {
    const wx = App.players.profile === 'button' ? App.host.app() : undefined;
    if (!wx || !Number(getLimitConfig().netgameopen) || PlatMgr.inst.userInfo.nickName) return;
    EventMgr.inst.on(Evt.CTRL_NET_MODEL_WX_AUTH_BTN, (show) => this.button.show(show), this.menu);
    EventMgr.inst.on(Evt.GET_WX_AUTH_RESULT, (granted) => granted && this.destroy(), this.menu);
    fetchProfile(wx, (known) => known || attempt(() => this.create()));
  }

  destroy(): void {
    this.button.remove();
  }

  private create(): void {
    const { btnNet } = this.menu.entries;
    // The host may answer when the game has begun, and would draw its button over that.
    if (this.menu.isClosed() || !btnNet?.active) return;
    this.button.cover(btnNet, () => {});
    ViewMgr.inst.checkMainWxAuth();
  }
}
