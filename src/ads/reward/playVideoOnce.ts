import { attempt } from '../../engine/host/report';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import type { RewardedVideoAd } from '../../platform/HostAds';
import { onlyOnce } from '../../platform/onlyOnce';
import { VIDEO_NOT_READY, type VideoAnswer } from '../VideoShow';

/** The host needs a moment to give the screen back. */
const AFTER_CLOSE_SECONDS = 0.1;

/** Plays a video that was made for this one request, which gets one answer. */
export function playVideoOnce(ad: RewardedVideoAd | undefined, result: VideoAnswer): void {
  if (!ad) return result(false, VIDEO_NOT_READY);
  const end = onlyOnce((...answer: Parameters<VideoAnswer>) => {
    attempt(() => {
      ad.offClose(closed);
      ad.offError(failed);
    });
    TimerMgr.inst.once(AFTER_CLOSE_SECONDS, () => result(...answer));
  });
  const closed = (told?: { isEnded?: boolean }): void => end(!told || Boolean(told.isEnded));
  const failed = (): void => end(false, VIDEO_NOT_READY);
  ad.onClose(closed);
  ad.onError(failed);
  ad.load()
    .then(() => ad.show())
    .catch(failed);
}
