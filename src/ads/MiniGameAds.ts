import { AdBase, type BannerHeard } from './AdBase';
import { Ad } from './AdDefine';
import type { RewardedVideos, VideoAdEntry } from './RewardedVideos';

/** What the ads of all hosts of mini games have in common: a banner, and a rewarded video for each unit. */
export abstract class MiniGameAds extends AdBase {
  protected abstract readonly bannerHeight: number;
  protected abstract readonly banner: { show(unitId: string, told?: BannerHeard): void; hide(): void };
  protected abstract readonly videos: RewardedVideos;

  override init(): void {
    this.videos.clear();
    this.checkAd(Ad.VIDEO);
  }

  /** Screens leave no room for a banner that this build has no unit for. */
  override getBannerHeight(): number {
    return Ad.BANNER ? this.bannerHeight : 0;
  }

  override showBannerAd(unitId: string, visible: boolean, told?: BannerHeard): void {
    if (!unitId || !this.hasBanners()) return;
    if (visible) this.banner.show(unitId, told);
    else this.banner.hide();
  }

  override checkAd(unitId: string): void {
    if (this.hasVideos()) this.videos.check(unitId);
  }

  override getVideoInfo(unitId: string): VideoAdEntry | undefined {
    return this.videos.get(unitId);
  }

  /** A build without a unit has no videos, and pays at once. So does a host that is too old for them. */
  override showVideo(unitId: string, report?: string | number): void {
    if (unitId && this.hasVideos()) this.videos.show(unitId);
    else super.showVideo(unitId, report);
  }

  protected abstract hasVideos(): boolean;

  protected hasBanners(): boolean {
    return this.hasVideos();
  }
}
