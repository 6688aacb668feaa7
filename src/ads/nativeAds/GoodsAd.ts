import type { NativeAdRecord } from '../NativeAdRecord';
import { NativeAdView } from './NativeAdView';

/** No list of goods has room for more rows. */
const MOST_ROWS = 5;

/** An ad at the end of a list of goods, where a free row is left. Only its button leads to what it advertises. */
export class GoodsAd extends NativeAdView {
  private height = 0;

  override onLoad(): void {
    this.height = this.node.height;
  }

  /** Each tab has its own number of goods. */
  override update(): void {
    const { node } = this;
    const face = node.child('face');
    const goods = node.parent?.children.filter((row) => row !== node && row.active).length ?? 0;
    if (!face) return;
    face.active = goods < MOST_ROWS;
    node.height = face.active ? this.height : 0;
  }

  protected pictureOf({ icon, imgUrlList: [picture] }: NativeAdRecord): string | undefined {
    return icon || picture;
  }
}
