import type { Node } from '../../engine/tree/Node';
import { Singleton } from '../../foundation/Singleton';
import type { CustomAdEntry, CustomAdOptions, CustomAdRequest, HostPoint } from './CustomAd';

/** WeChat's custom ads. Still to come: it does nothing yet. */
export class WxCustomAdMgr extends Singleton {
  /** A game has asked for the ad at its bottom. */
  isCustomGameInShort = false;

  static get inst(): WxCustomAdMgr {
    return WxCustomAdMgr.getInstance();
  }

  /** The ad at the bottom of a game shows. */
  get isCustomGameIn(): boolean {
    return false;
  }

  init(): void {}

  getCustomAd(_saveFlag: string): CustomAdEntry | undefined {
    return undefined;
  }

  /** The options of each request, by its save flag. */
  getNormalViewCustomDatas(_requests: readonly CustomAdRequest[]): Record<string, CustomAdOptions> | undefined {
    return undefined;
  }

  /** Places the two ads of a main menu, from this point down. */
  initMainViewCustoms(_place: HostPoint): void {}
  createCustomAd(_saveFlag: string, _options: CustomAdOptions): void {}
  showCustomAd(_saveFlag: string, _fireBoxOnFail?: boolean): void {}
  hideCustomAd(_saveFlag: string): void {}
  resetCustomAd(_saveFlag: string): void {}
  showMatrixAd(_anchor: Node): void {}
  hideMatrixAd(): void {}
  /** A marked ad is replaced by a new one from time to time. */
  normlCheck(_saveFlag: string, _marked: boolean): void {}
}
