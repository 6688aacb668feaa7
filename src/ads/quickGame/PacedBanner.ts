import { attempt } from '../../engine/host/report';
import { Block, BlockMgr } from '../../foundation/time/BlockMgr';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import { LogUtils } from '../../foundation/utils/LogUtils';
import { host } from '../../platform/host';
import type { QuickBannerAd } from '../../platform/quickGame/QuickGameAds';
import type { BannerHeard } from '../AdBase';
import { queueAdStep } from '../adQueue';

const QUEUE = 'bannera';
const SHOWS_PER_WINDOW = 2;
const WINDOW_SECONDS = 60;
/** After so many hides the player is left alone until the next start. */
const MOST_HIDES = 5;

/** OPPO's and Huawei's banner: seldom shown, and not for ever. */
export class PacedBanner {
  private ad: QuickBannerAd | undefined;
  private isWanted = false;
  private told: BannerHeard | undefined;
  private showsLeft = SHOWS_PER_WINDOW;
  private hides = 0;

  /** The windows begin with the game, not with a show. */
  init(): void {
    const refill = (): void => {
      this.showsLeft = SHOWS_PER_WINDOW;
    };
    TimerMgr.inst.removeByHost(this);
    TimerMgr.inst.loop(WINDOW_SECONDS, refill, this);
  }

  get mayShow(): boolean {
    return this.hides < MOST_HIDES && this.showsLeft > 0;
  }

  show(adUnitId: string, told?: BannerHeard): void {
    this.isWanted = true;
    this.told?.(false);
    this.told = told;
    queueAdStep(QUEUE, async () => {
      this.ad ??= this.create(adUnitId);
      const { ad } = this;
      if (!ad) return;
      await ad.show();
      this.showsLeft--;
      // It took so long that its screen has closed.
      if (!this.isWanted) ad.hide();
      else this.told?.(true);
    });
  }

  /** Now and then the next show gets a new one. */
  hide(): void {
    this.isWanted = false;
    this.told?.(false);
    this.told = undefined;
    queueAdStep(QUEUE, async () => {
      const { ad } = this;
      if (!ad) return;
      if (BlockMgr.inst.isBlock(Block.OPPO_BANNER_CREATE)) return ad.hide();
      this.ad = undefined;
      ad.destroy();
    });
  }

  private create(adUnitId: string): QuickBannerAd | undefined {
    const ad = attempt(() => host.quickGame?.createBannerAd?.({ adUnitId }));
    ad?.onHide(() => {
      this.hides++;
      this.told?.(false);
    });
    ad?.onError((error) => {
      LogUtils.log('banner error:', error);
      this.told?.(false);
    });
    return ad;
  }
}
