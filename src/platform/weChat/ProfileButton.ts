import { hostBoxOf } from '../../ads/screens/hostPlaces';
import type { Node } from '../../engine/tree/Node';
import { App } from '../../foundation/channels/App';
import { LogUtils } from '../../foundation/utils/LogUtils';
import { host } from '../host';
import { PlatMgr } from '../PlatMgr';
import type { UserInfoButton } from './WeChat';

const STYLE = { lineHeight: 38, color: '#ffffff', textAlign: 'center', fontSize: 20, borderRadius: 6 };

/** WeChat tells a player's name only after a tap on a button of its own. So a clear one lies over one of the game's. */
export class ProfileButton {
  private button: UserInfoButton | undefined;

  /** A player who refuses may tap again. */
  cover(node: Node, granted: () => void): void {
    this.remove();
    this.button = host.weChat?.createUserInfoButton({
      type: 'text',
      text: App.DEBUG ? 'AUTH' : '',
      style: { ...hostBoxOf(node), ...STYLE, backgroundColor: App.DEBUG ? '#F0F0F0FF' : '#00000000' },
    });
    this.button?.onTap(({ userInfo }) => {
      LogUtils.log('[ProfileButton] 点击微信授权按钮', Boolean(userInfo));
      if (!userInfo) return;
      PlatMgr.inst.userInfo = userInfo;
      this.remove();
      granted();
    });
  }

  show(on: boolean): void {
    if (on) this.button?.show();
    else this.button?.hide();
  }

  remove(): void {
    this.button?.destroy();
    this.button = undefined;
  }
}
