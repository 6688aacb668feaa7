import { Lg } from '../../foundation/define/Language';
import { LogUtils } from '../../foundation/utils/LogUtils';
import type { WeChat } from './WeChat';

/** Offers a restart when WeChat has fetched a new version of the game, and says what to do when it couldn't. */
export function watchUpdates(wx: WeChat, checked?: (hasUpdate: boolean) => void): void {
  const updates = wx.getUpdateManager();
  updates.onCheckForUpdate(({ hasUpdate }) => {
    LogUtils.log('[WXMgr] wxupdate hasupdate:', hasUpdate);
    checked?.(hasUpdate);
  });
  updates.onUpdateReady(() => {
    LogUtils.log('[WXMgr] wxupdate onUpdateReady:');
    wx.showModal({
      title: Lg.NEW_VERSION.READY_TITLE,
      content: Lg.NEW_VERSION.READY,
      success: ({ confirm }) => confirm && updates.applyUpdate(),
    });
  });
  updates.onUpdateFailed(() => {
    LogUtils.log('[WXMgr] wxupdate onUpdateFailed:');
    wx.showModal({ title: Lg.NEW_VERSION.FAILED_TITLE, content: Lg.NEW_VERSION.FAILED });
  });
}
