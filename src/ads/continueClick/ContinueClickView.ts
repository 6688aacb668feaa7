import { GameMgr } from '../../app/GameMgr';
import { ProgressBar } from '../../engine/picture/ProgressBar';
import { stopTweens, tween } from '../../engine/tween/tween';
import { App } from '../../foundation/channels/App';
import { Channel } from '../../foundation/channels/Channel';
import { getLimitConfig } from '../../foundation/channels/remoteSwitches';
import type { UI } from '../../foundation/define/UIDefine';
import { Action } from '../../foundation/tasks/TweenUtils';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import { randInt } from '../../foundation/utils/picks';
import { host } from '../../platform/host';
import { setLabel } from '../../ui/nodes/labels';
import { ClosableView } from '../../ui/views/ClosableView';
import { AdMgr } from '../AdMgr';
import { EggBanner } from './EggBanner';

const COINS = 30;
/** What a tap takes from the bar, and how far it must be down for the egg to crack and for the banner. In per cent. */
const TAP = { least: 5, most: 8 };
const CRACKS_BELOW = 50;
const BANNER = { least: 40, most: 80 };
const HAMMER = { raised: -50, down: 0, seconds: 0.1 };
const PULSE = { scale: 1.1, seconds: 0.05 };
const BREAK_SECONDS = 0.5;
const REWARD_SECONDS = 1;
/** The button's room above the banner, as a share of its height. */
const ABOVE_BANNER = 0.7;
/** Blows come one after another, however quick the taps are, and so do the pulses of the button. */
const BLOWS = 'HelloWorld1';
const PULSES = 'HelloWorld2';

/** The player opens a golden egg with a hammer, tap by tap, and gets the coins in it. */
export class ContinueClickView extends ClosableView<'ContinueClickView', UI.CONTINUE_CLICK> {
  static readonly viewName = 'ContinueClickView';

  private percent = 100;
  private hasCracked = false;
  private isFinished = false;
  private banner: EggBanner | undefined;
  private done?: () => void;

  /** This screen has a banner of its own. */
  override allowShowBanner(): boolean {
    return App.CHANNEL !== Channel.WX;
  }

  protected override initButton(): void {
    this.addClick(this.ui.btnClick, this.tap);
  }

  protected override onInit(done?: () => void): void {
    this.done = done;
    this.percent = 100;
    this.hasCracked = this.isFinished = false;
    this.banner = undefined;
    this.reset();
  }

  protected override onClosed(): void {
    this.banner?.destroy();
    for (const queue of [BLOWS, PULSES]) Action.clearTasks(queue);
    const { done } = this;
    this.done = undefined;
    done?.();
  }

  private reset(): void {
    const { ui } = this;
    for (const queue of [BLOWS, PULSES]) Action.clearTasks(queue);
    for (const node of [ui.light, ui.star, ui.hammer, ui.btnClick]) stopTweens(node);
    for (const node of [ui.btnClick, ui.progressBar, ui.power, ui.egg0]) node.active = true;
    for (const node of [ui.rewardNode, ui.egg1, ui.egg2, ui.star, ui.light, ui.hammer]) node.active = false;
    ui.btnClick.scale = 1;
    // Above the banner's place from the first, so that no tap meant for the egg can land on an ad.
    const banner = Math.max(AdMgr.inst.getBannerHeight(), EggBanner.height);
    ui.btnClick.y = -App.VIEW_HEIGHT / 2 + banner + ABOVE_BANNER * ui.btnClick.height;
    setLabel(ui.labNum, COINS);
    this.showProgress();
  }

  private tap(): void {
    if (this.isFinished) return;
    this.banner ??= this.makeBanner();
    this.percent = Math.max(0, this.percent - randInt(TAP.least, TAP.most));
    this.showProgress();
    this.strike(this.effectOfTap());
    this.pulse();
    if (this.percent <= randInt(BANNER.least, BANNER.most)) this.banner?.show();
  }

  /** What the tap's own blow does to the egg. */
  private effectOfTap(): (() => void) | undefined {
    if (this.hasCracked && this.percent === 0) {
      this.isFinished = true;
      GameMgr.inst.addProp(COINS);
      return () => this.breakEgg();
    }
    if (this.hasCracked || this.percent >= CRACKS_BELOW) return undefined;
    this.hasCracked = true;
    return () => {
      this.ui.egg0.active = false;
      this.ui.egg1.active = true;
    };
  }

  private strike(effect?: () => void): void {
    const { hammer } = this.ui;
    hammer.active = true;
    Action.push((next) => {
      hammer.angle = HAMMER.raised;
      tween(hammer)
        .to(HAMMER.seconds, { angle: HAMMER.down })
        .call(() => effect?.())
        .to(HAMMER.seconds, { angle: HAMMER.raised })
        .call(next)
        .start();
    }, BLOWS);
  }

  private pulse(): void {
    const { btnClick } = this.ui;
    Action.push((next) => {
      tween(btnClick).to(PULSE.seconds, { scale: PULSE.scale }).to(PULSE.seconds, { scale: 1 }).call(next).start();
    }, PULSES);
  }

  private breakEgg(): void {
    const { egg0, egg1, egg2, light, star, hammer } = this.ui;
    for (const node of [egg0, egg1, hammer]) node.active = false;
    for (const node of [egg2, light, star]) node.active = true;
    for (const node of [light, star]) {
      node.opacity = 0;
      tween(node).to(BREAK_SECONDS, { opacity: 255 }).start();
    }
    TimerMgr.inst.once(BREAK_SECONDS, () => this.showReward(), this);
  }

  private showReward(): void {
    const { btnClick, progressBar, power, rewardNode } = this.ui;
    for (const node of [btnClick, progressBar, power]) node.active = false;
    rewardNode.active = true;
    TimerMgr.inst.once(REWARD_SECONDS, () => this.onClose(), this);
  }

  private showProgress(): void {
    setLabel(this.ui.labPro, `${this.percent}%`);
    const bar = this.ui.progressBar.get(ProgressBar);
    if (bar) bar.progress = this.percent / 100;
  }

  private makeBanner(): EggBanner | undefined {
    const isWanted = getLimitConfig().bxjlbashow && App.CHANNEL === Channel.WX && host.weChat;
    return isWanted ? new EggBanner() : undefined;
  }
}
