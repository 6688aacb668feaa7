/*
 * Shows one suggested game as an icon with a short name, and sends the player to it on a tap.
 * `init` stores the game and fills in both, while `show` sets the node's visibility by what is
 * stored and reports the game, so a caller fills first and shows after. The end of a touch asks
 * `KavoAdData` for another game.
 */
import { attempt } from '../../engine/host/report';
import { Label } from '../../engine/text/Label';
import type { Touch } from '../../engine/touch/Touch';
import { Component } from '../../engine/tree/Component';
import { seeTouchAsClick } from '../../foundation/utils/nodes';
import { host } from '../../platform/host';
import type { SuggestItem } from '../../platform/sdk/Kavo';
import { hasCustomAds } from '../screens/customAds';
import { showRemotePicture } from '../showRemotePicture';
import { KavoAdData } from './KavoAdData';

const LONGEST_NAME = 5;

/** One of our other games. A tap leads there, and the next one takes its place. */
export class KavoAdItem extends Component {
  private _adData: SuggestItem | undefined;

  override onLoad(): void {
    this.node.child('NodeTouch')?.on('touchend', this.onClick, this);
  }

  init(item: SuggestItem | undefined): void {
    // With no next game the old one stays, picture and tap target alike; `removeData` is what
    // empties the cell.
    if (!item) return;
    this._adData = item;
    const label = this.node.child('SprNameBg')?.child('LabName')?.get(Label);
    if (label) label.text = shortened(item.name);
    const icon = this.node.child('SprIcon');
    if (icon) showRemotePicture(icon, item.icon);
  }

  /** What shows is counted. */
  show(): void {
    const item = this._adData;
    this.node.active = item !== undefined;
    if (!item) return;
    attempt(() => host.kavo?.Sdk.navigateShow([item]));
    KavoAdData.useData([item]);
  }

  hide(): void {
    this.node.active = false;
  }

  isShow(): boolean {
    return this.node.active;
  }

  ctrlNameActive(visible: boolean): void {
    const ground = this.node.child('SprNameBg');
    if (ground) ground.active = visible;
  }

  removeData(): void {
    this._adData = undefined;
  }

  private onClick(touch: Touch): void {
    const item = this._adData;
    if (hasCustomAds() && item && seeTouchAsClick(touch)) attempt(() => host.kavo?.Sdk.navigateTo(item));
    this.init(KavoAdData.getKavoAdData());
  }
}

/**
 * Spreading counts whole code points, so a surrogate pair isn't cut in two. Five letters stay as
 * they are; the six of "第1个小游戏" become the first four and dots, "第1个小...".
 */
function shortened(name: string): string {
  const letters = [...name];
  return letters.length > LONGEST_NAME ? `${letters.slice(0, LONGEST_NAME - 1).join('')}...` : name;
}
