import { App } from '../../foundation/channels/App';
import { Channel } from '../../foundation/channels/Channel';
import { sinceStamp } from '../../foundation/time/sinceStamp';
import { addClick } from '../../shell/nodes/touches';
import { adClocks } from '../adClocks';
import type { NativeAdRecord } from '../NativeAdRecord';
import { NativeAdView } from './NativeAdView';

/** Xiaomi: a player who has closed one sees no other for so long. */
export const REST_MS = 30_000;

/** A native ad along the bottom of a screen. A tap anywhere on it leads to what it advertises. */
export class NativeBanner extends NativeAdView {
  protected override wire(): void {
    super.wire();
    addClick(this.node, () => this.onClickAd());
  }

  protected mayShow(): boolean {
    if (App.CHANNEL !== Channel.XM || !adClocks.nativeBannerClosedAt) return true;
    if (sinceStamp(adClocks.nativeBannerClosedAt) < REST_MS) return false;
    adClocks.nativeBannerClosedAt = 0;
    return true;
  }

  protected rest(): void {
    adClocks.nativeBannerClosedAt = Date.now();
  }

  protected override contentOf(ad: NativeAdRecord): string {
    return (App.CHANNEL === Channel.HW && ad.source) || ad.desc;
  }

  protected pictureOf(ad: NativeAdRecord): string | undefined {
    return (ad.isBig && largePictureOf(ad)) || ad.icon;
  }
}

/** The pictures of big ads are JPEGs, whatever their addresses end with. */
export function largePictureOf({ imgUrlList: [picture] }: NativeAdRecord): string | undefined {
  const end = picture?.indexOf('.jpg') ?? -1;
  return end < 0 ? picture && `${picture}?.jpg` : picture?.slice(0, end + '.jpg'.length);
}
