import { AdEventComponent } from '../../ads/reward/AdEventComponent';
import { instantiate } from '../../engine/assets/instantiate';
import type { NodeData } from '../../engine/assets/PrefabData';
import { attempt } from '../../engine/host/report';
import type { Node } from '../../engine/tree/Node';
import { App } from '../../foundation/channels/App';
import { UI, UIKey } from '../../foundation/define/UIDefine';
import type { ParamsOf } from '../../foundation/define/ViewParams';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { Singleton } from '../../foundation/Singleton';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import { LogUtils } from '../../foundation/utils/LogUtils';
import type { BaseView } from './BaseView';
import { hideCovered } from './coveredWindows';
import { LayerMgr, ViewLayerType } from './LayerMgr';
import { stretch } from './stretch';
import { type UIConfigItem, ViewType } from './UIConfig';
import { WaitingOverlay } from './WaitingOverlay';

type Pictures = readonly (readonly [bundle: string, path: string])[];

const LAYERS = Object.values(ViewLayerType);
const SECONDS_UNTIL_NEXT_TRY = 0.3;
/** Until a new window has darkened what is behind it. */
const SECONDS_TO_COVER = 0.25;
/** A download that stands still must not keep the player from everything else. */
const MOST_MS_FOR_PICTURES = 8000;

/** Opens and closes screens by their keys. A screen is made when it is first opened, and then kept for ever. */
export class ViewMgr extends Singleton {
  declare static readonly inst: ViewMgr;
  /** The registry of screens, filled at the start. */
  UIConfig: { [key in UI]?: UIConfigItem } = {};
  private readonly _views = new Map<UI, BaseView>();
  /** The open screens, the latest one last. A screen is open from its `show` on, while it still loads. */
  private _showRecords: UI[] = [];
  private wait = new WaitingOverlay();

  /** Forgets all screens, but not the registry. */
  init(): void {
    this._views.clear();
    this._showRecords = [];
    this.wait.hide();
    this.wait = new WaitingOverlay();
  }

  /** The screen's `onInit` gets the parameters. A screen that is open already stays as it is, unless it `takesTurns`. */
  show<Key extends UI>(key: Key, ...params: ParamsOf<Key>): void {
    LogUtils.warn(`[ViewMgr] show UI.${UI[key]}`, params);
    const entry: UIConfigItem | undefined = this.UIConfig[key];
    if (!entry) return LogUtils.error(`[ViewMgr] UI.${UI[key]} has no line in src/start/registry.ts`);
    if (this.isShow(key) && entry[UIKey.CLASS].takesTurns) {
      return void TimerMgr.inst.once(SECONDS_UNTIL_NEXT_TRY, () => this.show(key, ...params), this);
    }
    if (this.isShow(key)) return LogUtils.warn(`[ViewMgr] UI.${UI[key]} is open already`);
    this._showRecords.push(key);
    const view = this._views.get(key);
    if (view) {
      view.node.active = true;
      view.params = params;
      putOnTop(view);
      open(view);
      this.coverSoon();
    } else this.load(key, entry, params);
    this.checkWeChat();
  }

  /** Makes a screen while there is time, so that it opens quickly at a moment that has enough to do. */
  prepare(key: UI): void {
    const entry = this.UIConfig[key];
    if (!entry) return;
    const records = this._showRecords;
    const { bundleName, viewName } = entry[UIKey.CLASS];
    LoadMgr.inst.loadView(bundleName, viewName, (_, prefab) => {
      if (records !== this._showRecords || this.isShow(key) || this._views.has(key)) return;
      const view = attempt(() => stretch(instantiate(prefab)).addComponent(entry[UIKey.CLASS]));
      if (!view) return;
      // What takes time is done while the node is awake for a moment. The host's ads would take that for an opening.
      const ads = view.node.get(AdEventComponent);
      if (ads) ads.enabled = false;
      this.place(view, key, entry, []);
      view.node.active = false;
      if (ads) ads.enabled = true;
    });
  }

  close(key: UI, destroy = false): void {
    const view = this._views.get(key);
    if (!view) return LogUtils.error(`[ViewMgr] UI.${UI[key]} can't be closed: it was never made`);
    if (!this.UIConfig[key]) return LogUtils.error(`[ViewMgr] UI.${UI[key]} has no line in src/start/registry.ts`);
    if (view.node.isValid) view.close();
    if (!destroy) return;
    view.node.destroy();
    this._views.delete(key);
  }

  /** A screen tells that it has closed. */
  afterClose(key: UI): void {
    const place = this._showRecords.indexOf(key);
    if (place >= 0) this._showRecords.splice(place, 1);
    const view = this._views.get(key);
    if (view) this.wait.uncover(view.node);
    hideCovered(this._views.values());
    this.checkWeChat();
  }

  isShow(key: UI): boolean {
    return this._showRecords.includes(key);
  }

  getShowRecords(): readonly UI[] {
    return this._showRecords;
  }

  getTopUI(): UI | undefined {
    return this._showRecords.at(-1);
  }

  /** The open screens as they lie over each other, the top one last: a menu opens behind the dialogs that lead back to it. */
  getPile(): UI[] {
    const layerOf = (key: UI): number =>
      LAYERS.indexOf(this.UIConfig[key]?.[UIKey.LAYER] ?? ViewLayerType.BOTTOM_LAYER);
    // One that still loads will lie over the others of its layer.
    const placeOf = (key: UI): number => this.getUI(key)?.siblingIndex ?? Number.MAX_SAFE_INTEGER;
    return [...this.getShowRecords()].sort((a, b) => layerOf(a) - layerOf(b) || placeOf(a) - placeOf(b));
  }

  getView(key: UI): BaseView | undefined {
    return this._views.get(key);
  }

  getUI(key: UI): Node | undefined {
    return this._views.get(key)?.node;
  }

  existsUI(key: UI): boolean {
    return this._views.has(key);
  }

  showWaiting(then: () => void): void {
    this.wait.show(then);
  }

  checkMainCustomAd(): void {
    if (App.ads.areCustom) EventMgr.inst.fire(Evt.CHECK_MAIN_CUSTOM_AD, this.isMenuAlone);
  }

  checkWxCustomAd(): void {
    if (!App.ads.areCustom) return;
    for (const key of [...this._showRecords]) {
      const view = this._views.get(key);
      if (!view || view.isClosed()) continue;
      if (key === this.getTopUI()) view.ads.uncover();
      else view.ads.cover();
    }
  }

  checkMainWxAuth(): void {
    if (App.players.profile === 'button' && App.host.app())
      EventMgr.inst.fire(Evt.CTRL_NET_MODEL_WX_AUTH_BTN, this.isMenuAlone);
  }

  /** WeChat draws its ads and buttons above the whole game, so only the top screen may have any. */
  private checkWeChat(): void {
    this.checkMainCustomAd();
    this.checkWxCustomAd();
    this.checkMainWxAuth();
  }

  private get isMenuAlone(): boolean {
    return this._showRecords.length === 1 && (this.isShow(UI.MAIN_VIEW) || this.isShow(UI.MAIN_NO_NET_VIEW));
  }

  private coverSoon(): void {
    TimerMgr.inst.removeByCb(this.cover);
    TimerMgr.inst.once(SECONDS_TO_COVER, this.cover, this);
  }

  private cover(): void {
    if (!hideCovered(this._views.values())) this.coverSoon();
  }

  private load(key: UI, entry: UIConfigItem, params: unknown[]): void {
    const { bundleName, viewName } = entry[UIKey.CLASS];
    const records = this._showRecords;
    const make = (build: () => Node): void => {
      // It was asked for in the scene before this one.
      if (records !== this._showRecords) return;
      this.wait.hide();
      const view = attempt(() => stretch(build()).addComponent(entry[UIKey.CLASS]), giveUp);
      if (!view) return;
      this.place(view, key, entry, params);
      open(view);
      this.coverSoon();
      // Another screen may have opened above it meanwhile.
      this.checkWxCustomAd();
    };
    const giveUp = (): void => {
      this.wait.hide();
      this.afterClose(key);
      entry[UIKey.CLASS].onLoadFailed?.(params);
    };
    const loaded = (_: null, prefab: NodeData): void => {
      const pictures = entry[UIKey.CLASS].picturesToAwait?.(params);
      if (!pictures) return make(() => instantiate(prefab));
      awaitPictures(entry, pictures, () => {
        const node = attempt(() => instantiate(prefab), giveUp);
        // Such a screen is a large one: making its nodes and filling them would be too much for one frame.
        if (node) setTimeout(() => make(() => node));
      });
    };
    this.showWaiting(() => LoadMgr.inst.loadView(bundleName, viewName, loaded, giveUp));
  }

  private place(view: BaseView, key: UI, entry: UIConfigItem, params: unknown[]): void {
    view.params = params;
    view.uiKey = key;
    view.viewType = entry[UIKey.TYPE];
    LayerMgr.inst.getLayer(entry[UIKey.LAYER])?.add(view.node);
    this._views.set(key, view);
    // Behind any other the game goes on, and takes touches.
    if (view.viewType === ViewType.X_WINDOW || entry[UIKey.CLASS].picturesToAwait) this.wait.watch(view.node);
  }
}

/** A window appears as a whole. Behind a screen there may be nothing, so it comes at once with what is there. */
function open(view: BaseView): void {
  if (view.viewType !== ViewType.VIEW) view.node.showWhole();
  view.show();
}

/** A window that opens again lies above those that are open, as it does the first time. */
function putOnTop({ node, viewType }: BaseView): void {
  if (node.parent && viewType !== ViewType.VIEW) node.siblingIndex = node.parent.children.length - 1;
}

/** Calls back once: when the screen would open without holes in it, or when that takes too long. */
function awaitPictures([screen]: UIConfigItem, pictures: Pictures, done: () => void): void {
  let missing = pictures.length + 1;
  const giveUp = setTimeout(() => {
    missing = 0;
    done();
  }, MOST_MS_FOR_PICTURES);
  const arrived = (): void => {
    if (--missing !== 0) return;
    clearTimeout(giveUp);
    done();
  };
  LoadMgr.inst.preloadPictures(screen.bundleName, screen.viewName, 'prefab', arrived);
  for (const [bundle, path] of pictures) LoadMgr.inst.preloadPictures(bundle, path, 'frame', arrived);
}
