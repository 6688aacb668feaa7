import { Singleton } from '../../foundation/Singleton';

export interface InsertVideoHandlers {
  onClose(earned: boolean): void;
  onShow?(): void;
  onError(): void;
}

/** An interstitial that stands in for a rewarded video. Still to come: it does nothing yet. */
export class WXCtrl extends Singleton {
  _insertVideo: { readonly _isValid: boolean } | undefined;

  static get inst(): WXCtrl {
    return WXCtrl.getInstance();
  }

  init(_settings: { insertAd: string }): void {}

  /** Whether there is one to show. */
  showInsertVideo(_handlers: InsertVideoHandlers): boolean {
    return false;
  }
}
