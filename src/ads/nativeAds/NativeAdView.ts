import { Label } from '../../engine/text/Label';
import { Component } from '../../engine/tree/Component';
import type { Node } from '../../engine/tree/Node';
import { App } from '../../foundation/channels/App';
import { Channel } from '../../foundation/channels/Channel';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { sinceStamp } from '../../foundation/time/sinceStamp';
import { addClick } from '../../ui/nodes/touches';
import { AdMgr } from '../AdMgr';
import { adClocks } from '../adClocks';
import type { NativeAdRecord, SaveFlag } from '../NativeAdRecord';
import { showRemotePicture } from '../showRemotePicture';

/** Xiaomi: a player who has closed one sees no other of its kind for so long. */
const REST_MS = 30_000;

/** What a screen wants to know of the ad that it has asked for. */
export interface NativeAdHooks {
  /** The player has closed it. */
  closed?(): void;
  /** It no longer shows, for whatever reason. */
  gone?(): void;
}

/** An ad that the host has delivered as data, and that the game draws. What the player sees and taps is reported to the host. */
export abstract class NativeAdView extends Component {
  /** Where it is kept when the player has last closed one of this kind, if that makes a difference. */
  protected readonly lastClose?: 'nativeBannerClosedAt' | 'nativeInsertClosedAt';
  protected _data: NativeAdRecord | undefined;
  private hooks: NativeAdHooks = {};

  /** Shows the first ad of the list, in the place of the one before. */
  init(_saveFlag: SaveFlag, [ad]: readonly NativeAdRecord[], hooks: NativeAdHooks = {}): void {
    this._data = ad;
    this.hooks = hooks;
    if (!ad || !this.mayShow()) return this.onHide();
    this.node.active = true;
    if (ad.adId) AdMgr.inst.tryReportAdShow(ad.adId);
    this.write('labTitle', ad.title);
    this.write('labContent', this.contentOf(ad));
    this.showPicture(ad);
    this.wire();
  }

  /** While another screen lies over the one that it belongs to, it must not cover that. */
  cover(isCovered: boolean): void {
    this.node.active = this._data !== undefined && !isCovered;
  }

  onClickAd(): void {
    if (this._data?.adId) AdMgr.inst.tryReportAdClick(this._data.adId);
    this.onHide();
  }

  onHide(): void {
    const { hooks } = this;
    this._data = undefined;
    this.hooks = {};
    this.node.active = false;
    hooks.gone?.();
  }

  protected abstract pictureOf(ad: NativeAdRecord): string | undefined;

  protected contentOf(ad: NativeAdRecord): string {
    return ad.desc;
  }

  protected wire(): void {
    const [go, close] = [this.find('btnGoAd'), this.find('btnAdClose')];
    if (go) addClick(go, () => this.onClickAd());
    if (close) addClick(close, () => this.closeByPlayer());
  }

  protected find(name: string, from = this.node): Node | undefined {
    for (const child of from.children) {
      const found = child.name === name ? child : this.find(name, child);
      if (found) return found;
    }
    return undefined;
  }

  private mayShow(): boolean {
    const { lastClose } = this;
    if (App.CHANNEL !== Channel.XM || !lastClose || !adClocks[lastClose]) return true;
    if (sinceStamp(adClocks[lastClose]) < REST_MS) return false;
    adClocks[lastClose] = 0;
    return true;
  }

  /** Without a picture, the words take its room. */
  private showPicture(ad: NativeAdRecord): void {
    const frame = this.find('imgIcon');
    if (!frame) return;
    const url = this.pictureOf(ad);
    frame.active = Boolean(url);
    showRemotePicture(frame, url);
    if (!url) return;
    LoadMgr.inst.loadRemote(url, (error) => {
      if (error && this._data === ad && frame.isValid) frame.active = false;
    });
  }

  private closeByPlayer(): void {
    const { hooks, lastClose } = this;
    if (lastClose) adClocks[lastClose] = Date.now();
    this.onHide();
    hooks.closed?.();
  }

  private write(name: string, words: string): void {
    const label = this.find(name)?.get(Label);
    if (label) label.text = words;
  }
}
