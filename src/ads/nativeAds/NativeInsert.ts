import { App } from '../../foundation/channels/App';
import { Channel } from '../../foundation/channels/Channel';
import { sinceStamp } from '../../foundation/time/sinceStamp';
import { randArray } from '../../foundation/utils/picks';
import { adClocks } from '../adClocks';
import type { NativeAdRecord } from '../NativeAdRecord';
import { NativeAdView } from './NativeAdView';
import { REST_MS } from './NativeBanner';

/** A native ad in the middle of the screen. */
export class NativeInsert extends NativeAdView {
  protected mayShow(): boolean {
    if (App.CHANNEL !== Channel.XM || !adClocks.nativeInsertClosedAt) return true;
    if (sinceStamp(adClocks.nativeInsertClosedAt) < REST_MS) return false;
    adClocks.nativeInsertClosedAt = 0;
    return true;
  }

  protected rest(): void {
    adClocks.nativeInsertClosedAt = Date.now();
  }

  protected pictureOf({ imgUrlList, iconUrlList }: NativeAdRecord): string | undefined {
    return imgUrlList.length > 0 ? randArray<string>(imgUrlList) : iconUrlList[0];
  }
}
