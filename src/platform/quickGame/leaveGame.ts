import { closePage } from '../../engine/host/page';
import { attempt } from '../../engine/host/report';
import { App } from '../../foundation/channels/App';
import { Channel } from '../../foundation/channels/Channel';
import { LogUtils } from '../../foundation/utils/LogUtils';
import { host } from '../host';

/** Ends the game where that can be done: OPPO's and Huawei's hosts do it, and vivo's follows its page. */
export function leaveGame(): void {
  if (App.CHANNEL === Channel.VIVO) return closePage();
  attempt(() =>
    host.quickGame?.exitApplication?.({
      success: () => LogUtils.log('[leaveGame] exit'),
      fail: (error, code) => LogUtils.warn('[leaveGame] exit failed:', error, code),
    }),
  );
}
