import { Ad } from '../ads/AdDefine';
import { AdMgr } from '../ads/AdMgr';
import { App } from '../foundation/channels/App';
import { getLimitConfig } from '../foundation/channels/remoteSwitches';
import type { UI } from '../foundation/define/UIDefine';
import type { GameMgr } from './GameMgr';

/** Seconds between two interstitials, where the operator has set no others. */
const USUAL_GAP = 30;

/** Decides which of the occasions that the screens offer brings an interstitial. */
export class Interstitials {
  /** Closings of the screens that count, since the last interstitial that one of them brought. */
  private showViewNumber = 0;

  constructor(private readonly game: GameMgr) {}

  /** A screen that doesn't count, as the results, only has to wait for the gap. */
  offerOnWeChat(key: UI): void {
    const { turnoffcount, intonoff } = getLimitConfig();
    const counts = key in App.CLOSE_UI_INSERT;
    if (counts) {
      this.showViewNumber++;
      const needed = Number(turnoffcount);
      if (!needed || this.showViewNumber < needed) return;
    }
    if (this.game.ActivityTime < (Number(intonoff) || USUAL_GAP)) return;
    if (counts) this.showViewNumber = 0;
    this.show();
  }

  offerOnByteDance(): void {
    if (!App.NO_AD && this.game.ActivityTime >= USUAL_GAP) this.show();
  }

  private show(): void {
    this.game.ActivityTime = 0;
    AdMgr.inst.showInsertAd(Ad.INSERT);
  }
}
