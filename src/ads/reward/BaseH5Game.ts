import { isIos } from '../../engine/host/device';
import { attempt } from '../../engine/host/report';
import { Component } from '../../engine/tree/Component';
import { App } from '../../foundation/channels/App';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { parseMap } from '../../foundation/http/parseJson';
import { Value, WxVideoKey } from '../../foundation/save/DataDefine';
import { DataMgr } from '../../foundation/save/DataMgr';
import { Deadline } from '../../foundation/time/Deadline';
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
/** Longer than any video with all that comes before it: who hasn't answered by then never will. */
const SECONDS_TO_ANSWER = 200;

/** Plays the videos of all reward buttons, one at a time. It lies on the node "Canvas/BaseH5Game". */
export class BaseH5Game extends Component {
  readonly channel: CHANNEL = CHANNEL.ANDROID;
  /** The one request of the whole game that waits for its answer. */
  private rewardVideoCallBack: RewardVideoRequest | undefined;
  private deadline: Deadline | undefined;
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
    this.deadline?.cancel();
    this.deadline = new Deadline(SECONDS_TO_ANSWER, () => this.answer(false));
    attempt(() => older?.(false));
    // The older one may have asked again at once, and is the newest then.
    if (this.rewardVideoCallBack === cb) this.play();
  }

  private play(): void {
    if (App.NO_AD) this.answer(true);
    else if (this.channel === CHANNEL.VIVO) VivoAdManagers.VivoPlayVideo(VIVO_UNITS.video, this.answer);
    else if (this.channel === CHANNEL.ALIPAY) AlipayAdManagers.AlipayPlayVideo(ALIPAY_UNITS.video, this.answer);
    else if (this.channel !== CHANNEL.ANDROID) this.answer(true);
    // The activity is Android's.
    else if (!host.nativeShell || isIos()) this.playThroughAdMgr();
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
    this.deadline?.cancel();
    if (cb && watched) countVideo();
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

/** Screens that make up for many videos go by the day's count. */
function countVideo(): void {
  const today = DataMgr.inst.getValue(Value.WX_VIDEO, WxVideoKey.count) ?? 0;
  DataMgr.inst.setValue(Value.WX_VIDEO, WxVideoKey.count, today + 1);
}
