import { isIos } from '../../engine/host/device';
import { attempt } from '../../engine/host/report';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import { LogUtils } from '../../foundation/utils/LogUtils';
import { host } from '../host';

/** Seconds between a call of the shell and its effect, in which the game gets back to the front. */
const SHELL_DELAY = 0.3;

/** The bridge to the native app shells. Still to come: all but `call`, `exec` and `loginSucc`. */
export const plat = {
  /** Calls one of the shell's methods that gives nothing. On iOS the name of one that takes something ends with ":". */
  call(method: string, ...args: (string | number | boolean)[]): void {
    plat.exec('void', method, ...args);
  },

  /** Calls one of the shell's methods and gives its result. Outside a shell it gives nothing. */
  exec(
    _type: 'number' | 'string' | 'boolean' | 'void',
    method: string,
    ...args: (string | number | boolean)[]
  ): unknown {
    return attempt(() => host.nativeShell?.call(isIos() ? 'JsbSDKMgr' : 'JSBridge', method, ...args));
  },

  /** The shell tells that the player has logged in. */
  loginSucc(): void {
    LogUtils.log('[plat] android loginSuccess()');
    TimerMgr.inst.once(SHELL_DELAY, () => {
      LogUtils.log('[plat] android loginSuccess1()');
      EventMgr.inst.fire(Evt.LOGIN_SUCESS);
    });
  },
};

// The shell finds the bridge by this name.
Object.assign(globalThis, { plat });
