import { Component } from '../../engine/tree/Component';
import type { Node } from '../../engine/tree/Node';

/** The items of a list come one after the other, each time that it shows. How each one comes is the subclass's. */
export abstract class Entrance extends Component {
  private due = false;

  override onEnable(): void {
    this.play();
  }

  /** Lets them come again, as after a change of tabs. */
  play(): void {
    this.due = true;
  }

  /** A screen fills its list after it has become active, so the items are counted just before they are drawn. */
  override lateUpdate(): void {
    if (!this.due) return;
    this.due = false;
    for (const [place, item] of this.node.children.filter((child) => child.active).entries()) this.enter(item, place);
  }

  protected abstract enter(item: Node, place: number): void;
}
