import type { Node } from '../../engine/tree/Node';
import { App } from '../../foundation/channels/App';
import { BundleName } from '../../foundation/define/Const';
import type { UI } from '../../foundation/define/UIDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { LayerMgr, ViewLayerType } from '../../ui/views/LayerMgr';
import { AdMgr } from '../AdMgr';
import type { NativeAdRecord } from '../NativeAdRecord';
import { isOnTop } from '../screens/isOnTop';
import { NativeAdRequest } from './NativeAdRequest';
import type { NativeAdHooks, NativeAdView } from './NativeAdView';

interface Wish extends NativeAdHooks {
  readonly saveFlag: UI;
  /** Asks the host for the ad. */
  ask(): void;
  /** The picture that fills a large ad. Without it, that would be an empty frame. */
  readonly pictureOf?: (ad: NativeAdRecord) => string | undefined;
  /** The prefab that shows it, with a component of type `View`. */
  prefabFor(ad: NativeAdRecord, hasPicture: boolean): string;
  readonly View: new () => NativeAdView;
  /** It lies in the middle of the screen, not along its bottom. */
  readonly isCentred?: boolean;
  /** It is the last of these instead. */
  readonly goods?: Node;
  /** None came. */
  failed?(): void;
  shown?(ad: NativeAdRecord): void;
}

/**
 * The place for one native ad, which shows while its screen is the top one: the save flag is the screen's key. A new wish ends
 * the one before, and `clear` ends it with its screen: an ad that comes later isn't shown.
 */
export class NativeAdSlot {
  private request: NativeAdRequest | undefined;
  private view: NativeAdView | undefined;
  /** Shows the ad that has come, once no other screen lies over its own. */
  private present: (() => void) | undefined;

  get saveFlag(): UI | undefined {
    return this.request?.saveFlag;
  }

  show(wish: Wish): void {
    this.clear();
    const request = new NativeAdRequest(wish.saveFlag, (ads) => {
      const [first] = ads ?? [];
      if (!ads || !first) return wish.failed?.();
      findPicture(wish.pictureOf?.(first), (isFound) => {
        if (this.request !== request) return;
        const prefab = wish.prefabFor(first, isFound);
        this.present = () => this.load(request, wish, ads, prefab);
        this.follow();
      });
    });
    this.request = request;
    for (const change of [Evt.UI_SHOW, Evt.UI_HIDE] as const) EventMgr.inst.on(change, this.follow, this);
    wish.ask();
  }

  clear(): void {
    const { request, view } = this;
    EventMgr.inst.removeByHost(this);
    this.request = undefined;
    this.view = undefined;
    this.present = undefined;
    request?.end();
    view?.onHide();
    view?.node.destroy();
    if (request) AdMgr.inst.tryDestroyNativeAd(request.saveFlag);
  }

  /** The screens have changed, or the ad has come. */
  private follow(): void {
    const isTop = this.request !== undefined && isOnTop(this.request.saveFlag);
    this.view?.cover(!isTop);
    const { present } = this;
    if (!isTop || !present) return;
    this.present = undefined;
    present();
  }

  private load(request: NativeAdRequest, wish: Wish, ads: readonly NativeAdRecord[], prefab: string): void {
    LoadMgr.inst.loadPrefab(BundleName.AD, prefab, (node) => {
      const isStillWanted = this.request === request;
      if (isStillWanted && isOnTop(wish.saveFlag)) return this.place(node, wish, ads);
      node.destroy();
      if (isStillWanted) this.present = () => this.load(request, wish, ads, prefab);
    });
  }

  private place(node: Node, wish: Wish, ads: readonly NativeAdRecord[]): void {
    const view = node.get(wish.View);
    const parent = wish.goods ?? LayerMgr.inst.getLayer(ViewLayerType.MAX_LAYER);
    if (!view || !parent) return node.destroy();
    this.view = view;
    node.setPosition(0, wish.isCentred ? 0 : node.anchorY * node.height - App.VIEW_HEIGHT / 2);
    parent.add(node);
    const gone = (): void => {
      // Banners may have its place again.
      AdMgr.inst.tryDestroyNativeAd(wish.saveFlag);
      wish.gone?.();
    };
    view.init(wish.saveFlag, ads, { closed: () => wish.closed?.(), gone });
    const [first] = ads;
    if (node.active && first) wish.shown?.(first);
  }
}

function findPicture(url: string | undefined, found: (isFound: boolean) => void): void {
  if (url) LoadMgr.inst.loadRemote(url, (error) => found(!error));
  else found(false);
}
