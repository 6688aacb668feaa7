import { Component } from '../tree/Component';

/** Hides what the node's children show outside its rectangle, and keeps touches off it. */
export class Clip extends Component {
  override onEnable(): void {
    this.node.repaint();
  }

  override onDisable(): void {
    this.node.repaint();
  }
}
