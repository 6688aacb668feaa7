import { attempt } from '../../engine/host/report';
import { App } from '../../foundation/channels/App';
import { Channel } from '../../foundation/channels/Channel';
import { getLimitConfig } from '../../foundation/channels/remoteSwitches';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { host } from '../../platform/host';
import { PlatMgr } from '../../platform/PlatMgr';
import { fetchProfile } from '../../platform/profile';
import type { UserInfoButton } from '../../platform/weChat/WeChat';
import { hostBoxOf } from '../../shell/views/ads/hostPlaces';
import type { BaseView } from '../../shell/views/BaseView';
import { ViewMgr } from '../../shell/views/ViewMgr';

const STYLE = { lineHeight: 38, color: '#ffffff', textAlign: 'center', fontSize: 20, borderRadius: 6 };

/** WeChat tells a player's name only after a tap on a button of its own. So a clear one lies over the online button. */
export class AuthOverlay {
  private button: UserInfoButton | undefined;

  constructor(private readonly menu: BaseView) {}

  open(): void {
    const wx = App.CHANNEL === Channel.WX ? host.weChat : undefined;
    if (!wx || !Number(getLimitConfig().netgameopen) || PlatMgr.inst.userInfo.nickName) return;
    const follow = (show: boolean): void => (show ? this.button?.show() : this.button?.hide());
    EventMgr.inst.on(Evt.CTRL_NET_MODEL_WX_AUTH_BTN, follow, this.menu);
    EventMgr.inst.on(Evt.GET_WX_AUTH_RESULT, (granted) => granted && this.destroy(), this.menu);
    fetchProfile(wx, (known) => known || attempt(() => this.create()));
  }

  destroy(): void {
    this.button?.destroy();
    this.button = undefined;
  }

  private create(): void {
    const { btnNet } = this.menu.entries;
    // The host may answer when the game has begun, and would draw its button over that.
    if (this.menu.isClosed() || !btnNet?.active) return;
    this.destroy();
    this.button = host.weChat?.createUserInfoButton({
      type: 'text',
      text: App.DEBUG ? 'AUTH' : '',
      style: { ...hostBoxOf(btnNet), ...STYLE, backgroundColor: App.DEBUG ? '#F0F0F0FF' : '#00000000' },
    });
    this.button?.onTap(({ userInfo }) => {
      if (!userInfo) return;
      PlatMgr.inst.userInfo = userInfo;
      this.destroy();
    });
    ViewMgr.inst.checkMainWxAuth();
  }
}
