import { Component } from '../../engine/tree/Component';
import type { Node } from '../../engine/tree/Node';
import { loadSprite } from './props';

/** Deeper than any map is high. */
const BELOW_ALL = -100_000;

/** The shadow of whoever may be drawn before those who stand nearer: his own figure would cast it on their faces. */
export class FloorShadow extends Component {
  /** 1 for a common ghost. */
  size = (): number => 1;
  private shadow!: Node;

  override onLoad(): void {
    this.shadow = loadSprite('effect/floorShadow', this.node.parent as Node);
    this.shadow.z = BELOW_ALL;
  }

  override onEnable(): void {
    this.shadow.active = true;
  }

  override lateUpdate(): void {
    const { shadow, node } = this;
    shadow.setPosition(node.x, node.y);
    shadow.scale = this.size();
    shadow.opacity = node.opacity;
  }

  override onDisable(): void {
    this.shadow.active = false;
  }

  override onDestroy(): void {
    this.shadow.destroy();
  }
}
