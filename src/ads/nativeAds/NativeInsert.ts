/*
 * Supplies a native interstitial's picture, and names the clock that starts when the player closes
 * it.
 */
import { randArray } from '../../foundation/utils/picks';
import type { NativeAdRecord } from '../NativeAdRecord';
import { NativeAdView } from './NativeAdView';

/** A native ad in the middle of the screen. */
export class NativeInsert extends NativeAdView {
  protected override readonly lastClose = 'nativeInsertClosedAt';

  protected pictureOf({ imgUrlList, iconUrlList }: NativeAdRecord): string | undefined {
    // With both lists empty this is undefined, and the base class hides the frame.
    return imgUrlList.length > 0 ? randArray<string>(imgUrlList) : iconUrlList[0];
  }
}
