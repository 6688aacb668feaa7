import { attempt } from '../../engine/host/report';
import { Component } from '../../engine/tree/Component';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { parseMap } from '../../foundation/http/parseJson';
import { host } from '../../platform/host';
import { Ad } from '../AdDefine';
import { AdMgr } from '../AdMgr';
import { ALIPAY_UNITS, AlipayAdManagers } from '../alipay/AlipayAdManagers';
import { callActivity } from '../native/GameMainActivity';
import { VIVO_UNITS, VivoAdManagers } from '../vivo/VivoAdManagers';
import type { RewardVideoRequest } from './RewardVideoRequest';

/** Who plays the videos of the reward buttons. It has nothing to do with the build's `Channel`. */
export enum CHANNEL {
  TEST,
  /** The native shell; where there is none, the ads of the build's channel. */
  ANDROID,
  VIVO,
  OPPO,
  ALIPAY,
}

export const NO_INTERVAL = -1;
/** The shell's code for a video that was watched to its end. */
const WATCHED = '0';

/** Plays the videos of all reward buttons, one at a time. It lies on the node "Canvas/BaseH5Game". */
export class BaseH5Game extends Component {
  readonly channel: CHANNEL = CHANNEL.ANDROID;
  /** The one request of the whole game that waits for its answer. */
  private rewardVideoCallBack: RewardVideoRequest | undefined;
  /** Seconds between interstitials, by the name of their ad event. */
  private readonly adEvenInterstitialAdTimeValue = new Map<string, number>();
  /** The ad event of the interstitial that repeats during a game. */
  readonly interstitialTimeSpecialKey = 'AD_8';

  override onLoad(): void {
    // The shell answers through `BaseH5Game.NativeRewardCallBack(code)`.
    Object.assign(globalThis, { BaseH5Game: this });
    if (this.channel === CHANNEL.ANDROID) this.readInterval();
    if (this.channel === CHANNEL.VIVO) VivoAdManagers.InitAdManger(false);
    if (this.channel === CHANNEL.ALIPAY) AlipayAdManagers.InitAdManger(true);
  }

  override onDestroy(): void {
    this.answer(false);
  }

  GetAdEvenInterstitialAdTimeValue(key: string): number {
    return this.adEvenInterstitialAdTimeValue.get(key) ?? NO_INTERVAL;
  }

  NativeRewardCallBack(code: string): void {
    console.log('激励视频返回调判断', code);
    this.answer(String(code) === WATCHED);
  }

  /** An older request that still waits gets false: its screen may have paused a game for it. */
  request(cb: RewardVideoRequest): void {
    const older = this.rewardVideoCallBack;
    this.rewardVideoCallBack = cb;
    attempt(() => older?.(false));
    // The older one may have asked again at once, and is the newest then.
    if (this.rewardVideoCallBack === cb) this.play();
  }

  private play(): void {
    if (this.channel === CHANNEL.VIVO) VivoAdManagers.VivoPlayVideo(VIVO_UNITS.video, this.answer);
    else if (this.channel === CHANNEL.ALIPAY) AlipayAdManagers.AlipayPlayVideo(ALIPAY_UNITS.video, this.answer);
    else if (this.channel !== CHANNEL.ANDROID) this.answer(true);
    else if (!host.nativeShell) this.playThroughAdMgr();
    else if (!callActivity(['showRewardVideoAd', 0])) this.answer(false);
  }

  private playThroughAdMgr(): void {
    AdMgr.inst.checkAd(Ad.VIDEO);
    EventMgr.inst.remove(Evt.VIDEO_RESULT, this.answer);
    EventMgr.inst.once(Evt.VIDEO_RESULT, this.answer, this);
    AdMgr.inst.showVideo(Ad.VIDEO);
  }

  /** The callback leaves its place first: it may ask for the next video. */
  private readonly answer = (watched: boolean): void => {
    const cb = this.rewardVideoCallBack;
    this.rewardVideoCallBack = undefined;
    attempt(() => cb?.(watched));
  };

  private readInterval(): void {
    const text = callActivity(['setAdEvenInterstitialAdTimeValue'])?.answer;
    const told = typeof text === 'string' ? parseMap<{ eventId?: unknown; eventValue?: unknown }>(text) : null;
    const seconds = Number(told?.eventValue);
    // Without a pause between them, there would be an interstitial in every frame.
    if (typeof told?.eventId === 'string' && seconds > 0) this.adEvenInterstitialAdTimeValue.set(told.eventId, seconds);
  }
}
