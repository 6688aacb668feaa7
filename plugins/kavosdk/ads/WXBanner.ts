import { Api } from '../Api';
import type { AdStyle } from '../HostApp';
import { Log } from '../Log';
import { Task } from '../Task';
import type { AdShowCallbacks } from './answers';
import { answerOnce, hideAd, showPatiently } from './askHost';
import { WXAd } from './WXAd';

const SHOW_SINCE = '2.0.4';
/** Above the line at the bottom of phones without a button, in the host's pixels. */
const HOME_LINE = 8;

/** A strip along the bottom edge, unless its style names another place. */
export class WXBanner extends WXAd {
  protected readonly kind = 'BANNER';
  private wish: AdStyle = {};

  override init(adUnitId: string, style: AdStyle = {}, onLoaded?: (loaded: boolean) => void): void {
    const loaded = answerOnce(onLoaded);
    const { left = 0, top = 0, width = Api.plat.phone?.windowWidth } = style;
    this.wish = style;
    this.make(adUnitId, (app) => app.createBannerAd?.({ adUnitId, style: { left, top, width } }), {
      Load: () => loaded(true),
      Error: (error) => {
        this.say('ERROR_CALLBACK', error);
        loaded(false);
      },
      Resize: () => this.place(),
    });
    if (!this._ad) loaded(false);
  }

  override load(): void {}
  override destroy(): void {}

  override show({ onShow }: AdShowCallbacks = {}): void {
    this.say('SHOW_CALL');
    if (!this.isVersionOK(SHOW_SINCE)) {
      this.say('VERSION_ERROR');
      return onShow?.(false);
    }
    this.queue(Task.BANNER, async (ad) => {
      this.say(ad ? 'SHOW_TASK' : 'NOT_CREATE');
      const shown = ad && showPatiently(ad, (error) => this.say('LOAD_RETRY', error)).then(() => true);
      onShow?.((await shown?.catch((error) => this.say('SHOW_ERROR', error))) ?? false);
    });
  }

  override hide(): void {
    this.say('HIDE_CALL');
    this.queue(Task.BANNER, async (ad) => {
      if (!ad) return this.say('NOT_CREATE');
      await hideAd(ad).then(
        () => Log.log('hideBanner resp'),
        (error) => Log.error('hideBanner err:', error),
      );
    });
  }

  /** The host tells of the banner's size only when it has drawn it. */
  private place(): void {
    const style = this._ad?.style;
    if (!style) return;
    const { model = '', windowWidth = 0, windowHeight = 0 } = Api.plat.phone ?? {};
    const { realWidth = 0, realHeight = 0 } = style;
    const { left, top, width, height } = this.wish;
    const margin = model.includes('iPhone X') ? HOME_LINE : 0;
    const place: AdStyle = {
      top: top || windowHeight - realHeight - margin,
      left: left || (windowWidth - realWidth) / 2,
      width: width || windowWidth,
      ...(height && { height }),
    };
    // Whatever is written, even the same, may make the host measure it again.
    const changes = Object.entries(place).filter(([side, value]) => style[side as keyof AdStyle] !== value);
    Object.assign(style, Object.fromEntries(changes));
    Log.warn('banner onResize:', place);
  }
}
