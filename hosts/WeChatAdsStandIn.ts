import type { BannerAd, BannerStyle, InterstitialAd } from '../src/platform/HostAds';
import type { WeChatAds, WeChatCustomAd, WeChatCustomAdOptions } from '../src/platform/weChat/WeChatAds';
import { AdStandIn, bannerOf } from './ads/AdStandIn';
import { SIDE_AD } from './ads/placeOf';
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

  /** The game tells of a screen with an ad at its side, which may lie as low as a row of ads. */
  createCustomAd({ adUnitId, style, ...more }: WeChatCustomAdOptions): WeChatCustomAd {
    const size = 'extraData' in more ? SIDE_AD : {};
    return new AdStandIn('custom', adUnitId, this, { ...size, ...style });
  }
}
