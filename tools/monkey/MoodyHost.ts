import type { AdStandIn } from '../../hosts/ads/AdStandIn';
import type { KuaishouVideoStandIn } from '../../hosts/KuaishouVideoStandIn';
import type { RewardedVideoStandIn } from '../../hosts/RewardedVideoStandIn';
import type { ShareMessage } from '../../src/platform/MiniGameHost';
import type { Diary } from './Diary';
import { between, byWeight, chance } from './dice';
import type { Phone } from './Phone';

type Video = RewardedVideoStandIn | KuaishouVideoStandIn;

const VIDEO_ENDS = { watched: 6, 'cut short': 2, failed: 1, 'closed twice': 1 };
/** A late video leaves the finger so many seconds to go on with other things. */
const LATE_SECONDS = [1, 20] as const;
const CHANCE_OF_LATE = 0.3;
const CHANCE_OF_REFUSAL = 0.15;

/** The host on a bad day: it refuses videos, and answers them and shares late, twice or with an error. */
export class MoodyHost {
  private playing: Video | undefined;
  private readonly closing = new Set<AdStandIn>();

  constructor(
    private readonly phone: Phone,
    private readonly diary: Diary,
  ) {}

  /** The game may be waiting for it. */
  get owesVideo(): boolean {
    return this.playing !== undefined;
  }

  /** After every frame. */
  update(): void {
    const { app } = this.phone;
    const video = app && 'videos' in app ? app.videos.at(-1) : undefined;
    if (video?.isPlaying && !this.playing) this.play(video);
    if (app && 'shares' in app) for (const message of app.shares.splice(0)) this.share(message);
    for (const ad of app?.ads ?? []) if (ad.kind === 'interstitial' && ad.isShown) this.closeLater(ad);
  }

  /** It lies over the whole game until the player closes it. */
  private closeLater(ad: AdStandIn): void {
    if (this.closing.has(ad)) return;
    this.closing.add(ad);
    this.phone.after(between(0, 5), () => {
      this.closing.delete(ad);
      ad.tell('close');
    });
  }

  private play(video: Video): void {
    const end = byWeight(VIDEO_ENDS);
    const isLate = chance(CHANCE_OF_LATE);
    this.playing = video;
    this.phone.after(isLate ? between(...LATE_SECONDS) : 0, () => {
      this.playing = undefined;
      this.diary.happens(`video ${end}${isLate ? ', late' : ''}`);
      // A real one takes its time, and the game knows that.
      if (end !== 'failed') this.phone.leaveFor(between(5, 30));
      if (!('fail' in video)) return end === 'watched' || end === 'closed twice' ? video.finish() : video.abort();
      if (end === 'failed') video.fail();
      else video.close({ isEnded: end !== 'cut short' });
      if (end === 'closed twice') this.phone.after(between(0, 1), () => closeAgain(video));
      if (chance(CHANCE_OF_REFUSAL)) this.refuseNext(video);
    });
  }

  /** The game tries again after one refusal, and gives up after two. */
  private refuseNext(video: RewardedVideoStandIn): void {
    video.refusals = chance(0.5) ? 1 : 2;
    this.diary.happens('next video refused');
  }

  private share({ success, fail }: ShareMessage): void {
    const isLate = chance(CHANCE_OF_LATE);
    const isSent = chance(0.7);
    const isDoubled = chance(0.2);
    this.phone.after(isLate ? between(...LATE_SECONDS) : 0, () => {
      this.diary.happens(`share ${isSent ? 'sent' : 'given up'}${isDoubled ? ' twice' : ''}${isLate ? ', late' : ''}`);
      this.phone.leaveFor(isSent ? between(4, 20) : 0.5);
      if (isSent) success?.();
      else fail?.();
      if (isDoubled) this.phone.after(between(0, 5), () => success?.());
    });
  }
}

/** Only the word comes twice: a video that has begun meanwhile plays on. */
function closeAgain(video: RewardedVideoStandIn): void {
  const { isPlaying } = video;
  video.finish();
  video.isPlaying = isPlaying;
}
