import { Widget } from '../engine/layout/Widget';
import { Component } from '../engine/tree/Component';
import { gameAd } from './gameAd';

/** Covers the screen of a running game, but for the ad at its bottom: what is pinned to its lower edge stands above that. */
export class AboveAd extends Component {
  override lateUpdate(): void {
    const edges = this.node.get(Widget);
    if (edges && edges.bottom !== gameAd.height) edges.bottom = gameAd.height;
  }
}
