import { attempt } from '../engine/host/report';
import { EventMgr } from '../foundation/events/EventMgr';
import { Evt } from '../foundation/events/Evt';
import type { EvtArgs } from '../foundation/events/EvtArgs';
import { Value, WxVideoKey } from '../foundation/save/DataDefine';
import { DataMgr } from '../foundation/save/DataMgr';
import { Deadline } from '../foundation/time/Deadline';
import { sinceStamp } from '../foundation/time/sinceStamp';
import { MapMgr } from '../offline/map/MapMgr';
import type { AdError, PlayableVideo } from '../platform/HostAds';
import { AudioMgr } from '../ui/audio/AudioMgr';

/** Whether the video was watched to its end. For one that wasn't, a code may tell why. */
export type VideoAnswer = (watched: boolean, code?: number) => void;

/** The code of a video that can't be played, where the host gives none. */
export const VIDEO_NOT_READY = -3000;
/** The code of a video that the player has closed before its end, where the host gives one. */
export const LEFT_EARLY = -1111;
/** So long the player waits for a video to load. If it comes later, it simply isn't shown. */
const LOAD_SECONDS = 15;
/** A video that the host has been told to show can't be called back, so it is waited for much longer. */
const BEGIN_SECONDS = 60;
/** Far longer than any video: one that hasn't closed by then never will. */
const PLAY_SECONDS = 180;
/** After a double tap the first tap's video is still the right one. */
const JUST_ASKED_MS = 3000;
/** A host may tell of a close twice. Nobody asks for another video, sees it come and leaves it so soon. */
const TOLD_TWICE_MS = 500;
/** So long a shell may take to cover the game. */
const FAITH_MS = 3000;

/** What the host has been told to show, until it tells how that ended. */
interface Show {
  readonly ad: PlayableVideo;
  hasBegun: boolean;
  /** The host pays before the close. */
  isPaid: boolean;
  /** Whoever asked for it has his answer already. */
  isAnswered: boolean;
}

/**
 * The one rewarded video that the player waits for or watches, on every channel. Whoever wants one calls `ask`, as
 * `requestVideo` does for all reward buttons, and is answered once: perhaps at once, and whatever the host does. Hosts
 * and shells tell the rest of this class how it goes. While a video shows, an offline game stands still and is silent.
 */
export class VideoShow {
  private asker: VideoAnswer | undefined;
  /** When the latest video was asked for. */
  private askedAt = 0;
  private current: Show | undefined;
  private deadline: Deadline | undefined;
  private lastClosed: { readonly ad: PlayableVideo; readonly at: number } | undefined;
  /** A video was watched for nothing: it pays the next request. */
  private isRewardOwed = false;
  /** When a shell was asked that hasn't told yet whether it shows anything. */
  private heldOnFaith: number | undefined;

  /** The player waits for a video or watches one. An interstitial would lie over it, or keep the host from showing it. */
  get isOn(): boolean {
    return this.deadline !== undefined;
  }

  /** Refuses an older request that still waits. A video that is on its way for it serves the new one. */
  ask(answered: VideoAnswer, play: () => void): void {
    const older = this.asker;
    this.asker = answered;
    attempt(() => older?.(false));
    // The older one may have asked again at once, and is the newest then.
    if (this.asker !== answered) return;
    if (this.isRewardOwed) {
      this.isRewardOwed = false;
      return this.end(true);
    }
    // A shell would play a second video after the first, or fail with it and so end the request that the first will pay.
    if (this.isOn && sinceStamp(this.askedAt) < JUST_ASKED_MS) return;
    this.askedAt = Date.now();
    this.waitAtMost(BEGIN_SECONDS);
    attempt(play, () => this.end(false, VIDEO_NOT_READY));
  }

  /** What the player has just watched a video for can't be given any more. */
  owe(): void {
    this.isRewardOwed = true;
  }

  /** Lets the host show a video. Without one, the request fails at once. */
  start(ad: PlayableVideo | undefined): void {
    if (!ad) return this.end(false, VIDEO_NOT_READY);
    const { current } = this;
    // A video covers the game: who can still ask after it has begun sees none, so the host is asked anew.
    if (current?.ad === ad && !current.isAnswered && !current.hasBegun) return;
    const show = { ad, hasBegun: false, isPaid: false, isAnswered: false };
    this.current = show;
    this.play(show).catch((error) => this.current === show && this.failed(ad, error));
  }

  /** It has the screen. Shells that don't tell of this moment are believed to show their video as soon as they are asked. */
  began(isCertain = true): void {
    this.heldOnFaith = isCertain ? undefined : Date.now();
    holdGame(true);
    this.waitAtMost(PLAY_SECONDS);
  }

  /** The player has touched the field: no video covers it. One may still come, so its request stays. */
  doubt(): void {
    if (this.heldOnFaith !== undefined && sinceStamp(this.heldOnFaith) > FAITH_MS) holdGame(false);
  }

  /** Watched to its end, but still on the screen. */
  paid(ad: PlayableVideo): void {
    if (this.current?.ad === ad) this.current.isPaid = true;
  }

  closed(ad: PlayableVideo, watched: boolean, code?: number): void {
    const { current, lastClosed } = this;
    if (current?.ad !== ad) return;
    if (lastClosed?.ad === ad && sinceStamp(lastClosed.at) < TOLD_TWICE_MS) return;
    this.lastClosed = { ad, at: Date.now() };
    this.finish(current, watched || current.isPaid, ...(code === undefined ? [] : [code]));
  }

  failed(ad: PlayableVideo, error?: AdError): void {
    if (this.current?.ad === ad) this.finish(this.current, false, error?.errCode ?? VIDEO_NOT_READY);
  }

  /** The answer comes last: whoever hears it may ask for the next video. */
  end(...result: EvtArgs[Evt.VIDEO_RESULT]): void {
    const { asker, current } = this;
    this.asker = undefined;
    if (current) current.isAnswered = true;
    this.release();
    if (asker && result[0]) countVideo();
    EventMgr.inst.fire(Evt.VIDEO_RESULT, ...result);
    attempt(() => asker?.(...result));
  }

  /** Hosts refuse a video that isn't loaded, so a refusal is worth one more try. */
  private async play(show: Show): Promise<void> {
    const { ad } = show;
    const isWanted = (): boolean => this.current === show && !show.isAnswered;
    try {
      this.waitAtMost(BEGIN_SECONDS);
      await ad.show();
    } catch {
      if (!isWanted()) return;
      this.waitAtMost(LOAD_SECONDS);
      await ad.load();
      if (!isWanted()) return;
      this.waitAtMost(BEGIN_SECONDS);
      await ad.show();
    }
    // One that comes late serves whoever waits by now. If nobody does, it still has the player's ear.
    if (this.current?.ad !== ad) return;
    this.current.hasBegun = true;
    this.began();
  }

  private waitAtMost(seconds: number): void {
    this.deadline?.cancel();
    this.deadline = new Deadline(seconds, () => {
      const { current } = this;
      // Its close may still come, and must not pay once more.
      if (current?.isPaid) this.finish(current, true);
      else this.end(false, VIDEO_NOT_READY);
    });
  }

  private finish(show: Show, ...result: EvtArgs[Evt.VIDEO_RESULT]): void {
    this.current = undefined;
    if (!show.isAnswered) return this.end(...result);
    this.isRewardOwed ||= result[0];
    this.release();
  }

  private release(): void {
    this.deadline?.cancel();
    this.deadline = undefined;
    holdGame(false);
  }
}

export const videoShow = new VideoShow();

/** An online match goes on without the player. */
function holdGame(isHeld: boolean): void {
  const audio = AudioMgr.inst;
  if (audio.isShowVideo === isHeld) return;
  audio.isShowVideo = isHeld;
  MapMgr.inst.waitForVideo(isHeld);
  if (isHeld) return audio.pauseAll();
  audio.resumeAll();
  // The host may have stopped the music itself.
  audio.systemEnableAudio(true);
}

/** Screens that make up for many videos go by the day's count. */
function countVideo(): void {
  const today = DataMgr.inst.getValue(Value.WX_VIDEO, WxVideoKey.count) ?? 0;
  DataMgr.inst.setValue(Value.WX_VIDEO, WxVideoKey.count, today + 1);
}
