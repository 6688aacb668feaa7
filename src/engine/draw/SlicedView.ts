/*
 * Draws a node's picture in nine parts with Pixi's own sprite, but takes place, size, anchor and
 * colour from the node. `show` has to be called again when one of the latter three changes.
 */
import { NineSliceSprite, Texture } from 'pixi.js';
import type { Border } from '../assets/Frame';
import type { Node } from '../tree/Node';
import { bluefirst, keepTint } from './ownTint';
import { place } from './place';

const NO_BORDER: Border = [0, 0, 0, 0];

/** A picture whose edges keep their size, whatever the node's. */
export class SlicedView extends NineSliceSprite {
  /**
   * `declare` creates no field: a real one would start as undefined and hide whatever the
   * prototype has under that name.
   */
  declare shade: number;
  declare fade: number;

  constructor(readonly node: Node) {
    super({ texture: Texture.EMPTY });
    this.allowChildren = true;
    this.shade = 0xffffff;
  }

  moved(): void {
    this._onUpdate();
  }

  override updateLocalTransform(): void {
    place(this, this.node);
  }

  show(texture: Texture, border: Border = NO_BORDER): void {
    const { node } = this;
    [this.leftWidth, this.topHeight, this.rightWidth, this.bottomHeight] = border;
    // Pixi counts the anchor from the top, the node from the bottom: 0.25 becomes 0.75.
    this.anchor.set(node.anchorX, 1 - node.anchorY);
    this.shade = bluefirst(node.color);
    this.texture = texture;
    this.setSize(node.width, node.height);
  }
}

keepTint(SlicedView);
