import { attempt } from '../../engine/host/report';
import { LogUtils } from '../../foundation/utils/LogUtils';
import { host } from '../host';

/** Ends the game where the phone's host can do that: on OPPO and Huawei. */
export function leaveGame(): void {
  attempt(() =>
    host.quickGame?.exitApplication?.({
      success: () => LogUtils.log('[leaveGame] exit'),
      fail: (error, code) => LogUtils.warn('[leaveGame] exit failed:', error, code),
    }),
  );
}
