/*
 * Decides whether a banner, native ad or video may be asked for, by the host's version, the time
 * played and who holds the shared place, and hands the request on to the object that talks to the
 * host. `init` has to run first, as it starts the banner's windows. A native request that can't be
 * met is still answered, with null, because its screen waits for `NATIVE_AD_FILL`.
 */
import { Lg } from '../../foundation/define/Language';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import { host } from '../../platform/host';
import { FlashTextMgr } from '../../ui/toasts/FlashTextMgr';
import type { BannerHeard } from '../AdBase';
import { adClocks } from '../adClocks';
import type { SaveFlag } from '../NativeAdRecord';
import { RewardedVideos } from '../RewardedVideos';
import { BannerOrNative } from './BannerOrNative';
import { isHostSince } from './hostVersion';
import { PacedBanner } from './PacedBanner';
import { PhoneAds } from './PhoneAds';
import { installShortcut } from './shortcut';

const VIDEO_SINCE = 1051;
/** Seconds of play before the first banner. */
const QUIET_START = 60;

/** What OPPO's and Huawei's ads have in common. */
export abstract class MakerAds extends PhoneAds {
  protected abstract readonly bannerSince: number;
  protected abstract readonly nativeSince: number;
  protected readonly bannerHeight = 150;
  protected readonly place = new BannerOrNative();
  protected readonly banner = new PacedBanner();
  protected readonly videos = new RewardedVideos({
    make: (adUnitId) => host.quickGame?.createRewardedVideoAd?.({ adUnitId }),
    isUsedOnce: true,
    needsLoad: true,
  });

  override init(): void {
    this.banner.init();
    super.init();
  }

  override showBannerAd(unitId: string, visible: boolean, told?: BannerHeard): void {
    // Without a host the version is NaN, which fails the comparison, so this covers that case too.
    if (!unitId || !isHostSince(this.bannerSince) || adClocks.played < QUIET_START) return;
    if (!visible && this.place.giveBack('banner')) this.banner.hide();
    // The order matters: `take` comes last, so a banner that is out of shows doesn't occupy the
    // place. A second show while the banner holds it does nothing.
    if (visible && this.banner.mayShow && this.place.take('banner')) this.banner.show(unitId, told);
  }

  override showNativeAd(saveFlag: SaveFlag, unitId: string): void {
    // Only a host that is there but too old ends here; having no host at all leads to the last
    // branch.
    if (!unitId || (host.quickGame && !isHostSince(this.nativeSince))) {
      EventMgr.inst.fire(Evt.NATIVE_AD_FILL, saveFlag, null, unitId);
    } else if (host.quickGame) {
      this.natives.request(saveFlag, unitId);
    } else {
      TimerMgr.inst.once(1, () => this.showNativeAdVivo(saveFlag, unitId));
    }
  }

  override installShotcut(cb: () => void): void {
    installShortcut(cb, () => FlashTextMgr.toast(Lg.AD.SHORTCUT_LATER));
  }

  protected override hasVideos(): boolean {
    return isHostSince(VIDEO_SINCE);
  }
}
