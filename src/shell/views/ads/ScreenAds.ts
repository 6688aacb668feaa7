import type { BaseView } from '../BaseView';

/** The ads that one screen carries. */
export class ScreenAds {
  constructor(readonly view: BaseView) {}

  /** The screen has opened: an interstitial on ByteDance, then banner, lists, custom and native ads. */
  show(): void {}

  /** The last thing of an opening: tells those who pace full-screen ads. */
  afterShow(): void {}

  /** The first thing of a closing, which may bring a full-screen ad or an interstitial. */
  beforeClose(): void {}

  /** Takes all of the screen's ads away. */
  hide(): void {}

  /** WeChat: another screen lies above this one. */
  cover(): void {}

  /** WeChat: this screen is the top one. */
  uncover(): void {}

  showBanner(): void {}

  hideWxSpCustomAd(): void {}
}
