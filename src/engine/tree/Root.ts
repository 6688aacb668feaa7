import { NO_INSETS } from './geometry';
import { Loop } from './Loop';
import { Node } from './Node';

/** The top of a running tree. Its space is the visible part of the screen, from the lower left corner. */
export class Root extends Node {
  readonly loop = new Loop();
  insets = NO_INSETS;

  constructor() {
    super('root');
    this.root = this;
    this.live = true;
    this.anchorX = 0;
    this.anchorY = 0;
  }

  protected override isRoot(): boolean {
    return true;
  }
}
