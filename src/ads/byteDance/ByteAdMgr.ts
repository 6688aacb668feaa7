/*
 * Runs the ads of ByteDance's apps, with version checks in front of those that old apps can't
 * show. `init` reads the system's data once, and the later checks work from that copy. Videos come
 * from a maker handed to `RewardedVideos`, banners from `ByteBanner`, while each interstitial is
 * created, loaded, shown and destroyed here. Outside these apps `init` leaves early and ad
 * requests find no host.
 */
import { attempt } from '../../engine/host/report';
import { Block, BlockMgr } from '../../foundation/time/BlockMgr';
import { sinceStamp } from '../../foundation/time/sinceStamp';
import { compareVersion, isVersionBigger } from '../../foundation/utils/compareVersion';
import { LogUtils } from '../../foundation/utils/LogUtils';
import { addShortcut, hasShortcut } from '../../platform/byteDance/shortcut';
import { host, type SystemInfo } from '../../platform/host';
import { MiniGameAds } from '../MiniGameAds';
import { RewardedVideos } from '../RewardedVideos';
import { LEFT_EARLY, videoShow } from '../VideoShow';
import { ByteBanner } from './ByteBanner';

const VIDEO_SINCE = '1.3.0';
const PROFILE_SINCE = '1.84.0';
/** Only Douyin needs so new a version for interstitials. */
const DOUYIN_INSERT_SINCE = '1.71.0';
/** By then the player has gone on, perhaps into the next game, and an interstitial would lie over it. */
const TOO_LATE_MS = 5000;
const TOO_OLD = {
  title: '提示',
  content: '当前客户端版本过低，无法使用该功能，请升级客户端或关闭后重启更新。',
};

/** The ads of ByteDance's apps, and what else Douyin does to make the game known. */
export class ByteAdMgr extends MiniGameAds {
  private _systemInfo: SystemInfo | undefined;
  protected readonly bannerHeight = 220;
  protected banner = new ByteBanner();
  /**
   * The maker runs whenever a video is needed, so it looks at `_systemInfo` as it is then.
   */
  protected readonly videos = new RewardedVideos({
    make: (adUnitId) => {
      const tt = host.byteDance;
      // Only a plain false from `canIUse` rules videos out; a host without that method passes.
      if (isVersionBigger(VIDEO_SINCE, this._systemInfo) && tt?.canIUse?.('createRewardedVideoAd') !== false) {
        return tt?.createRewardedVideoAd?.({ adUnitId });
      }
      LogUtils.log('byte version not ok:', this._systemInfo?.SDKVersion);
      return undefined;
    },
    isUsedOnce: true,
    leftEarly: LEFT_EARLY,
  });

  override init(): void {
    const tt = host.byteDance;
    if (!tt) return;
    this.banner = new ByteBanner();
    // Before `super.init()`, since any video made from there on has its version checked against
    // this.
    this._systemInfo = attempt(() => tt.getSystemInfoSync());
    super.init();
  }

  /** Each needs an ad of its own, which shows as soon as it has loaded. */
  override showInsertAd(unitId: string): void {
    const tt = host.byteDance;
    // A running video keeps interstitials away, both here and again once the ad has loaded.
    if (!tt?.createInterstitialAd || videoShow.isOn || !this.hasInterstitials()) return;
    if (BlockMgr.inst.isBlock(Block.INSERTAD_60s)) return LogUtils.log('insert block');
    if (!unitId) return LogUtils.error('insert id is null');
    const ad = attempt(() => tt.createInterstitialAd?.({ adUnitId: unitId }));
    if (!ad) return;
    ad.onClose(() => attempt(() => ad.destroy()));
    // Taken before loading starts, so that the whole wait counts.
    const asked = Date.now();
    // Loaded after 4 seconds it shows; after 6, or at exactly 5000 ms, it is destroyed unseen. The
    // same happens if a video has started meanwhile.
    ad.load()
      .then(() => (sinceStamp(asked) < TOO_LATE_MS && !videoShow.isOn ? ad.show() : ad.destroy()))
      .catch((error) => LogUtils.warn('ByteAdMgr.inst.showInsertAd:', error));
  }

  override openAwemeUserProfile(): void {
    const tt = host.byteDance;
    if (!tt) return;
    if (isVersionBigger(PROFILE_SINCE, this._systemInfo)) return void attempt(() => tt.openAwemeUserProfile({}));
    LogUtils.log('byte version not ok: openAwemeUserProfile');
    attempt(() => tt.showModal(TOO_OLD));
  }

  override addDesk(cb: (ok: boolean) => void): void {
    addShortcut(cb);
  }

  override checkDeskStatus(cb: (exists: boolean) => void): void {
    hasShortcut(cb);
  }

  protected override hasVideos(): boolean {
    return host.byteDance !== undefined;
  }

  private hasInterstitials(): boolean {
    // If the system could not be read, both are empty, and the unknown app counts as one that has
    // interstitials.
    const { appName = '', SDKVersion = '' } = this._systemInfo ?? {};
    if (appName === 'devtools') return false;
    // Douyin 1.70.0 is refused and 1.71.0 passes, while another app passes with any version.
    if (appName !== 'Douyin' || compareVersion(SDKVersion, DOUYIN_INSERT_SINCE) >= 0) return true;
    LogUtils.log('showInsertAd failed: douyin version is lower then 1.71.0');
    return false;
  }
}
