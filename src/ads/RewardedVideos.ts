import { attempt } from '../engine/host/report';
import { LogUtils } from '../foundation/utils/LogUtils';
import type { AdError, RewardedVideoAd, VideoCloseResult } from '../platform/HostAds';
import { videoShow } from './VideoShow';

export interface VideoAdEntry {
  readonly id: string;
  readonly ad: RewardedVideoAd;
  readonly loadCb: () => void;
  readonly closeCb: (result?: VideoCloseResult) => void;
  readonly errorCb: (error?: AdError) => void;
}

/** What the hosts do differently. */
interface Habits {
  /** Gives nothing where the host can't play videos. */
  make(unitId: string): RewardedVideoAd | undefined;
  /** Every video needs an ad of its own. Otherwise the host loads the next one into the same. */
  readonly isUsedOnce?: boolean;
  /** Doesn't load by itself once it is made. */
  readonly needsLoad?: boolean;
  /** Doesn't load the next video by itself either. */
  readonly loadsAgain?: boolean;
  /** What a video that was left early is told by, where somebody wants to know. */
  readonly leftEarly?: number;
  /** A close without a result pays, unless the host always gives one. */
  readonly alwaysTellsResult?: boolean;
}

/** A host's rewarded videos: one for each unit, ready for the next show. */
export class RewardedVideos {
  private readonly entries = new Map<string, VideoAdEntry>();

  constructor(private readonly habits: Habits) {}

  get(unitId: string): VideoAdEntry | undefined {
    return this.entries.get(unitId);
  }

  check(unitId: string): void {
    if (unitId && !this.entries.has(unitId)) attempt(() => this.create(unitId));
  }

  show(unitId: string): void {
    this.check(unitId);
    videoShow.start(this.get(unitId)?.ad);
  }

  /** Takes the place of the unit's video. */
  create(unitId: string): void {
    // The host may hand out the same ad again, which must not get its handlers twice.
    this.drop(unitId);
    const ad = this.habits.make(unitId);
    if (!ad) return;
    LogUtils.log('video create:', unitId);
    const entry = this.entryFor(unitId, ad);
    ad.onLoad(entry.loadCb);
    ad.onClose(entry.closeCb);
    ad.onError(entry.errorCb);
    this.entries.set(unitId, entry);
    // The error handler hears of a failure too.
    if (this.habits.needsLoad) ad.load().catch(() => {});
  }

  clear(): void {
    for (const unitId of [...this.entries.keys()]) this.drop(unitId);
  }

  private entryFor(id: string, ad: RewardedVideoAd): VideoAdEntry {
    return {
      id,
      ad,
      loadCb: () => LogUtils.log('video load success:', id),
      closeCb: (result) => {
        const watched = result ? Boolean(result.isEnded) : !this.habits.alwaysTellsResult;
        // First, since whoever hears the result may ask for the next video.
        if (this.habits.isUsedOnce) attempt(() => this.create(id));
        if (this.habits.loadsAgain) ad.load().catch(() => {});
        videoShow.closed(ad, watched, watched ? undefined : this.habits.leftEarly);
      },
      errorCb: (error) => {
        LogUtils.log('video error:', error);
        this.drop(id);
        videoShow.failed(ad, error);
      },
    };
  }

  /** The next check makes a new one. */
  private drop(unitId: string): void {
    const entry = this.entries.get(unitId);
    if (!entry) return;
    this.entries.delete(unitId);
    const { ad, loadCb, closeCb, errorCb } = entry;
    attempt(() => {
      ad.offLoad(loadCb);
      ad.offClose(closeCb);
      ad.offError(errorCb);
      if (this.habits.isUsedOnce) ad.destroy?.();
    });
  }
}
