import { attempt } from '../../engine/host/report';
import { App } from '../../foundation/channels/App';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import { LogUtils } from '../../foundation/utils/LogUtils';
import { host } from '../host';
import { type LoginCallback, PlatBase } from '../PlatBase';

/** Seconds after which a login that hasn't answered has failed, for the time being. */
const PATIENCE = 15;

/** What Huawei's phones do for the game. */
export class HWMgr extends PlatBase {
  override init(): void {
    if (!host.quickGame) return super.init();
    this._sys = attempt(() => host.quickGame?.getSystemInfoSync());
  }

  /** With the host's own dialog, for a player who isn't logged in. A failure may be followed by a late success. */
  override login(cb?: LoginCallback | null): void {
    this.loginWithReal(1, cb);
  }

  override withReal(cb?: LoginCallback): void {
    this.loginWithReal(0, cb);
  }

  private loginWithReal(forceLogin: 0 | 1, cb?: LoginCallback | null): void {
    let told: boolean | undefined;
    const answer = (succeeded: boolean): void => {
      if (told || told === succeeded) return;
      told = succeeded;
      cb?.(succeeded);
    };
    const fail = (error?: unknown, code?: number): void => {
      LogUtils.warn('[HWMgr] game login with real fail:', error, ', code:', code);
      answer(false);
    };
    const success = (): void => {
      // Never the result itself: whoever has its signature can log in as the player.
      LogUtils.log('[HWMgr] Game login success:', 'ok');
      this._isLogin = true;
      answer(true);
    };
    TimerMgr.inst.once(PATIENCE, () => answer(false));
    const { quickGame } = host;
    attempt(() => quickGame?.gameLoginWithReal?.({ forceLogin, appid: App.GAME_APP_ID, success, fail }), fail);
  }
}
