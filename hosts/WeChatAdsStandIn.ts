import type { BannerAd, BannerStyle, InterstitialAd } from '../src/platform/HostAds';
import type { WeChatAds, WeChatCustomAd, WeChatCustomAdOptions } from '../src/platform/weChat/WeChatAds';
import { AdStandIn, bannerOf } from './ads/AdStandIn';
import { HostStandIn } from './HostStandIn';
import { RewardedVideoStandIn } from './RewardedVideoStandIn';

/** The ad side of WeChat, for development and tests. `video.finish()`, `.abort()` and `.fail()` end a rewarded video. */
export class WeChatAdsStandIn extends HostStandIn implements WeChatAds {
  keepsScreenOn = false;
  /** Every rewarded video that the game has made, the newest last. */
  readonly videos: RewardedVideoStandIn[] = [];

  get video(): RewardedVideoStandIn {
    const newest = this.videos.at(-1);
    if (!newest) throw new Error('The game has made no rewarded video. Has the build a unit for it?');
    return newest;
  }

  getMenuButtonBoundingClientRect(): { bottom: number } {
    return { bottom: 80 };
  }

  setKeepScreenOn({ keepScreenOn }: { keepScreenOn: boolean }): void {
    this.keepsScreenOn = keepScreenOn;
  }

  createRewardedVideoAd({ adUnitId }: { adUnitId: string }): RewardedVideoStandIn {
    this.videos.push(new RewardedVideoStandIn(adUnitId, this));
    return this.video;
  }

  createInterstitialAd({ adUnitId }: { adUnitId: string }): InterstitialAd {
    return new AdStandIn('interstitial', adUnitId, this);
  }

  createBannerAd({ adUnitId, style }: { adUnitId: string; style: BannerStyle }): BannerAd {
    return bannerOf(this, adUnitId, style);
  }

  createCustomAd({ adUnitId, style }: WeChatCustomAdOptions): WeChatCustomAd {
    return new AdStandIn('custom', adUnitId, this, { ...style });
  }
}
