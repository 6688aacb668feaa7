import { Component } from '../../engine/tree/Component';
import { parseMap } from '../../foundation/http/parseJson';
import { AlipayAdManagers } from '../alipay/AlipayAdManagers';
import { callActivity } from '../native/GameMainActivity';
import { videoShow } from '../VideoShow';
import { VivoAdManagers } from '../vivo/VivoAdManagers';
import { CHANNEL, rewardLayer } from './channel';

export const NO_INTERVAL = -1;
/** The shell's code for a video that was watched to its end. */
const WATCHED = '0';

/** Where the native shell reaches the game's ads. It lies on the node "Canvas/BaseH5Game". */
export class BaseH5Game extends Component {
  /** Seconds between interstitials, by the name of their ad event. */
  private readonly adEvenInterstitialAdTimeValue = new Map<string, number>();
  /** The ad event of the interstitial that repeats during a game. */
  readonly interstitialTimeSpecialKey = 'AD_8';

  get channel(): CHANNEL {
    return rewardLayer.channel;
  }

  override onLoad(): void {
    // The shell answers through `BaseH5Game.NativeRewardCallBack(code)`.
    Object.assign(globalThis, { BaseH5Game: this });
    if (this.channel === CHANNEL.ANDROID) this.readInterval();
    if (this.channel === CHANNEL.VIVO) VivoAdManagers.InitAdManger(false);
    if (this.channel === CHANNEL.ALIPAY) AlipayAdManagers.InitAdManger(true);
  }

  /** Whoever waits for a video belongs to the scene that ends. */
  override onDestroy(): void {
    if (videoShow.isOn) videoShow.end(false);
  }

  GetAdEvenInterstitialAdTimeValue(key: string): number {
    return this.adEvenInterstitialAdTimeValue.get(key) ?? NO_INTERVAL;
  }

  NativeRewardCallBack(code: string): void {
    console.log('激励视频返回调判断', code);
    videoShow.end(String(code) === WATCHED);
  }

  private readInterval(): void {
    const text = callActivity(['setAdEvenInterstitialAdTimeValue'])?.answer;
    const told = typeof text === 'string' ? parseMap<{ eventId?: unknown; eventValue?: unknown }>(text) : null;
    const seconds = Number(told?.eventValue);
    // Without a pause between them, there would be an interstitial in every frame.
    if (typeof told?.eventId === 'string' && seconds > 0) this.adEvenInterstitialAdTimeValue.set(told.eventId, seconds);
  }
}
