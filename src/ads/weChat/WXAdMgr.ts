import { attempt } from '../../engine/host/report';
import { isVersionBigger } from '../../foundation/utils/compareVersion';
import { LogUtils } from '../../foundation/utils/LogUtils';
import { host, type SystemInfo } from '../../platform/host';
import { AdBase } from '../AdBase';
import { Ad } from '../AdDefine';
import { RewardedVideos, type VideoAdEntry } from '../RewardedVideos';
import { videoShow } from '../VideoShow';
import { WxBanner } from './WxBanner';
import { WxInterstitial } from './WxInterstitial';

const BANNER_AND_VIDEO_SINCE = '2.0.4';
const INSERT_SINCE = '2.6.0';
const BANNER_HEIGHT = 260;

/** WeChat's ads: one rewarded video for each unit, the banner that all screens share, and the interstitial. */
export class WXAdMgr extends AdBase {
  private _sys: SystemInfo | undefined;
  private banner = new WxBanner();
  private readonly interstitial = new WxInterstitial();
  private readonly videos = new RewardedVideos({
    make: (adUnitId) => {
      const { weChat } = host;
      this._sys ??= weChat?.getSystemInfoSync();
      if (isVersionBigger(BANNER_AND_VIDEO_SINCE, this._sys)) return weChat?.createRewardedVideoAd({ adUnitId });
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
    this.banner = new WxBanner();
    this.tryCreateBanner(Ad.BANNER);
    if (isVersionBigger(INSERT_SINCE, this._sys)) this.interstitial.keepReady();
  }

  /** Screens leave no room for a banner that this build has no unit for. */
  override getBannerHeight(): number {
    return Ad.BANNER ? BANNER_HEIGHT : 0;
  }

  override existBannerInst(): boolean {
    return this.banner.exists;
  }

  override tryCreateBanner(unitId: string): void {
    if (this.canShowBanner()) attempt(() => this.banner.create(unitId));
  }

  override showBannerAd(_unitId: string, visible: boolean): void {
    if (!this.canShowBanner()) return;
    if (visible) this.banner.show();
    else this.banner.hide();
  }

  override createInsertAd(): void {
    if (isVersionBigger(INSERT_SINCE, this._sys)) this.interstitial.create();
  }

  override showInsertAd(unitId: string): void {
    if (!host.weChat || videoShow.isOn) return;
    if (!isVersionBigger(INSERT_SINCE, this._sys))
      return LogUtils.log('insertad version not ok:', this._sys?.SDKVersion);
    if (unitId) this.interstitial.show();
    else LogUtils.error('insert id is null');
  }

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

  private canShowBanner(): boolean {
    return this._sys !== undefined && isVersionBigger(BANNER_AND_VIDEO_SINCE, this._sys);
  }
}
