import { Singleton } from '../../foundation/Singleton';

/** WeChat's custom ads. Still to come: it does nothing yet. */
export class WxCustomAdMgr extends Singleton {
  static get inst(): WxCustomAdMgr {
    return WxCustomAdMgr.getInstance();
  }

  init(): void {}
}
