/*
 * Keeps one Huawei interstitial loaded ahead of time, and leaves the other ads to `MakerAds`, set
 * up by the version limits here. `init` prepares the first; closing one prepares the next. A
 * failed one is only forgotten, and the next request makes another.
 */
import { attempt } from '../../engine/host/report';
import { LogUtils } from '../../foundation/utils/LogUtils';
import type { InterstitialAd } from '../../platform/HostAds';
import { host } from '../../platform/host';
import { Ad } from '../AdDefine';
import { isHostSince } from '../quickGame/hostVersion';
import { MakerAds } from '../quickGame/MakerAds';
import { NativeAds } from '../quickGame/NativeAds';
import { videoShow } from '../VideoShow';

const INSERT_SINCE = 1078;
const SHORTCUT_SINCE = 1075;

/** Huawei's ads. An interstitial is always ready. */
export class HwAdMgr extends MakerAds {
  protected readonly bannerSince = 1078;
  protected readonly nativeSince = 1075;
  protected readonly natives = new NativeAds();
  private _insertAd: InterstitialAd | undefined;

  override init(): void {
    super.init();
    this.prepareInsertAd(Ad.INSERT);
  }

  override showInsertAd(unitId: string): void {
    if (!unitId || videoShow.isOn) return;
    if (!this._insertAd) this.prepareInsertAd(unitId);
    this._insertAd?.show().catch((error) => LogUtils.log('insert error:', error));
  }

  override installShotcut(cb: () => void): void {
    if (isHostSince(SHORTCUT_SINCE)) super.installShotcut(cb);
  }

  private prepareInsertAd(adUnitId: string): void {
    // On an older host the field stays undefined, and showing does nothing.
    if (!adUnitId || !isHostSince(INSERT_SINCE)) return;
    const ad = attempt(() => host.quickGame?.createInterstitialAd?.({ adUnitId }));
    if (!ad) return;
    this._insertAd = ad;
    // Forgets this ad and tells whether it was still the current one. A late event from an old ad
    // can't remove its successor.
    const leave = (): boolean => {
      const wasThere = this._insertAd === ad;
      if (wasThere) this._insertAd = undefined;
      return wasThere;
    };
    ad.onError(leave);
    ad.onClose(() => {
      // After an error the ad has already left, so its close neither destroys it nor prepares
      // another.
      if (!leave()) return;
      attempt(() => ad.destroy());
      this.prepareInsertAd(adUnitId);
    });
    ad.load().catch(leave);
  }
}
