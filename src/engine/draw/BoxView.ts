import { Container } from 'pixi.js';
import type { Node } from '../tree/Node';
import { place } from './place';

/** A node without a picture: it only carries its children. */
export class BoxView extends Container {
  constructor(readonly node: Node) {
    super();
  }

  moved(): void {
    this._onUpdate();
  }

  override updateLocalTransform(): void {
    place(this, this.node);
  }
}

/** The same, and Pixi keeps the plan for drawing its children apart from all else. */
export class GroupView extends BoxView {
  constructor(node: Node) {
    super(node);
    this.isRenderGroup = true;
  }
}
