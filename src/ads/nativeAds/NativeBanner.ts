import { App } from '../../foundation/channels/App';
import { Channel } from '../../foundation/channels/Channel';
import { addClick } from '../../ui/nodes/touches';
import type { NativeAdRecord } from '../NativeAdRecord';
import { NativeAdView } from './NativeAdView';

/** A native ad along the bottom of a screen. A tap anywhere on it leads to what it advertises. */
export class NativeBanner extends NativeAdView {
  protected override readonly lastClose = 'nativeBannerClosedAt';

  protected override wire(): void {
    super.wire();
    addClick(this.node, () => this.onClickAd());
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
