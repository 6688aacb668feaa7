import { isIos } from '../../engine/host/device';
import { App } from '../../foundation/channels/App';
import { host } from '../../platform/host';
import { Ad } from '../AdDefine';
import { AdMgr } from '../AdMgr';
import { ALIPAY_UNITS, AlipayAdManagers } from '../alipay/AlipayAdManagers';
import { callActivity } from '../native/GameMainActivity';
import { VIDEO_NOT_READY, type VideoAnswer, videoShow } from '../VideoShow';
import { VIVO_UNITS, VivoAdManagers } from '../vivo/VivoAdManagers';
import { CHANNEL, rewardLayer } from './channel';

/** Has a rewarded video played by whoever plays them in this build. `videoShow` hears how it goes. */
export function playVideo(): void {
  const { channel } = rewardLayer;
  const ended: VideoAnswer = (...answer) => videoShow.end(...answer);
  if (App.NO_AD) return ended(true);
  // The activity is Android's.
  if (channel === CHANNEL.ANDROID && (!host.nativeShell || isIos())) {
    AdMgr.inst.checkAd(Ad.VIDEO);
    return AdMgr.inst.showVideo(Ad.VIDEO);
  }
  // The others don't tell when it begins.
  videoShow.began(false);
  if (channel === CHANNEL.VIVO) VivoAdManagers.VivoPlayVideo(VIVO_UNITS.video, ended);
  else if (channel === CHANNEL.ALIPAY) AlipayAdManagers.AlipayPlayVideo(ALIPAY_UNITS.video, ended);
  else if (channel !== CHANNEL.ANDROID) ended(true);
  else if (!callActivity(['showRewardVideoAd', 0])) ended(false, VIDEO_NOT_READY);
}
