/*
 * Serves vivo's interstitials, native ads, custom ads, banners and videos, each kind only from the
 * host version that has it. Native and custom ads that the host draws go through queues per unit,
 * where a later hiding cancels a showing that hasn't finished. Native ads drawn by the game go to
 * `natives` instead, and its base class covers the rest.
 */
import { attempt } from '../../engine/host/report';
import { App } from '../../foundation/channels/App';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { Block, BlockMgr } from '../../foundation/time/BlockMgr';
import { LogUtils } from '../../foundation/utils/LogUtils';
import type { PlacedAd } from '../../platform/HostAds';
import { host } from '../../platform/host';
import type { VivoNativeAd } from '../../platform/quickGame/QuickGameAds';
import { Ad } from '../AdDefine';
import type { SaveFlag } from '../NativeAdRecord';
import { BannerOrNative } from '../quickGame/BannerOrNative';
import { isHostSince } from '../quickGame/hostVersion';
import { NativeAds } from '../quickGame/NativeAds';
import { PhoneAds } from '../quickGame/PhoneAds';
import { RewardedVideos } from '../RewardedVideos';
import { videoShow } from '../VideoShow';
import { HostDrawnAds } from './HostDrawnAds';
import { VivoBanner } from './VivoBanner';

const ADS_SINCE = 1031;
const VIDEO_SINCE = 1041;
const NATIVE_SINCE = 1051;
const CUSTOM_INSERT_HEIGHT = 720;
const BIG = { formType: 2, style: { gravity: 'center|center' }, width: 1080 };
const SMALL = { formType: 9, style: { gravity: 'center|bottom' } };

/** vivo's ads. Most of them the host draws itself. */
export class VivoAdMgr extends PhoneAds {
  protected readonly bannerHeight = 115;
  protected readonly banner = new VivoBanner();
  /**
   * Must stay above `natives`: fields are set in order, and that one takes this object when it is
   * made.
   */
  private readonly place = new BannerOrNative();
  protected readonly natives = new NativeAds(this.place);
  /**
   * The prefixes differ, so a native and a custom ad never wait in the same queue, even with equal
   * unit ids.
   */
  private readonly _newNativeAd = new HostDrawnAds<VivoNativeAd>('TEKR_NATIVE_AD_');
  private readonly _newCustomAd = new HostDrawnAds<PlacedAd>('TEKR_CUSTOM_AD_');
  protected readonly videos = new RewardedVideos({
    make: (posId) => host.quickGame?.createRewardedVideoAd?.({ posId }),
    loadsAgain: true,
    alwaysTellsResult: true,
  });

  /** While it shows, there is no banner. */
  override showVivoInsertAd(unitId: string): void {
    if (!unitId || videoShow.isOn || !isHostSince(ADS_SINCE)) return;
    // Checked before an ad is made, so a blocked call leaves nothing to destroy.
    if (BlockMgr.inst.isBlock(Block.VIVO_INSERTAD_30s)) return LogUtils.log('insert block');
    const ad = attempt(() => host.quickGame?.createInterstitialAd?.({ posId: unitId }));
    if (!ad) return;
    ad.onClose(() => attempt(() => ad.destroy()));
    ad.show().then(
      () => this.banner.hide(),
      (error) => LogUtils.log('insert error:', error),
    );
  }

  override showNativeAdVivo(saveFlag: SaveFlag, unitId: string): void {
    // Outside a quick game the base class takes over. A missing unit or a host that is too old is
    // answered with null, so that whoever waits for the fill event still hears of it.
    if (!host.quickGame && unitId) super.showNativeAdVivo(saveFlag, unitId);
    else if (unitId && isHostSince(NATIVE_SINCE)) this.natives.request(saveFlag, unitId);
    else EventMgr.inst.fire(Evt.NATIVE_AD_FILL, saveFlag, null);
  }

  override showNative(unitId: string, cb?: (ok: boolean) => void): void {
    // Without a unit nothing is made, and the queue then answers the callback with false. The same
    // happens if the ad is hidden before its turn comes.
    const make = (): VivoNativeAd | undefined =>
      unitId ? host.quickGame?.createNewNativeAd?.({ posId: unitId }) : undefined;
    this._newNativeAd.show(unitId, make, (ad) => showWhenLoaded(ad, unitId === Ad.BIG_NATIVE_AD ? BIG : SMALL), cb);
  }

  override hideNative(unitId: string): void {
    this._newNativeAd.hide(unitId);
  }

  override showCustomAd(unitId: string, cb?: (ok: boolean) => void): void {
    const isInsert = unitId === Ad.CUSTOM_INSERT;
    // Centres the insert from top to bottom: on a view 1280 high, (1280 - 720) / 2 puts its top at
    // 280. Other units get no style at all.
    const style = isInsert ? { style: { top: (App.VIEW_HEIGHT - CUSTOM_INSERT_HEIGHT) / 2 } } : {};
    const make = (): PlacedAd | undefined =>
      unitId ? host.quickGame?.createCustomAd?.({ posId: unitId, ...style }) : undefined;
    this._newCustomAd.show(unitId, make, (ad) => ad.show(), cb);
  }

  override hideCustomAd(unitId: string): void {
    this._newCustomAd.hide(unitId);
  }

  protected override hasVideos(): boolean {
    return isHostSince(VIDEO_SINCE);
  }

  protected override hasBanners(): boolean {
    return isHostSince(ADS_SINCE);
  }
}

/** It loads by itself, and shows the first of what has come. */
function showWhenLoaded(ad: VivoNativeAd, form: typeof BIG | typeof SMALL): Promise<unknown> {
  return new Promise((resolve, reject) => {
    // Both handlers are set before anything is awaited, and the first outcome settles the promise.
    // A rejection makes `HostDrawnAds` destroy the ad and answer false.
    ad.onError(reject);
    ad.onLoad((told) => {
      const [first] = told?.adList ?? [];
      // An empty or missing list counts as a failure; otherwise the caller would wait for an ad
      // that never shows.
      if (first) ad.show({ adId: first.adId, ...form }).then(resolve, reject);
      else reject();
    });
  });
}
