import { videoShow } from '../../ads/VideoShow';
import { isIos } from '../../engine/host/device';
import { attempt } from '../../engine/host/report';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import { LogUtils } from '../../foundation/utils/LogUtils';
import { AudioMgr } from '../../ui/audio/AudioMgr';
import { host } from '../host';

/** Those who pace the native apps' ads hear by these events that one has ended: a full-screen ad, an interstitial. */
export const FULL_AD_OVER = 'full ad over';
export const INSERT_AD_OVER = 'insert ad over';

/** Seconds between a call of the shell and its effect, in which the game gets back to the front. */
const SHELL_DELAY = 0.3;

const PASSED_ON = ['number', 'string', 'boolean'];

/**
 * The bridge to the native app shells: `call` and `exec` lead there, and by the others the shell tells what happens. It may
 * call at any time, also on the loading page.
 */
export const plat = {
  /** An ad of the shell has the screen. */
  videoStatus: false,

  ctrlVideoStatus(on: boolean): void {
    plat.videoStatus = on;
  },

  /** Calls one of the shell's methods that gives nothing. On iOS the name of one that takes something ends with ":". */
  call(method: string, ...args: (string | number | boolean)[]): void {
    if (isIos() || canPass(args)) callShell(method, args);
  },

  /** Calls one of the shell's methods and gives its result. Outside a shell it gives nothing. */
  exec(
    _type: 'number' | 'string' | 'boolean' | 'void',
    method: string,
    ...args: (string | number | boolean)[]
  ): unknown {
    return canPass(args) ? callShell(method, args) : undefined;
  },

  onFullShow(): void {
    hush();
  },

  onVideoShow(): void {
    plat.videoStatus = true;
    if (videoShow.isOn) videoShow.began();
    hush();
  },

  onVideoError(): void {
    endVideo(false);
  },

  onVideoClose(): void {
    endVideo(false);
  },

  onVideoComplete(): void {
    LogUtils.log('[plat] android onVideoComplete()');
    endVideo(true);
  },

  /** The player has logged in. */
  loginSucc(): void {
    LogUtils.log('[plat] android loginSuccess()');
    soon(() => {
      LogUtils.log('[plat] android loginSuccess1()');
      EventMgr.inst.fire(Evt.LOGIN_SUCESS);
    });
  },

  onInsertShow(): void {
    LogUtils.log('[plat] android onInsertShow()');
    plat.videoStatus = true;
    AudioMgr.inst.pauseAll();
  },

  onInsertComplete(): void {
    LogUtils.log('[plat] android onInsertComplete()');
    plat.videoStatus = false;
    AudioMgr.inst.resumeAll();
    EventMgr.inst.fire(INSERT_AD_OVER);
  },

  onFullOver(): void {
    LogUtils.log('[plat] android onFullOver()');
    soon(() => {
      EventMgr.inst.fire(FULL_AD_OVER);
      soundAgain();
    });
  },

  onAndroidPause(): void {
    soon(() => AudioMgr.inst.systemEnableAudio(false));
  },

  onAndroidResume: comeBack,
  onLoginResp: comeBack,
  onShareResp: comeBack,

  onResume(): void {},
  onDeviceId(): void {},
  onImeiResp(): void {},
};

/** The shell tells how a rewarded video went. */
export function tellVideoResult(watched: boolean): void {
  plat.videoStatus = false;
  videoShow.end(watched);
}

export function soon(then: () => void): void {
  TimerMgr.inst.once(SHELL_DELAY, then);
}

function endVideo(watched: boolean): void {
  soon(() => {
    tellVideoResult(watched);
    soundAgain();
  });
}

function comeBack(): void {
  soon(() => AudioMgr.inst.systemEnableAudio(true));
}

function hush(): void {
  AudioMgr.inst.pauseAll();
  AudioMgr.inst.systemEnableAudio(false);
}

function soundAgain(): void {
  AudioMgr.inst.resumeAll();
  AudioMgr.inst.systemEnableAudio(true);
}

function canPass(args: readonly unknown[]): boolean {
  const other = args.map((arg) => typeof arg).find((kind) => !PASSED_ON.includes(kind));
  if (other) LogUtils.error('[plat] call android args error type:', other);
  return !other;
}

function callShell(method: string, args: (string | number | boolean)[]): unknown {
  return attempt(() => host.nativeShell?.call(isIos() ? 'JsbSDKMgr' : 'JSBridge', method, ...args));
}

// The shell finds the bridge by this name.
Object.assign(globalThis, { plat });
