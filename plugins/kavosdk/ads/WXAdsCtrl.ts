/*
 * Hands each request of a game to the object that holds the WeChat ad. Where there is none, a
 * callback gets false at once, and a call without one does nothing. Units are read from
 * `Api.cache` when an ad is made, so the login's answer must be there first. Banner and custom ads
 * are made on request, the other three when a subclass calls their `create` methods.
 */
import { Api } from '../Api';
import type { AdStyle } from '../HostApp';
import { Log } from '../Log';
import type { AdShowCallbacks } from './answers';
import { BaseCtrl } from './BaseCtrl';
import { WXBanner } from './WXBanner';
import { WXCustom } from './WXCustom';
import { WXInsert } from './WXInsert';
import { WXInsertVideo } from './WXInsertVideo';
import { WXVideo } from './WXVideo';
import { TEXT } from './words';

/** Shows WeChat's ads, by the units that the login has brought. */
export abstract class WXAdsCtrl extends BaseCtrl {
  protected video: WXVideo | undefined;
  protected insert: WXInsert | undefined;
  protected insertVideo: WXInsertVideo | undefined;
  private banner: WXBanner | undefined;
  private readonly customs = new Map<string, WXCustom>();

  override end(): void {
    // The fields keep their objects, so a show after this still goes to an ad that has ended.
    for (const ad of [this.video, this.insert, this.insertVideo, this.banner, ...this.customs.values()]) ad?.end();
  }

  override showVideo(callbacks: AdShowCallbacks = {}): void {
    if (this.video) this.video.show(callbacks);
    else callbacks.onClose?.(false);
  }

  showInsertVideo(callbacks: AdShowCallbacks = {}): void {
    if (this.insertVideo) this.insertVideo.show(callbacks);
    else callbacks.onClose?.(false);
  }

  override showInsert(): void {
    this.insert?.show();
  }

  override hideInsert(): void {
    this.insert?.hide();
  }

  override createBanner(style?: AdStyle, onLoaded?: (loaded: boolean) => void): void {
    const { bannerID } = Api.cache.config;
    if (!bannerID) {
      Log.log(TEXT.BANNER + TEXT.NOT_CONFIG);
      return onLoaded?.(false);
    }
    // This field is the only hold on the old banner. Replaced without this, it could stay on the
    // screen out of reach.
    this.banner?.end();
    this.banner = WXBanner.create(bannerID, style, onLoaded);
  }

  override showBanner(callbacks: AdShowCallbacks = {}): void {
    if (this.banner) this.banner.show(callbacks);
    else callbacks.onShow?.(false);
  }

  override hideBanner(): void {
    this.banner?.hide();
  }

  override createCustom(id: number | string, style?: AdStyle, onLoaded?: (loaded: boolean) => void): void {
    // Ids are compared as texts, and the map is keyed by text too, so 7 and "7" mean the same ad.
    const unit = Api.cache.adConfig.find((each) => String(each.id) === String(id));
    if (!unit) return onLoaded?.(false);
    this.customs.get(String(id))?.end();
    this.customs.set(String(id), WXCustom.create(unit.adId, style, onLoaded));
  }

  override showCustom(id: number | string, callbacks: AdShowCallbacks = {}): void {
    const custom = this.customs.get(String(id));
    if (custom) custom.show(callbacks);
    else callbacks.onShow?.(false);
  }

  override hideCustom(id: number | string): void {
    this.customs.get(String(id))?.hide();
  }

  override destroyCustom(id: number | string): void {
    // The entry stays in the map, so a later `showCustom` still goes to this object.
    this.customs.get(String(id))?.destroy();
  }

  protected createVideo(): void {
    const { videoID } = Api.cache.config;
    if (videoID) this.video = WXVideo.create(videoID);
    else Log.log(TEXT.VIDEO + TEXT.NOT_CONFIG);
  }

  protected createInsert(): void {
    // Made even with an empty id, unlike the two others.
    this.insert = WXInsert.create(Api.cache.config.insertID);
  }

  protected createInsertVideo(): void {
    const { insertID } = Api.cache.config;
    if (insertID) this.insertVideo = WXInsertVideo.create(insertID);
    else Log.log(TEXT.INSERT + TEXT.NOT_CONFIG);
  }
}
