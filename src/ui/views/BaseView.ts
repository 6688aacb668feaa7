import { ScreenAds } from '../../ads/screens/ScreenAds';
import { attempt } from '../../engine/host/report';
import { stage } from '../../engine/Stage';
import type { Touch } from '../../engine/touch/Touch';
import { Component } from '../../engine/tree/Component';
import type { Node } from '../../engine/tree/Node';
import { stopTweens } from '../../engine/tween/tween';
import { BundleName, Mp3Key } from '../../foundation/define/Const';
import type { UI } from '../../foundation/define/UIDefine';
import type { ParamsOf } from '../../foundation/define/ViewParams';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import type { Owner } from '../../foundation/Handler';
import { Block, BlockMgr } from '../../foundation/time/BlockMgr';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import { LogUtils } from '../../foundation/utils/LogUtils';
import { AudioMgr } from '../audio/AudioMgr';
import { updateVideoIcon } from '../nodes/pictures';
import { type Binding, bind, type Entries, type PrefabName } from './binding';
import { delayShowClose, fitButton } from './buttons';
import { addMask } from './mask';
import { clearMenuButton } from './menuButton';
import { Opening } from './Opening';
import { answerTap } from './shield';
import { ViewType } from './UIConfig';
import { ViewMgr } from './ViewMgr';

/**
 * What every screen is made of. A screen names its prefab and its key, `BaseView<'PauseView', UI.PAUSE_VIEW>`, and fills
 * the hooks: `onCreate` runs once, the others at every opening.
 */
export abstract class BaseView<Name extends PrefabName = never, Key extends UI = UI> extends Component {
  /** Where the prefab lies. Most are in this bundle. */
  static readonly bundleName: string = BundleName.GAME;
  /** A window that fills the screen: what opens over it needs it behind. */
  static readonly isPage: boolean = false;

  /** These three are set by the view manager. */
  uiKey!: Key;
  viewType = ViewType.VIEW;
  params: unknown[] = [];
  /** The prefab's nodes, from `onCreate` on. */
  ui!: Binding<Name>;
  /** Flags with which a screen holds back its own buttons; empty at every opening. */
  clickObject: Record<string, boolean> = {};
  readonly ads: ScreenAds = new ScreenAds(this);
  /** Another one at every opening. Videos and answers go through it. */
  protected opening: Opening = new Opening(this);
  private _isInit = false;
  private _isClosed = true;
  private _nodeGrayBg: Node | null = null;

  /** The nodes of `ui`, for names that come from a table. */
  get entries(): Entries {
    return this.ui;
  }

  /** Called by the view manager alone. */
  show(): void {
    EventMgr.inst.fire(Evt.UI_SHOW);
    this._isClosed = false;
    this.opening = new Opening(this);
    const open = (): void => {
      if (!this._isInit) {
        this.ui = bind(this.node);
        this.onCreate();
        this._isInit = true;
      }
      this.onCompleteUI();
    };
    // Half open, it would cover the game with dead buttons. One that is only half made is made anew the next time.
    attempt(open, () => ViewMgr.inst.close(this.uiKey, !this._isInit));
  }

  close(): void {
    if (this._isClosed) return;
    this.opening.end();
    this.ads.beforeClose();
    this._internalClose();
    ViewMgr.inst.afterClose(this.uiKey);
    EventMgr.inst.fire(Evt.UI_HIDE);
  }

  isClosed(): boolean {
    return this._isClosed;
  }

  /** False while the banner must stay away; `showBanner` brings it afterwards. */
  allowShowBanner(): boolean {
    return true;
  }

  showBanner(): void {
    this.ads.showBanner();
  }

  hideWxSpCustomAd(): void {
    this.ads.hideWxSpCustomAd();
  }

  /** The screen's own way to close: what its `btnClose` and its `imgMask` do. A `ClosableView` simply closes. */
  onClose(): void {}

  /** The browser's "back" is a tap on the screen's ✕ or its backdrop. One that shows neither waits for its answer. */
  goBack(): void {
    const { btnClose, imgMask } = this.entries;
    if (btnClose?.live || imgMask?.live) this.onClose();
  }

  override onDestroy(): void {
    this.opening.end();
    stopTweens(this);
  }

  protected onCreate(): void {}
  /** Wires the buttons, with `addClick`. `btnClose` and `imgMask` are wired by then. */
  protected initButton(): void {}
  /** Listens to events, with the screen as their owner: closing takes them off. */
  protected initEvent(): void {}
  /** Gets what `show` was given behind the key. */
  protected onInit(..._params: ParamsOf<Key>): void {}
  protected onShown(): void {}
  protected onClosed(): void {}

  /** The only thing that a tap on the node does from now on. Taps that follow any other too quickly are dropped. */
  protected addClick(node: Node, cb: (touch: Touch) => void, target: Owner = this, sound = true): void {
    LogUtils.assert(cb, 'add click callback is null');
    if (!cb) return;
    node.off('touchend');
    const tapped = (touch: Touch): void => {
      if (BlockMgr.inst.isBlock(Block.CLICK)) return;
      if (sound) AudioMgr.inst.play(false, Mp3Key.COMMON_CLICK);
      const answer = (): void => cb.call(target, touch);
      // The next tap on a backdrop is meant for what lies behind it.
      if (node.width >= stage.width) answer();
      else answerTap(touch, answer);
    };
    node.on('touchend', tapped, target);
  }

  /** Whether what has this name was done in the last seconds. If not, they begin now. */
  protected isRepeated(name: string, seconds: number): boolean {
    if (this.clickObject[name]) return true;
    this.clickObject[name] = true;
    TimerMgr.inst.once(seconds, () => delete this.clickObject[name], this);
    return false;
  }

  /** Players who see no ads see no video mark on a reward button either. */
  protected updateVideoIcon(button: Node): void {
    const icon = button.child('imgVideo');
    if (icon) updateVideoIcon(icon);
  }

  private onCompleteUI(): void {
    this.clickObject = {};
    const { btnClose, imgMask } = this.entries;
    for (const wayOut of [btnClose, imgMask]) if (wayOut) this.addClick(wayOut, this.onClose);
    this.initButton();
    this.initEvent();
    this.onInit(...(this.params as ParamsOf<Key>));
    // A screen may find that it has nothing to show: its mask, timers and ads would stay behind.
    if (this._isClosed) return;
    if (this.viewType === ViewType.X_WINDOW) this._nodeGrayBg ??= addMask(this.node);
    this.onShown();
    EventMgr.inst.fire(Evt.VIEW_SHOW, this.uiKey);
    if (this._isClosed) return;
    delayShowClose(this);
    clearMenuButton(this);
    this.ads.open();
    fitButton(this);
    this.ads.afterShow();
  }

  private _internalClose(): void {
    // A hook that throws must not leave the screen over the game for good.
    attempt(() => this.ads.hide());
    attempt(() => this.onClosed());
    this._isClosed = true;
    this._nodeGrayBg?.destroy();
    this._nodeGrayBg = null;
    TimerMgr.inst.removeByHost(this);
    EventMgr.inst.removeByHost(this);
    this.node.active = false;
  }
}
