/*
 * Keeps one interstitial object in `_insertAd`, which a repeating timer and `show` both fill
 * through `create`. An error event empties the field, so the next round or the next show makes a
 * new one, while closing leaves it in place.
 */
import { attempt } from '../../engine/host/report';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import { LogUtils } from '../../foundation/utils/LogUtils';
import type { InterstitialAd } from '../../platform/HostAds';
import { host } from '../../platform/host';
import { Ad } from '../AdDefine';

/** A missing interstitial is made anew every so often. */
const SECONDS_BETWEEN_TRIES = 10;

/** WeChat's interstitial. One is always ready, and serves again after it was closed. */
export class WxInterstitial {
  private _insertAd: InterstitialAd | undefined;

  keepReady(): void {
    // Ends the loop of an earlier call, so that calling this again doesn't leave two loops
    // running.
    TimerMgr.inst.removeByHost(this);
    TimerMgr.inst.loop(SECONDS_BETWEEN_TRIES, this.create, this);
    this.create();
  }

  show(): void {
    this.create();
    if (!this._insertAd) return LogUtils.error('insert is cool down');
    this._insertAd.show().then(
      () => LogUtils.log('show insertAd ok'),
      (error) => LogUtils.error('load insert error:', error),
    );
  }

  create(): void {
    if (this._insertAd || !Ad.INSERT) return;
    const ad = attempt(() => host.weChat?.createInterstitialAd({ adUnitId: Ad.INSERT }));
    if (!ad) return;
    this._insertAd = ad;
    ad.onClose(() => LogUtils.log('插屏广告关闭'));
    ad.onLoad(() => LogUtils.log('插屏广告加载成功'));
    ad.onError((error) => {
      LogUtils.log('插屏广告异常...', error);
      // A late error of an ad that was already replaced must not throw away its successor.
      if (this._insertAd === ad) this._insertAd = undefined;
    });
  }
}
