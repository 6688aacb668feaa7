import { attempt } from '../../engine/host/report';
import { isVersionBigger } from '../../foundation/utils/compareVersion';
import { LogUtils } from '../../foundation/utils/LogUtils';
import { host, type SystemInfo } from '../../platform/host';
import { AdBase } from '../AdBase';
import { Ad } from '../AdDefine';
import { RewardedVideos, type VideoAdEntry } from '../RewardedVideos';

const VIDEO_SINCE = '2.0.4';

/** WeChat's ads: one rewarded video for each unit. Still to come: the banner and the interstitial. */
export class WXAdMgr extends AdBase {
  private _sys: SystemInfo | undefined;
  private readonly videos = new RewardedVideos({
    make: (adUnitId) => {
      const { weChat } = host;
      this._sys ??= weChat?.getSystemInfoSync();
      if (isVersionBigger(VIDEO_SINCE, this._sys)) return weChat?.createRewardedVideoAd({ adUnitId });
      LogUtils.log('video version not ok:', this._sys?.SDKVersion);
      return undefined;
    },
    needsLoad: true,
  });

  override init(): void {
    const { weChat } = host;
    if (!weChat) return;
    this.videos.clear();
    attempt(() => weChat.setKeepScreenOn({ keepScreenOn: true }));
    this._sys = attempt(() => weChat.getSystemInfoSync());
    this.checkAd(Ad.VIDEO);
  }

  /** There is no banner to show yet, and nothing to say about it. */
  override showBannerAd(_unitId: string, _visible: boolean): void {}

  override getVideoInfo(unitId: string): VideoAdEntry | undefined {
    return this.videos.get(unitId);
  }

  override checkAd(unitId: string): void {
    if (host.weChat) this.videos.check(unitId);
  }

  /** A build without a unit has no videos, and pays at once. */
  override showVideo(unitId: string, reportKey?: string | number): void {
    if (host.weChat && unitId) this.videos.show(unitId);
    else super.showVideo(unitId, reportKey);
  }

  override createVideo(unitId: string): void {
    if (host.weChat) this.videos.create(unitId);
  }
}
