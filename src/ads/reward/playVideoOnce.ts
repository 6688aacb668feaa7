import { attempt } from '../../engine/host/report';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import type { RewardedVideoAd } from '../../platform/HostAds';
import { onlyOnce } from '../../platform/onlyOnce';

/** The host needs a moment to give the screen back. */
const AFTER_CLOSE_SECONDS = 0.1;

/** Plays a video that was made for this one request, which gets one answer. */
export function playVideoOnce(ad: RewardedVideoAd | undefined, result: (watched: boolean) => void): void {
  if (!ad) return result(false);
  const end = onlyOnce((watched: boolean) => {
    attempt(() => {
      ad.offClose(closed);
      ad.offError(failed);
    });
    TimerMgr.inst.once(AFTER_CLOSE_SECONDS, () => result(watched));
  });
  const closed = (told?: { isEnded?: boolean }): void => end(!told || Boolean(told.isEnded));
  const failed = (): void => end(false);
  ad.onClose(closed);
  ad.onError(failed);
  ad.load()
    .then(() => ad.show())
    .catch(failed);
}
