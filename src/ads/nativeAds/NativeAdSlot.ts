import type { Node } from '../../engine/tree/Node';
import { App } from '../../foundation/channels/App';
import { BundleName } from '../../foundation/define/Const';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { LayerMgr, ViewLayerType } from '../../shell/views/LayerMgr';
import { AdMgr } from '../AdMgr';
import type { NativeAdRecord, SaveFlag } from '../NativeAdRecord';
import { NativeAdRequest } from './NativeAdRequest';
import type { NativeAdHooks, NativeAdView } from './NativeAdView';

interface Wish extends NativeAdHooks {
  readonly saveFlag: SaveFlag;
  /** Asks the host for the ad. */
  ask(): void;
  /** The prefab that shows it, with a component of type `View`. */
  prefabFor(ad: NativeAdRecord): string;
  readonly View: new () => NativeAdView;
  /** It lies in the middle of the screen, not along its bottom. */
  readonly isCentred?: boolean;
  /** None came. */
  failed?(): void;
  shown?(ad: NativeAdRecord): void;
}

/**
 * The place for one native ad above all screens. A new wish ends the one before, and `clear` ends it with its screen: an ad that
 * comes later isn't shown.
 */
export class NativeAdSlot {
  private request: NativeAdRequest | undefined;
  private view: NativeAdView | undefined;

  get saveFlag(): SaveFlag | undefined {
    return this.request?.saveFlag;
  }

  show(wish: Wish): void {
    this.clear();
    const request = new NativeAdRequest(wish.saveFlag, (ads) => {
      const [first] = ads ?? [];
      if (!ads || !first) return wish.failed?.();
      LoadMgr.inst.loadPrefab(BundleName.AD, wish.prefabFor(first), (node) => {
        if (this.request === request) this.place(node, wish, ads, first);
        else node.destroy();
      });
    });
    this.request = request;
    wish.ask();
  }

  clear(): void {
    const { request, view } = this;
    this.request = undefined;
    this.view = undefined;
    request?.end();
    view?.onHide();
    view?.node.destroy();
    if (request) AdMgr.inst.tryDestroyNativeAd(request.saveFlag);
  }

  private place(node: Node, wish: Wish, ads: readonly NativeAdRecord[], first: NativeAdRecord): void {
    const view = node.get(wish.View);
    const layer = LayerMgr.inst.getLayer(ViewLayerType.MAX_LAYER);
    if (!view || !layer) return node.destroy();
    this.view = view;
    node.setPosition(0, wish.isCentred ? 0 : -App.VIEW_HEIGHT / 2);
    layer.add(node);
    const gone = (): void => {
      // Banners may have its place again.
      AdMgr.inst.tryDestroyNativeAd(wish.saveFlag);
      wish.gone?.();
    };
    view.init(wish.saveFlag, ads, { closed: () => wish.closed?.(), gone });
    if (node.active) wish.shown?.(first);
  }
}
