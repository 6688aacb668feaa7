/*
 * Connects the game to the player's Kuaishou account: launch invitation, login, profile and the
 * page to follow. A login has two steps: the host gives an id, then the game server is told that
 * id and answers with its own id and perhaps a profile. A host login that fails is handed to
 * HttpMgr for a later try. Where the host object is absent, `init` and `openId` fall back to
 * PlatBase, as does `login` if there is a server.
 */
import { attempt } from '../../engine/host/report';
import { App } from '../../foundation/channels/App';
import { Def } from '../../foundation/define/Const';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import type { Handler } from '../../foundation/Handler';
import { HttpMgr } from '../../foundation/http/HttpMgr';
import { LogUtils } from '../../foundation/utils/LogUtils';
import { LogicMgr } from '../../lockstep/LogicMgr';
import { host } from '../host';
import { roomIdInText } from '../launchQuery';
import type { HostError, UserInfo } from '../MiniGameHost';
import { type LoginCallback, PlatBase } from '../PlatBase';

const APP_ID = import.meta.env.VITE_KS_APP_ID ?? '';
const ACCOUNT = { accountType: 'CPServiceAccount' } as const;

/** What Kuaishou does for the game. */
export class KSPlatMgr extends PlatBase {
  nickName = '';
  private _userId: number | string = Def.INVALID;
  /** The player's id at Kuaishou, by which the game server knows him. */
  private gameUserId = String(Def.INVALID);

  /**
   * The server's `openid`, not the host's id. It is Def.INVALID until the server has sent one.
   */
  override get userId(): number | string {
    return this._userId;
  }

  /**
   * Looked up at each use, so the getter and the setter of `openId` switch sides together.
   */
  override get namesPlayer(): boolean {
    return Boolean(host.kuaishouAccounts);
  }

  override get openId(): string {
    return this.namesPlayer ? this.gameUserId : super.openId;
  }

  /** The operator has an id of his own for the player. */
  override set openId(id: unknown) {
    if (!this.namesPlayer) super.openId = id;
  }

  override init(): void {
    const ks = host.kuaishouAccounts;
    if (!ks) return super.init();
    // The host wants this before its other calls.
    attempt(() => ks.init({ appId: APP_ID }));
    const invitation = attempt(() => ks.getLaunchOptionsSync())?.extension?.name;
    LogUtils.log('[KSPlatMgr] option:', invitation);
    const roomId = roomIdInText(invitation);
    // An invitation without a room leaves the number that is already there.
    if (roomId) LogicMgr.inst.friendRoomId = roomId;
    // Once the host has named the player, only the server step is repeated. Otherwise the login
    // starts from the beginning.
    EventMgr.inst.on(Evt.RELOGIN, () => (this._isLogin ? this.enterServer() : this.login()), this);
  }

  /** One that fails gives no answer. It is tried again later. */
  override login(cb?: LoginCallback | null): void {
    const ks = host.kuaishouAccounts;
    if (!ks) return App.SERVER_URL ? super.login(cb) : cb?.();
    const success = ({ gameUserId }: { gameUserId: string }): void => {
      // Never the id itself: whoever has it can log in as the player.
      LogUtils.log('[KSPlatMgr] 登录成功:', 'ok');
      // Stands for the host's login alone. It stays true if the server then refuses, so a relogin
      // goes straight to the server.
      this._isLogin = true;
      this.gameUserId = gameUserId;
      this.enterServer(cb);
    };
    const fail = (error?: HostError): void => {
      LogUtils.warn('[KSPlatMgr] 登录失败:', error?.errMsg);
      // By the time of the retry another login may have succeeded, and then none is started. `cb`
      // goes along, so the caller hears of a later success.
      HttpMgr.inst.tryLoginLater(() => this._isLogin || this.login(cb));
    };
    attempt(() => ks.login({ success, fail }), fail);
  }

  /** Unlike on other channels, `done` also hears of a refusal. */
  override requestAuth(
    _scope: string,
    ok?: Handler<[Partial<UserInfo> & { userInfo?: UserInfo }]>,
    done?: Handler<[granted?: boolean]>,
  ): void {
    const ks = host.kuaishouAccounts;
    const keep = ({ userName: nickName, userHead: avatarUrl }: { userName: string; userHead: string }): void => {
      const userInfo = { nickName, avatarUrl };
      this.userInfo = userInfo;
      this.nickName = nickName;
      // The values are given both flat and under `userInfo`, since the handler's type allows for
      // either. `ok` runs before `done`.
      ok?.exec({ ...userInfo, userInfo });
      done?.exec(true);
    };
    const refused = (error?: HostError): void => {
      LogUtils.log('[KSPlatMgr] authorize failed:', error?.errMsg);
      ok?.exec({});
      done?.exec(false);
    };
    const success = (): void => ks?.getUserInfo({ success: keep });
    attempt(() => ks?.authorize({ scope: 'Scope.userInfo', success, fail: refused }));
  }

  checkFollowState(): void {
    const success = (state: unknown): void => LogUtils.log('[KSPlatMgr] checkFollowState:', state);
    host.kuaishouAccounts?.checkFollowState({ ...ACCOUNT, success });
  }

  /** Opens the page of the game's own account. */
  openUserProfile(): void {
    const success = (answer: unknown): void => LogUtils.log('[KSPlatMgr] openUserProfile:', answer);
    host.kuaishouAccounts?.openUserProfile({ ...ACCOUNT, success });
  }

  /**
   * An error leaves id and profile untouched, and `cb` gets false. A `user` without a name is
   * ignored as a whole, so a picture alone doesn't replace the known profile.
   */
  private enterServer(cb?: LoginCallback | null): void {
    HttpMgr.inst.ksLogin(this.gameUserId, ({ err, openid, user }) => {
      if (!err) {
        if (openid) this._userId = openid;
        if (user?.nickName) {
          this.userInfo = user;
          this.nickName = user.nickName;
        }
      }
      cb?.(!err);
    });
  }
}
