import { EventMgr } from '../foundation/events/EventMgr';
import { Evt } from '../foundation/events/Evt';
import type { EvtArgs } from '../foundation/events/EvtArgs';
import { Deadline } from '../foundation/time/Deadline';
import { sinceStamp } from '../foundation/time/sinceStamp';
import type { AdError, PlayableVideo } from '../platform/HostAds';
import { AudioMgr } from '../shell/audio/AudioMgr';

/** The code of a video that can't be played, where the host gives none. */
export const VIDEO_NOT_READY = -3000;
/** So long the player waits for a video to load. If it comes later, it simply isn't shown. */
const LOAD_SECONDS = 15;
/** A video that the host has been told to show can't be called back, so it is waited for much longer. */
const BEGIN_SECONDS = 60;
/** Far longer than any video: one that hasn't closed by then never will. */
const PLAY_SECONDS = 120;
/** No video is over this soon after it was asked for. */
const JUST_ASKED_MS = 3000;

interface Show {
  readonly ad: PlayableVideo;
  readonly askedAt: number;
  hasBegun: boolean;
  /** It took too long to begin, and has had its result for that. */
  isGivenUp: boolean;
}

/**
 * The one rewarded video that the player waits for or watches. It holds the game's sound and ends in exactly one
 * `VIDEO_RESULT`; what the host says while nobody waits goes unheard.
 */
export class VideoShow {
  private current: Show | undefined;
  private deadline: Deadline | undefined;
  private lastClosed: PlayableVideo | undefined;
  /** A video came after its request had been answered, and was watched all the same: it pays the next request. */
  private isRewardOwed = false;

  /** Asked again before the end, it has one result for both who asked. Without an ad, it fails at once. */
  start(ad: PlayableVideo | undefined): void {
    if (this.isRewardOwed) {
      this.isRewardOwed = false;
      return this.end(true);
    }
    if (!ad) return this.end(false, VIDEO_NOT_READY);
    const { current } = this;
    // A video covers the game: who can still ask after it has begun sees none, so the host is asked anew.
    if (current?.ad === ad && !current.isGivenUp && (!current.hasBegun || isJustAsked(current))) return;
    const show = { ad, askedAt: Date.now(), hasBegun: false, isGivenUp: false };
    this.current = show;
    holdSound(true);
    this.play(show).catch((error) => this.current === show && this.failed(ad, error));
  }

  /** The code tells why it wasn't watched, where somebody wants to know. */
  closed(ad: PlayableVideo, watched: boolean, code?: number): void {
    const { current } = this;
    if (current?.ad !== ad) return;
    // The host may tell twice that the video before this one has closed.
    if (ad === this.lastClosed && isJustAsked(current) && (watched || !current.hasBegun)) return;
    this.lastClosed = ad;
    this.finish(current, watched, ...(code === undefined ? [] : [code]));
  }

  failed(ad: PlayableVideo, error?: AdError): void {
    if (this.current?.ad === ad) this.finish(this.current, false, error?.errCode ?? VIDEO_NOT_READY);
  }

  /** Hosts refuse a video that isn't loaded, so a refusal is worth one more try. */
  private async play(show: Show): Promise<void> {
    const giveUp = (): void => {
      show.isGivenUp = true;
      this.end(false, VIDEO_NOT_READY);
    };
    try {
      this.waitAtMost(BEGIN_SECONDS, giveUp);
      await show.ad.show();
    } catch {
      if (this.current !== show) return;
      this.waitAtMost(LOAD_SECONDS, giveUp);
      await show.ad.load();
      if (this.current !== show) return;
      this.waitAtMost(BEGIN_SECONDS, giveUp);
      await show.ad.show();
    }
    this.began(show);
  }

  private began(show: Show): void {
    // A video that comes after all serves whoever waits by now. If nobody does, it still has the player's ear.
    if (show.isGivenUp) this.current ??= show;
    else if (this.current !== show) return;
    const playing = this.current;
    playing.hasBegun = true;
    holdSound(true);
    this.waitAtMost(PLAY_SECONDS, () => this.finish(playing, false));
  }

  private waitAtMost(seconds: number, then: () => void): void {
    this.deadline?.cancel();
    this.deadline = new Deadline(seconds, then);
  }

  private finish(show: Show, ...result: EvtArgs[Evt.VIDEO_RESULT]): void {
    if (!show.isGivenUp) return this.end(...result);
    this.isRewardOwed = result[0];
    this.release();
  }

  /** The result comes last: whoever hears it may start the next video. */
  private end(...result: EvtArgs[Evt.VIDEO_RESULT]): void {
    this.release();
    EventMgr.inst.fire(Evt.VIDEO_RESULT, ...result);
  }

  private release(): void {
    if (this.current) holdSound(false);
    this.current = undefined;
    this.deadline?.cancel();
  }
}

/** The player waits for a video or watches one. An interstitial would lie over it, or keep the host from showing it. */
export function isVideoOn(): boolean {
  return AudioMgr.inst.isShowVideo;
}

function isJustAsked(show: Show): boolean {
  return sinceStamp(show.askedAt) < JUST_ASKED_MS;
}

function holdSound(held: boolean): void {
  AudioMgr.inst.isShowVideo = held;
  AudioMgr.inst.systemEnableAudio(!held);
}
