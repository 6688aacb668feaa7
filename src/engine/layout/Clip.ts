import { Component } from '../tree/Component';

/**
 * Hides what the node's children show outside its rectangle, and keeps touches off it.
 * The cut is always upright: of a node that is turned, the whole box around it shows.
 */
export class Clip extends Component {
  override onEnable(): void {
    this.node.clips = true;
  }

  override onDisable(): void {
    this.node.clips = false;
  }
}
