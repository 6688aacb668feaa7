import type { NativeShell } from '../src/platform/host';

type Argument = string | number | boolean;
type Callbacks = Record<string, ((...args: Argument[]) => void) | undefined>;

/** The game's side of the bridge: the shell finds it by these names. */
const globals = globalThis as { plat?: Callbacks; BaseH5Game?: Callbacks };

/** The app of an Android or iOS build, for tests and development: put one on the global `nativeShell`. */
export class NativeShellStandIn implements NativeShell {
  isLoggedIn = true;
  /** Whether the phone has asked the player for its permissions. */
  hasAskedPermissions = false;
  deviceId = 'device';
  /** Whoever decides for the player. Without one, nothing is answered until a test calls `tell`. */
  player?: (question: string) => Promise<boolean>;
  /** What the game has called, as class, method and arguments. */
  readonly calls: (readonly [string, string, ...Argument[]])[] = [];

  call(className: string, method: string, ...args: Argument[]): unknown {
    this.calls.push([className, method, ...args]);
    // On iOS the name of a method that takes something ends with ":".
    switch (method.replace(/:$/, '')) {
      case 'isLoginSucess':
        return this.isLoggedIn;
      case 'isRequestPermissions':
        return this.hasAskedPermissions;
      case 'getDeviceId':
        return this.deviceId;
      case 'setAdEvenInterstitialAdTimeValue':
        return '';
      case 'showVideo':
        this.tell('onVideoShow');
        this.player?.('A video plays').then((watched) => this.tell(watched ? 'onVideoComplete' : 'onVideoClose'));
        break;
      case 'showRewardVideoAd':
        this.player?.('A video plays').then((watched) => this.endRewardVideo(watched));
        break;
    }
    return undefined;
  }

  /** Calls the game back, such as "loginSucc" or "onAndroidPause". */
  tell(callback: string): void {
    globals.plat?.[callback]?.();
  }

  logIn(): void {
    this.isLoggedIn = true;
    this.tell('loginSucc');
  }

  endRewardVideo(watched: boolean): void {
    globals.BaseH5Game?.NativeRewardCallBack?.(watched ? '0' : '1');
  }
}
