import type { RewardedVideoStandIn } from '../../hosts/RewardedVideoStandIn';
import type { Diary } from './Diary';
import { between, byWeight, chance } from './dice';
import type { Phone } from './Phone';

const VIDEO_ENDS = { watched: 6, 'cut short': 2, failed: 1, 'closed twice': 1 };
/** A late video leaves the finger so many seconds to go on with other things. */
const LATE_SECONDS = [1, 20] as const;
const SHARE_LATE = 0.3;
const SHARE_REFUSED = 0.15;

/** WeChat on a bad day: it refuses videos, and answers them and shares late, twice or with an error. */
export class MoodyHost {
  private playing: RewardedVideoStandIn | undefined;
  private isSharing = false;

  constructor(
    private readonly phone: Phone,
    private readonly diary: Diary,
  ) {}

  /** The game may be waiting for it. */
  get owesAnswer(): boolean {
    return this.playing !== undefined || this.isSharing;
  }

  /** After every frame. */
  update(): void {
    const { weChat } = this.phone;
    const video = weChat?.videos.at(-1);
    if (video?.isPlaying && !this.playing) this.play(video);
    if (weChat?.shares.splice(0).length) this.share();
  }

  private play(video: RewardedVideoStandIn): void {
    const end = byWeight(VIDEO_ENDS);
    const isLate = chance(SHARE_LATE);
    this.playing = video;
    this.phone.after(isLate ? between(...LATE_SECONDS) : 0, () => {
      this.playing = undefined;
      this.diary.happens(`video ${end}${isLate ? ', late' : ''}`);
      // A real one takes its time, and the game knows that.
      if (end !== 'failed') this.phone.leaveFor(between(5, 30));
      if (end === 'failed') video.fail();
      else video.close({ isEnded: end !== 'cut short' });
      if (end === 'closed twice') this.phone.after(between(0, 1), () => video.finish());
      if (chance(SHARE_REFUSED)) this.refuseNext(video);
    });
  }

  /** The game tries again after one refusal, and gives up after two. */
  private refuseNext(video: RewardedVideoStandIn): void {
    video.refusals = chance(0.5) ? 1 : 2;
    this.diary.happens('next video refused');
  }

  private share(): void {
    const isLate = chance(SHARE_LATE);
    const isSent = chance(0.7);
    this.isSharing = true;
    this.phone.after(isLate ? between(...LATE_SECONDS) : 0, () => {
      this.isSharing = false;
      this.diary.happens(`share ${isSent ? 'sent' : 'given up'}${isLate ? ', late' : ''}`);
      this.phone.leaveFor(isSent ? between(4, 20) : 0.5);
    });
  }
}
