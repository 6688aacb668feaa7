import type { AdStyle } from '../HostApp';
import { Log } from '../Log';
import type { AdShowCallbacks } from './answers';
import { answerOnce, hideAd, showAd } from './askHost';
import { WXAd } from './WXAd';

const SINCE = '2.11.1';

/** A small ad from a template at the operator's, which the player can close for good. */
export class WXCustom extends WXAd {
  protected readonly kind = 'CUSTOM';
  /** It shows once each time that the host has loaded it. */
  private showCount = 0;

  override init(adUnitId: string, { left = 0, top = 0 }: AdStyle = {}, onLoaded?: (loaded: boolean) => void): void {
    const loaded = answerOnce(onLoaded);
    if (!this.isVersionOK(SINCE)) {
      this.say('VERSION_ERROR');
      return loaded(false);
    }
    this.make(adUnitId, (app) => app.createCustomAd?.({ adUnitId, style: { left, top } }), {
      Load: () => {
        this.showCount = 0;
        loaded(true);
      },
      Error: (error) => {
        Log.warn('SDK WxCustomAdMgr createCustomAd onError:', error);
        this.resetCustomAd();
        loaded(false);
      },
      Close: () => {
        Log.warn('SDK WxCustomAdMgr user hand close createCustomAd');
        this.resetCustomAd();
      },
      Hide: () => this.hide(),
    });
    if (!this._ad) loaded(false);
  }

  override load(): void {}

  /** Whether it may show now. */
  override show({ onShow }: AdShowCallbacks = {}): boolean {
    const ad = this._ad;
    if (!ad || this.showCount) {
      Log.warn('sdk___WxCustomAdMgr show customAd fail');
      onShow?.(false);
      return false;
    }
    if (ad.isShow?.()) {
      onShow?.(true);
      return true;
    }
    this.showCount++;
    this._isShow = true;
    showAd(ad)
      .then(
        () => true,
        () => false,
      )
      .then((shown) => onShow?.(shown))
      .catch(console.error);
    return true;
  }

  override hide(): void {
    if (!this._ad) return Log.warn('sdk___WxCustomAdMgr hide customAd fail;');
    // The host tells of this too, perhaps at once.
    if (!this._isShow) return;
    this._isShow = false;
    hideAd(this._ad).catch((error) => Log.warn('sdk___WxCustomAdMgr hide customAd fail;', error));
  }

  override destroy(): void {
    this.hide();
    this.resetCustomAd();
  }

  /** After this it never shows again. */
  resetCustomAd(): void {
    if (!this._ad) return Log.warn('sdk___WxCustomAdMgr destroy customAd fail;');
    this._isShow = false;
    this.release();
  }
}
