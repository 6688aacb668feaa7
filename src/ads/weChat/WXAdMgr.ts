/*
 * Offers WeChat's ads to the game, each kind only where the host's version has it. `init` reads
 * the system info first, since the checks for the banner and the interstitial depend on it, and
 * then makes the ads ready. Videos are made through the `make` function, which can fetch the info
 * itself. Without WeChat, `init` and the calls for interstitials and videos do nothing.
 */
import { attempt } from '../../engine/host/report';
import { isVersionBigger } from '../../foundation/utils/compareVersion';
import { LogUtils } from '../../foundation/utils/LogUtils';
import { host, type SystemInfo } from '../../platform/host';
import { Ad } from '../AdDefine';
import { MiniGameAds } from '../MiniGameAds';
import { RewardedVideos } from '../RewardedVideos';
import { videoShow } from '../VideoShow';
import { WxBanner } from './WxBanner';
import { WxInterstitial } from './WxInterstitial';

const BANNER_AND_VIDEO_SINCE = '2.0.4';
const INSERT_SINCE = '2.6.0';

/** WeChat's ads: one rewarded video for each unit, the banner that all screens share, and the interstitial. */
export class WXAdMgr extends MiniGameAds {
  /**
   * Stays undefined if the host fails to tell, and then no banner is made.
   */
  private _sys: SystemInfo | undefined;
  protected readonly bannerHeight = 260;
  protected banner = new WxBanner();
  private readonly interstitial = new WxInterstitial();
  protected readonly videos = new RewardedVideos({
    make: (adUnitId) => {
      const { weChat } = host;
      this._sys ??= weChat?.getSystemInfoSync();
      // True means that the host is new enough: the least version goes first, the host's info
      // second.
      if (isVersionBigger(BANNER_AND_VIDEO_SINCE, this._sys)) return weChat?.createRewardedVideoAd({ adUnitId });
      LogUtils.log('video version not ok:', this._sys?.SDKVersion);
      return undefined;
    },
    needsLoad: true,
  });

  override init(): void {
    const { weChat } = host;
    if (!weChat) return;
    // A host that can't keep the screen on must still get its ads.
    attempt(() => weChat.setKeepScreenOn({ keepScreenOn: true }));
    this._sys = attempt(() => weChat.getSystemInfoSync());
    super.init();
    this.banner = new WxBanner();
    this.tryCreateBanner(Ad.BANNER);
    if (isVersionBigger(INSERT_SINCE, this._sys)) this.interstitial.keepReady();
  }

  override existBannerInst(): boolean {
    return this.banner.exists;
  }

  override tryCreateBanner(unitId: string): void {
    // `create` calls the host unguarded, so a throw is caught here.
    if (this.hasBanners()) attempt(() => this.banner.create(unitId));
  }

  override createInsertAd(): void {
    if (isVersionBigger(INSERT_SINCE, this._sys)) this.interstitial.create();
  }

  override showInsertAd(unitId: string): void {
    if (!host.weChat || videoShow.isOn) return;
    if (!isVersionBigger(INSERT_SINCE, this._sys))
      return LogUtils.log('insertad version not ok:', this._sys?.SDKVersion);
    // The id is only checked for being there; the interstitial isn't given it.
    if (unitId) this.interstitial.show();
    else LogUtils.error('insert id is null');
  }

  override createVideo(unitId: string): void {
    if (host.weChat) this.videos.create(unitId);
  }

  protected override hasVideos(): boolean {
    // Leaves the version to `make`, so on an old host a request fails instead of being paid.
    return host.weChat !== undefined;
  }

  protected override hasBanners(): boolean {
    return this._sys !== undefined && isVersionBigger(BANNER_AND_VIDEO_SINCE, this._sys);
  }
}
