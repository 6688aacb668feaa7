/*
 * Counts frames and adds up their time until at least a second has gone, then writes the average
 * to the label on its own node and begins both sums again.
 */
import { Widget } from './layout/Widget';
import { Label } from './text/Label';
import { Component } from './tree/Component';
import { Node } from './tree/Node';

/** Shows developers in a corner how many frames a second the game makes. */
export class FrameCounter extends Component {
  private frames = 0;
  private seconds = 0;

  static show(root: Node): void {
    const node = root.add(new Node('FrameCounter'));
    node.z = Number.MAX_SAFE_INTEGER;
    node.addComponent(Label).size = 20;
    const widget = node.addComponent(Widget);
    widget.right = 8;
    widget.bottom = 8;
    node.addComponent(FrameCounter);
  }

  override update(dt: number): void {
    this.frames++;
    this.seconds += dt;
    if (this.seconds < 1) return;
    // Divides by the time that really went: 50 frames in 1.02 seconds show 49 fps.
    (this.node.get(Label) as Label).text = `${Math.round(this.frames / this.seconds)} fps`;
    this.frames = this.seconds = 0;
  }
}
