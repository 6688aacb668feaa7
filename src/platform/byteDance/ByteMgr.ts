import { attempt } from '../../engine/host/report';
import { Lg } from '../../foundation/define/Language';
import type { Handler } from '../../foundation/Handler';
import { OnceKey, Value } from '../../foundation/save/DataDefine';
import { DataMgr } from '../../foundation/save/DataMgr';
import { LogUtils } from '../../foundation/utils/LogUtils';
import { Utils } from '../../foundation/utils/Utils';
import { FlashTextMgr } from '../../ui/toasts/FlashTextMgr';
import { saveToAlbum, writePicture } from '../album';
import { followLink } from '../friendLink';
import { host } from '../host';
import type { HostError, RenderTarget, UserInfo } from '../MiniGameHost';
import { onlyOnce } from '../onlyOnce';
import { type LoginCallback, PlatBase } from '../PlatBase';
import { addShortcut, hasShortcut } from './shortcut';

/** The version of the host that lets players follow the game's account. */
const FOLLOW_SINCE = '1.84.0';
const PLAYER_REFUSED = 21102;

/** What ByteDance's apps do for the game. */
export class ByteMgr extends PlatBase {
  private hasRefused = false;

  override init(): void {
    const tt = host.byteDance;
    if (!tt) return super.init();
    this._sys = attempt(() => tt.getSystemInfoSync());
    LogUtils.log('[ByteMgr] systemInfo:', this._sys);
    followLink(attempt(() => tt.getLaunchOptionsSync()));
  }

  /** Nobody is asked to make an account. A login that fails gives no answer. */
  override login(cb?: LoginCallback | null): void {
    const fail = (error?: HostError): void => {
      LogUtils.warn('[ByteMgr] tt.login failed:', error?.errMsg);
      this._isLogin = false;
      this.openId = '-1';
    };
    const success = (): void => {
      // Never the result itself: whoever has its code can log in as the player.
      LogUtils.warn('[ByteMgr] tt.login success:', 'ok');
      this._isLogin = true;
      cb?.();
    };
    attempt(() => host.byteDance?.login({ force: false, success, fail }), fail);
  }

  override saveFile(target: RenderTarget): string | null {
    return host.byteDance ? writePicture(target) : null;
  }

  override saveToPhoto(filePath?: string | null): void {
    saveToAlbum(host.byteDance, filePath);
  }

  /** Only a player who has allowed it goes on. Who refuses again is led to the host's settings. */
  override requestAuth(scope: string, ok?: Handler<[{ userInfo: UserInfo }]>, done?: Handler<[]>): void {
    const tt = host.byteDance;
    if (!tt) return void done?.exec();
    const success = onlyOnce((reply: { userInfo: UserInfo }) => {
      ok?.exec(reply);
      done?.exec();
    });
    const fetchInfo = (): void => tt.getUserInfo({ success });
    const refused = (error?: HostError): void => {
      LogUtils.log('[ByteMgr] tt.authorize after tt.login failed:', error?.errno, error?.errMsg);
      if (error?.errno !== PLAYER_REFUSED) return;
      if (this.hasRefused) tt.openSetting({ success: fetchInfo });
      this.hasRefused = true;
    };
    const ask = (): void => tt.authorize({ scope, success: fetchInfo, fail: refused });
    const noLogin = (): void => FlashTextMgr.toast(Lg.CANNOT_GET_AUTH_LOGIN_FAILED);
    attempt(() =>
      tt.getSetting({
        success({ authSetting }) {
          LogUtils.log('[ByteMgr]', authSetting[scope] ? '已授权' : '未授权');
          if (authSetting[scope]) fetchInfo();
          else tt.login({ force: false, success: ask, fail: noLogin });
        },
      }),
    );
  }

  /** Opens the page of the game's own account. */
  openUserHome(opened: Handler<[boolean]>): void {
    host.byteDance?.openAwemeUserProfile({ success: () => opened.exec(true) });
  }

  tiktokFocus(opened: Handler<[boolean]>): void {
    if (Utils.isVersionBigger(FOLLOW_SINCE, this._sys)) this.openUserHome(opened);
    else LogUtils.log('[ByteMgr] tiktokFocus: lib version is not ok!');
  }

  /** Notes whether the player follows the game's account. */
  checkTiktokFocusNewFinish(): void {
    if (!Utils.isVersionBigger(FOLLOW_SINCE, this._sys)) return;
    host.byteDance?.checkFollowAwemeState({
      success: ({ hasFollowed }) => DataMgr.inst.setValue(Value.ONCE, OnceKey.tiktokFocus, Number(hasFollowed)),
    });
  }

  addDesk(cb: (added: boolean) => void): void {
    addShortcut(cb);
  }

  checkDeskStatus(cb: (exists: boolean) => void): void {
    hasShortcut(cb);
  }

  override setClipboardData(text: string | number): void {
    if (!host.byteDance) return super.setClipboardData(text);
    attempt(() => host.byteDance?.setClipboardData({ data: String(text) }));
  }

  /** The text comes later, and is empty when the clipboard can't be read. */
  override getClipboardData(cb?: (text: string | null) => void): string | undefined {
    const tt = host.byteDance;
    if (!tt) return super.getClipboardData(cb);
    const fail = (): void => cb?.('');
    attempt(() => tt.getClipboardData({ success: ({ data }) => attempt(() => cb?.(data)), fail }), fail);
    return undefined;
  }
}
