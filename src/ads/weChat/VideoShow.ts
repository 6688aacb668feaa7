import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import type { EvtArgs } from '../../foundation/events/EvtArgs';
import { sinceStamp } from '../../foundation/time/sinceStamp';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import type { AdError, RewardedVideoAd } from '../../platform/weChat/WeChatAds';
import { AudioMgr } from '../../shell/audio/AudioMgr';

/** The code of a video that can't be played, where WeChat gives none. */
export const VIDEO_NOT_READY = -3000;
/** So long the player waits for a video to begin. */
const START_SECONDS = 15;
const DOUBLE_TAP_MS = 3000;

interface Show {
  readonly ad: RewardedVideoAd;
  readonly askedAt: number;
}

/**
 * The one rewarded video that the player waits for or watches. It holds the game's sound and ends in exactly one
 * `VIDEO_RESULT`; what WeChat says while nobody waits goes unheard.
 */
export class VideoShow {
  private current: Show | undefined;

  /** Asked again before the end, it has one result for both who asked. Without an ad, it fails at once. */
  start(ad: RewardedVideoAd | undefined): void {
    if (!ad) return this.end(false, VIDEO_NOT_READY);
    // A video covers the game: who can still ask after a while sees none, so WeChat is asked anew.
    if (this.current?.ad === ad && sinceStamp(this.current.askedAt) < DOUBLE_TAP_MS) return;
    const show = { ad, askedAt: Date.now() };
    this.current = show;
    holdSound(true);
    TimerMgr.inst.removeByHost(this);
    TimerMgr.inst.once(START_SECONDS, () => this.failed(ad), this);
    this.play(show).then(
      () => this.current === show && TimerMgr.inst.removeByHost(this),
      (error) => this.current === show && this.failed(ad, error),
    );
  }

  closed(ad: RewardedVideoAd, watched: boolean): void {
    if (this.current?.ad === ad) this.end(watched);
  }

  failed(ad: RewardedVideoAd, error?: AdError): void {
    if (this.current?.ad === ad) this.end(false, error?.errCode ?? VIDEO_NOT_READY);
  }

  /** WeChat refuses a video that isn't loaded, so a refusal is worth one more try. */
  private async play(show: Show): Promise<void> {
    try {
      await show.ad.show();
    } catch {
      if (this.current === show) await show.ad.load();
      if (this.current === show) await show.ad.show();
    }
  }

  /** The result comes last: whoever hears it may start the next video. */
  private end(...result: EvtArgs[Evt.VIDEO_RESULT]): void {
    if (this.current) holdSound(false);
    this.current = undefined;
    TimerMgr.inst.removeByHost(this);
    EventMgr.inst.fire(Evt.VIDEO_RESULT, ...result);
  }
}

function holdSound(held: boolean): void {
  AudioMgr.inst.isShowVideo = held;
  AudioMgr.inst.systemEnableAudio(!held);
}
