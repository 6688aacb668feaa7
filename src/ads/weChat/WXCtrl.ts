import { Singleton } from '../../foundation/Singleton';
import { LogUtils } from '../../foundation/utils/LogUtils';
import { type InsertVideoHandlers, WXInsertVideo } from './WXInsertVideo';

export type { InsertVideoHandlers };

/** An interstitial that stands in for a rewarded video. */
export class WXCtrl extends Singleton {
  declare static readonly inst: WXCtrl;
  _insertVideo: WXInsertVideo | undefined;

  init({ insertAd }: { insertAd: string }): void {
    this._insertVideo?.destroy();
    this._insertVideo = new WXInsertVideo(insertAd);
  }

  /** Whether there is one to show. */
  showInsertVideo(handlers: InsertVideoHandlers): boolean {
    LogUtils.log('[WXCtrl]showInsertVideo:');
    this._insertVideo?.show(handlers);
    return this._insertVideo !== undefined;
  }
}
