import { pageSetting } from '../engine/host/page';
import { App } from '../foundation/channels/App';
import { Def } from '../foundation/define/Const';
import { EventMgr } from '../foundation/events/EventMgr';
import { Evt } from '../foundation/events/Evt';
import type { Handler } from '../foundation/Handler';
import { HttpApi } from '../foundation/http/HttpBase';
import { HttpMgr } from '../foundation/http/HttpMgr';
import { LogUtils } from '../foundation/utils/LogUtils';
import { Utils } from '../foundation/utils/Utils';
import { LogicMgr } from '../lockstep/LogicMgr';
import { lastKnownId } from './accountId';
import { isPlainPage } from './host';
import { roomIdOf } from './launchQuery';
import type { RenderTarget, SystemInfo, UserInfo } from './MiniGameHost';

const NO_OPEN_ID = String(Def.INVALID);

export type LoginCallback = (succeeded?: boolean) => void;

/** What a host can do for the game, and what is done where it can't. A channel's class replaces what its host offers. */
export class PlatBase {
  isVibrate = true;

  /** Whether the player has logged in at the host, where the game asks for that. */
  protected _isLogin = false;
  protected _sys: SystemInfo | undefined;
  private _openId = NO_OPEN_ID;
  private readonly _userInfo: UserInfo = { nickName: '', avatarUrl: '' };
  private clipboardStr: string | undefined;

  get userId(): number | string {
    return Def.INVALID;
  }

  get isLogin(): boolean {
    return this._isLogin;
  }

  /** The game server knows the player by the host's id. The operator's would make another player of him there. */
  get namesPlayer(): boolean {
    return false;
  }

  /** The player's id at the operator's; "-1" until that login has answered. */
  get openId(): string {
    return this._openId;
  }

  set openId(id: unknown) {
    if (id && (typeof id === 'string' || typeof id === 'number')) this._openId = String(id);
  }

  get userInfo(): UserInfo {
    return this._userInfo;
  }

  /** What is empty keeps its old value. The game server hears of a profile only when it is whole. */
  set userInfo(told: Partial<UserInfo> | null | undefined) {
    const nickName = told?.nickName || this._userInfo.nickName;
    const avatarUrl = told?.avatarUrl || this._userInfo.avatarUrl;
    this._userInfo.nickName = nickName;
    this._userInfo.avatarUrl = avatarUrl;
    if (!App.SERVER_URL || !nickName || !avatarUrl) return;
    HttpMgr.inst.whenLoggedIn(() =>
      HttpMgr.inst.post(HttpApi.SetUserInfo, { avatarUrl, nickName }, ({ err }) => {
        LogUtils.log('PlatBase.[set]userInfo resp:', err);
      }),
    );
  }

  init(): void {
    // A host tells the way that led into the game. In a plain browser it stands in the address.
    if (isPlainPage()) LogicMgr.inst.friendRoomId = roomIdOf({ query: { roomId: pageSetting('roomId') ?? '' } });
    EventMgr.inst.on(Evt.RELOGIN, this.relogin, this);
  }

  /**
   * Logs in to the game server, unless the operator has named the player by now: that login stands. Without a game server
   * no answer comes.
   */
  login(cb?: LoginCallback | null): void {
    LogUtils.log('[PlatBase] login');
    if (this._openId === NO_OPEN_ID) HttpMgr.inst.sendLogin(lastKnownId(), ({ err }) => cb?.(!err));
    else cb?.(true);
  }

  setClipboardData(text: string | number): void {
    LogUtils.log('[PlatBase] 复制');
    this.clipboardStr = String(text);
    Utils.setClipboard(this.clipboardStr, (copied) => LogUtils.log(`[PlatBase] ${copied ? '复制成功' : '复制失败'}`));
  }

  /** A page may not read the clipboard. All it has is what the game itself copied, if that can be a room's number. */
  getClipboardData(cb?: (text: string | null) => void): string | undefined {
    const text = this.clipboardStr;
    if (!text || !Number(text)) return undefined;
    cb?.(text);
    return text;
  }

  getSysInfo(): SystemInfo | undefined {
    return this._sys;
  }

  /** The account of the player whose link started the game. */
  getInviteAccount(): string | undefined {
    return undefined;
  }

  /** Places the host's club button, in design pixels from the top left, and tells whether there is one. */
  showClubButton(_show: boolean, _x: number, _y: number, _width: number, _height: number): boolean | undefined {
    return undefined;
  }

  /** Writes a picture to a temporary file and gives its path. */
  saveFile(_target: RenderTarget): string | null {
    return null;
  }

  /** Asks the player to allow something, such as "scope.userInfo". */
  requestAuth(_scope: string, _ok?: Handler<[{ userInfo: UserInfo }]>, _done?: Handler<[]>): void {}
  /** Logs in under the player's real name. */
  withReal(_cb?: LoginCallback): void {}
  registerUpdate(_cb?: (hasUpdate: boolean) => void): void {}
  saveToPhoto(_path?: string | null): void {}
  vibrateShort(): void {}
  vibrateLong(): void {}
  onUnatorized(): void {}
  sendLogin(): void {}
  saveImg(): void {}
  onSubscriptTouch(): void {}
  cancelSubscrbeTouch(): void {}
  onSubscribeMessage(): void {}
  hasInstallShotcut(): void {}
  installShotcut(): void {}
  reportMonitor(): void {}

  /** The game server has forgotten the player, who comes back under the id that it knew last. */
  private relogin(): void {
    if (this._openId === NO_OPEN_ID) this.login();
    else HttpMgr.inst.sendLogin(this._openId);
  }
}
