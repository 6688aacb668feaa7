import { Ad } from '../AdDefine';
import { AdMgr } from '../AdMgr';
import { gameAd } from '../gameAd';

/** The host's banner at the bottom of a running game. It may never come, and the player may close it. */
export function showGameBanner(): void {
  AdMgr.inst.showBannerAd(Ad.BANNER, true, (isShown) => {
    gameAd.height = isShown ? AdMgr.inst.getBannerHeight() : 0;
  });
}
