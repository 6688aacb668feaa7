import { DESIGN } from '../../engine/fit';
import { App } from '../../foundation/channels/App';
import { getLimitConfig } from '../../foundation/channels/remoteSwitches';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { Action } from '../../foundation/tasks/TweenUtils';
import { LogUtils } from '../../foundation/utils/LogUtils';
import type { BannerAd } from '../../platform/HostAds';
import { host } from '../../platform/host';
import { Ad } from '../AdDefine';
import { AdOwner } from '../AdOwner';
import { queueAdStep } from '../adQueue';
import { keepAtBottom } from './keepAtBottom';

/** The steps of the banner wait for each other under this key. */
const QUEUE = 'bannera';

/** The one banner of the WeChat build. Between two showings it waits hidden, so that the next one comes at once. */
export class WxBanner extends AdOwner<BannerAd> {
  /** Successful shows that no rebuild has used up yet. */
  private shows = 0;
  private isWanted = false;

  get exists(): boolean {
    return this.ad !== undefined;
  }

  create(adUnitId: string): void {
    const { weChat } = host;
    if (this.ad || !adUnitId || !weChat) return;
    const { windowWidth = 0 } = weChat.getSystemInfoSync();
    // The wider, the higher: along a tablet's whole width it would lie over buttons.
    const width = Math.min(windowWidth, (windowWidth * DESIGN.width) / App.VIEW_WIDTH);
    const ad = weChat.createBannerAd({ adUnitId, style: { left: (windowWidth - width) / 2, top: 0, width } });
    this.ad = ad;
    keepAtBottom(ad);
    ad.onError((error) => {
      LogUtils.log('bannerOnError:', error);
      if (this.ad !== ad) return;
      Action.clearTasks(QUEUE);
      this.destroy();
      this.shows = 0;
      EventMgr.inst.fire(Evt.WX_BANNER_ERROR, true);
    });
  }

  show(): void {
    if (!this.ad) return;
    this.isWanted = true;
    queueAdStep(QUEUE, async () => {
      const { ad } = this;
      try {
        if (!ad) throw new Error('The banner has gone');
        await ad.show();
        this.shows++;
        // It took so long that its screen has closed.
        if (!this.isWanted) ad.hide();
      } catch {
        // One that has failed meanwhile has told it already.
        if (this.ad === ad) EventMgr.inst.fire(Evt.WX_BANNER_ERROR, true);
      }
    });
  }

  hide(): void {
    this.isWanted = false;
    queueAdStep(QUEUE, async () => this.ad?.hide());
    queueAdStep(QUEUE, async () => this.refresh());
  }

  /** The operator may want a new banner after every so many shows. */
  private refresh(): void {
    const showsEach = Number(getLimitConfig().bannerrefreshcount);
    if (showsEach > 0 && this.shows >= showsEach) {
      this.shows -= showsEach;
      this.destroy();
    }
    this.create(Ad.BANNER);
  }
}
