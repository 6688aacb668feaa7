import { attempt } from '../../engine/host/report';
import { App } from '../../foundation/channels/App';
import { Def } from '../../foundation/define/Const';
import { LogUtils } from '../../foundation/utils/LogUtils';
import { Utils } from '../../foundation/utils/Utils';
import { saveToAlbum, writePicture } from '../album';
import { followLink } from '../friendLink';
import { host } from '../host';
import { inviteAccountOf } from '../launchQuery';
import type { RenderTarget } from '../MiniGameHost';
import { type LoginCallback, PlatBase } from '../PlatBase';
import type { ClubButton } from './WeChat';
import { watchUpdates } from './watchUpdates';

/** The versions of the host that brought these. */
const UPDATES_SINCE = '1.9.90';
const CLUB_BUTTON_SINCE = '2.0.3';

/** WeChat doesn't name the player to the game, so all who have logged in have this id. */
const LOGGED_IN = 1;

/** What WeChat does for the game. */
export class WXMgr extends PlatBase {
  private _userId: number = Def.INVALID;
  private _inviteAccount: string | undefined;
  private _clubBtn: ClubButton | undefined;

  override get userId(): number {
    return this._userId;
  }

  override get isLogin(): boolean {
    return this._userId !== Def.INVALID;
  }

  override init(): void {
    this._userId = Def.INVALID;
    const wx = host.weChat;
    if (!wx) return super.init();
    this._sys = attempt(() => wx.getSystemInfoSync());
    LogUtils.log('[WXMgr] system:', this._sys);

    const launch = attempt(() => wx.getLaunchOptionsSync());
    this._inviteAccount = inviteAccountOf(launch);
    followLink(launch);

    attempt(() => wx.setKeepScreenOn({ keepScreenOn: true }));
  }

  /**
   * The game server isn't told: it knows the player by the operator's open id. A login that fails gives no answer. In a
   * plain browser nobody names the player, so there it is the device's id.
   */
  override login(cb?: LoginCallback | null): void {
    const wx = host.weChat;
    if (!wx) return App.SERVER_URL ? super.login(cb) : cb?.();
    const success = (): void => {
      this._userId = LOGGED_IN;
      // Never the result itself: whoever has its code can log in as the player.
      LogUtils.log('[WXMgr] wx.login success:', 'ok');
      cb?.();
    };
    attempt(() => wx.login({ success, fail: (error) => LogUtils.warn('[WXMgr] wx.login failed:', error?.errno) }));
  }

  override getInviteAccount(): string | undefined {
    return this._inviteAccount;
  }

  override saveFile(target: RenderTarget): string | null {
    return host.weChat ? writePicture(target) : null;
  }

  override saveToPhoto(filePath?: string | null): void {
    saveToAlbum(host.weChat, filePath);
  }

  override registerUpdate(cb?: (hasUpdate: boolean) => void): void {
    const wx = host.weChat;
    if (!wx) return;
    if (Utils.isVersionBigger(UPDATES_SINCE, this._sys)) watchUpdates(wx, cb);
    else cb?.(false);
  }

  override showClubButton(show: boolean, x: number, y: number, width: number, height: number): boolean | undefined {
    LogUtils.warn('[showClubButton] x:', x, '---y:', y);
    const wx = host.weChat;
    if (!wx) return undefined;
    if (!Utils.isVersionBigger(CLUB_BUTTON_SINCE, this._sys)) return false;
    if (!this._clubBtn) {
      const ratio = (this._sys?.windowWidth ?? App.VIEW_WIDTH) / App.VIEW_WIDTH;
      const style = { left: x * ratio, top: y * ratio, width: width * ratio, height: height * ratio };
      LogUtils.log('[showClubButton]', ratio, style);
      // Players see the game's own picture under a button without an icon.
      this._clubBtn = wx.createGameClubButton({ icon: App.DEBUG ? 'green' : '', style });
      this._clubBtn.onTap(() => LogUtils.log('[WXMgr] click game area'));
    }
    if (show) this._clubBtn.show();
    else this._clubBtn.hide();
    return true;
  }

  override vibrateShort(): void {
    if (this.isVibrate) host.weChat?.vibrateShort({ type: 'heavy' });
  }

  override vibrateLong(): void {
    if (!this.isVibrate) return;
    host.weChat?.vibrateLong({
      success: () => LogUtils.log('[WXMgr] 振动成功'),
      fail: () => LogUtils.log('[WXMgr] 振动失败'),
    });
  }

  override setClipboardData(text: string | number): void {
    attempt(() => host.weChat?.setClipboardData({ data: String(text) }));
  }

  /** The text comes later, or null when the clipboard can't be read. */
  override getClipboardData(cb?: (text: string | null) => void): undefined {
    const fail = (): void => cb?.(null);
    attempt(() => host.weChat?.getClipboardData({ success: ({ data }) => attempt(() => cb?.(data)), fail }), fail);
  }
}
