import { Api } from '../Api';
import type { HostAd, WeChatApp } from '../HostApp';
import { Log } from '../Log';
import { tryHost } from '../Plat';
import { Task } from '../Task';
import { type AdListeners, listen } from './askHost';
import { BaseAd } from './BaseAd';
import { TEXT } from './words';

/** An ad of WeChat's. Without a unit or a host it has no object there, and says so to whoever wants to see it. */
export abstract class WXAd extends BaseAd {
  protected _ad: HostAd | undefined;
  protected abstract readonly kind: 'VIDEO' | 'INSERT' | 'BANNER' | 'CUSTOM';
  private unlisten?: () => void;

  /** For whoever made the ad and leaves it now: nobody else could take it off the screen. */
  end(): void {
    this.release();
  }

  protected make(adUnitId: string, create: (app: WeChatApp) => HostAd | undefined, listeners: AdListeners): void {
    const { app } = Api.plat;
    if (!adUnitId) return this.say('ERROR_ID', adUnitId);
    if (!app) return;
    this.say('CREATE', adUnitId);
    this._ad = tryHost(() => create(app));
    if (this._ad) this.unlisten = listen(this._ad, listeners);
  }

  protected release(): void {
    const ad = this._ad;
    this._ad = undefined;
    tryHost(() => this.unlisten?.());
    // WeChat may have handed the same video to the game.
    if (this.kind !== 'VIDEO') tryHost(() => ad?.destroy?.());
  }

  protected say(step: keyof typeof TEXT, ...more: unknown[]): void {
    Log.log(TEXT[this.kind] + TEXT[step], ...more);
  }

  /** Work on the ad as it is when its turn comes. */
  protected queue(key: string, work: (ad: HostAd | undefined) => Promise<void>): void {
    // What is wrong with a callback is its owner's fault, and holds up nobody else.
    Task.start((done) => void work(this._ad).catch(console.error).finally(done), key);
  }
}
