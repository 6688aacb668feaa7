import { Singleton } from '../../foundation/Singleton';

/** WeChat's rolling banner. Still to come: it does nothing yet. */
export class WxBannerAdMgr extends Singleton {
  static get inst(): WxBannerAdMgr {
    return WxBannerAdMgr.getInstance();
  }

  init(): void {}
}
