import { Component } from '../../engine/tree/Component';
import { stopTweens } from '../../engine/tween/tween';

/**
 * Makes its node look larger or smaller for a while. Several may work on one node, and none of them touches what the
 * game's code knows of it: its scale, its tweens, where it can be tapped, its room in a layout.
 */
export abstract class ScaleEffect extends Component {
  private own = 1;

  get factor(): number {
    return this.own;
  }
  set factor(v: number) {
    this.own = v;
    let effectScale = 1;
    for (const part of this.node.components) if (part instanceof ScaleEffect) effectScale *= part.own;
    this.node.effectScale = effectScale;
  }

  override onDisable(): void {
    stopTweens(this);
    this.factor = 1;
  }
}
