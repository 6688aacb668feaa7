import { report } from '../../engine/host/report';
import { stage } from '../../engine/Stage';
import { Component } from '../../engine/tree/Component';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import { host } from '../../platform/host';
import { placeOnAndroid, repeatInterstitial } from '../native/androidPlacement';
import { BaseH5Game, CHANNEL, NO_INTERVAL } from './BaseH5Game';
import { placeOnAlipay, placeOnVivo } from './listedPlacement';
import { HUD, logAd, type Moment } from './placement';
import { NEW_OFFER, type RewardVideoRequest, VIDEO_REQUEST } from './RewardVideoRequest';
import { VideoWaiting } from './VideoWaiting';

/**
 * On a reward button, it answers the screen's requests for a video. On the root of a screen or of the game's HUD, it
 * switches the ads that belong to the node's name.
 */
export class AdEventComponent extends Component {
  isRewardVideo = false;
  private curShowViewName = '';
  private readonly waiting = new VideoWaiting();

  /** Looked up when it is needed: screens outlast scenes, and not every scene has one. */
  private get baseH5Game(): BaseH5Game | undefined {
    return stage.root.find('Canvas/BaseH5Game')?.get(BaseH5Game);
  }

  override onLoad(): void {
    this.curShowViewName = this.node.name;
    if (!this.isRewardVideo) return;
    this.node.on(VIDEO_REQUEST, this.onRequest, this);
    this.node.on(NEW_OFFER, () => this.waiting.end());
  }

  override onEnable(): void {
    this.place('enable');
  }

  override onDisable(): void {
    this.place('disable');
  }

  private onRequest(cb?: RewardVideoRequest): void {
    if (!cb) return;
    logAd(this.curShowViewName, 'rewarded video', 0);
    const { baseH5Game } = this;
    if (baseH5Game) return baseH5Game.request(this.firstAnswer(cb));
    report(new Error('This scene can play no videos: it has no "Canvas/BaseH5Game"'));
    cb(false);
  }

  /** Until then the button shows that its video is on its way. */
  private firstAnswer(cb: RewardVideoRequest): RewardVideoRequest {
    const stopWaiting = this.waiting.begin(this.node);
    let isAnswered = false;
    return (watched) => {
      if (isAnswered) return;
      isAnswered = true;
      stopWaiting();
      cb(watched);
    };
  }

  private place(moment: Moment): void {
    if (this.isRewardVideo) return;
    const name = this.curShowViewName;
    if (name === HUD) TimerMgr.inst.removeByHost(this);
    const game = this.baseH5Game;
    if (game?.channel === CHANNEL.VIVO) placeOnVivo(name, moment);
    if (game?.channel === CHANNEL.ALIPAY) placeOnAlipay(name, moment);
    if (game?.channel !== CHANNEL.ANDROID || !host.nativeShell) return;
    placeOnAndroid(name, moment);
    if (name !== HUD || moment !== 'enable') return;
    const event = game.interstitialTimeSpecialKey;
    const intervalTime = game.GetAdEvenInterstitialAdTimeValue(event);
    if (intervalTime !== NO_INTERVAL) TimerMgr.inst.loop(intervalTime, () => repeatInterstitial(event), this);
  }
}
