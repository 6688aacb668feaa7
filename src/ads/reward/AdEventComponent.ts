import { stage } from '../../engine/Stage';
import { Component } from '../../engine/tree/Component';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import { host } from '../../platform/host';
import { placeOnAndroid, repeatInterstitial } from '../native/androidPlacement';
import { BaseH5Game, NO_INTERVAL } from './BaseH5Game';
import { CHANNEL } from './channel';
import { placeOnAlipay, placeOnVivo } from './listedPlacement';
import { HUD, type Moment } from './placement';
import { type RewardVideoRequest, requestVideo } from './RewardVideoRequest';

/**
 * On the root of a screen or of the game's HUD, it switches the ads that belong to the node's name. On a reward button it
 * answers the node event "video", which does the same as `requestVideo`.
 */
export class AdEventComponent extends Component {
  isRewardVideo = false;
  private curShowViewName = '';

  /** Looked up when it is needed: screens outlast scenes, and not every scene has one. */
  private get baseH5Game(): BaseH5Game | undefined {
    return stage.root.find('Canvas/BaseH5Game')?.get(BaseH5Game);
  }

  override onLoad(): void {
    this.curShowViewName = this.node.name;
    if (!this.isRewardVideo) return;
    this.node.on('video', (cb?: RewardVideoRequest) => {
      if (cb) requestVideo(this.node, cb);
    });
  }

  override onEnable(): void {
    this.place('enable');
  }

  override onDisable(): void {
    this.place('disable');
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
