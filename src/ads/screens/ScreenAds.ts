import { attempt } from '../../engine/host/report';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import type { BaseView } from '../../ui/views/BaseView';
import { BannerCustomAd } from './BannerCustomAd';
import { BottomList } from './BottomList';
import { afterShow, beforeClose, insertAdjustUI } from './fullScreenAds';
import { isOnTop } from './isOnTop';
import { hideOppoNative, showOppoNative } from './phoneMakers';
import { RowAd } from './RowAd';
import { SharedBanner } from './SharedBanner';
import { SideAds } from './SideAds';

/** The ads that one screen carries. An ad that fails keeps neither the others nor the screen from coming and going. */
export class ScreenAds {
  private readonly list: BottomList;
  private readonly row: RowAd;
  private readonly bannerCustomAd: BannerCustomAd;
  private readonly banner: SharedBanner;
  private readonly sides: SideAds;
  private areShown = false;

  constructor(readonly view: BaseView) {
    this.list = new BottomList(view);
    this.row = new RowAd(view, this.list);
    this.bannerCustomAd = new BannerCustomAd(view, this.list);
    this.banner = new SharedBanner(view, this.list, this.bannerCustomAd);
    this.sides = new SideAds(view);
  }

  /**
   * The screen has opened. While it waits for its pictures, the player still sees and taps what lies behind it, and hosts
   * would draw their ads over that: they come with the screen.
   */
  open(): void {
    if (!this.isAwaited) return this.show();
    const look = (): void => {
      if (this.isAwaited || !isOnTop(this.view.uiKey)) return;
      TimerMgr.inst.removeByHost(this);
      this.show();
    };
    TimerMgr.inst.addUpdater(look, this);
  }

  private get isAwaited(): boolean {
    return this.view.node.wholeUntil !== null;
  }

  /** An interstitial on ByteDance, then banner, lists, custom and native ads. */
  private show(): void {
    this.areShown = true;
    this.bannerCustomAd.isCovered = false;
    attempt(() => insertAdjustUI(this.view.uiKey));
    this.showBanner();
    attempt(() => this.row.showListInstead());
    attempt(() => this.row.show());
    attempt(() => this.sides.show());
    attempt(() => showOppoNative(this.view));
  }

  /** The last thing of an opening: tells those who pace full-screen ads. */
  afterShow(): void {
    attempt(() => afterShow(this.view.uiKey));
  }

  /** The first thing of a closing, which may bring a full-screen ad or an interstitial. */
  beforeClose(): void {
    TimerMgr.inst.removeByHost(this);
    attempt(() => beforeClose(this.view.uiKey));
  }

  /** Takes all of the screen's ads away. */
  hide(): void {
    if (!this.areShown) return;
    this.areShown = false;
    attempt(() => this.banner.hide());
    attempt(() => this.list.hide());
    this.cover();
    attempt(() => hideOppoNative(this.view));
  }

  /** WeChat: another screen lies above this one. */
  cover(): void {
    this.bannerCustomAd.isCovered = true;
    attempt(() => this.row.hide());
    attempt(() => this.bannerCustomAd.hide());
    this.hideWxSpCustomAd();
  }

  /** WeChat: this screen is the top one. */
  uncover(): void {
    if (!this.areShown) return;
    this.bannerCustomAd.isCovered = false;
    attempt(() => this.row.show());
    attempt(() => this.bannerCustomAd.showWhenRecover());
    attempt(() => this.sides.show());
  }

  /** The screen no longer holds it back. */
  showBanner(): void {
    if (this.areShown) attempt(() => this.banner.show());
  }

  hideWxSpCustomAd(): void {
    attempt(() => this.sides.hide());
  }
}
