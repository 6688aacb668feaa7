import { attempt } from '../../engine/host/report';
import { host } from '../../platform/host';

/** A method of the activity, then its arguments: first the ad's index, then its event's name or whether it shows. */
export type ActivityCall =
  | readonly ['showRewardVideoAd', number]
  | readonly ['setBannerShow', number, boolean]
  | readonly ['setFeedShow', number, string, boolean]
  | readonly ['showInterstitialAd', number, string]
  | readonly ['showFullVideoAd', number, string]
  | readonly ['setAdEvenInterstitialAdTimeValue'];

/** Calls the Android shell. Gives nothing where there is none, or where it fails. */
export function callActivity([method, ...args]: ActivityCall): { answer: unknown } | undefined {
  return attempt(() => host.nativeShell && { answer: host.nativeShell.call('GameMainActivity', method, ...args) });
}
