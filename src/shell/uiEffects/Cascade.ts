import { Component } from '../../engine/tree/Component';
import { Pop } from './PopIn';

const STEP_SECONDS = 0.04;
/** The cards after so many come all at once: the end of a long list must not be empty when the player gets there. */
const MOST_STEPS = 12;

/** The cards of a list come one after the other, each time that it shows. */
export class Cascade extends Component {
  private due = false;

  override onEnable(): void {
    this.play();
  }

  /** Lets them come again, as after a change of tabs. */
  play(): void {
    this.due = true;
  }

  /** A screen fills its list after it has become active, so the cards are counted just before they are drawn. */
  override lateUpdate(): void {
    if (!this.due) return;
    this.due = false;
    for (const [i, card] of this.node.children.filter((child) => child.active).entries()) {
      (card.get(Pop) ?? card.addComponent(Pop)).play(Math.min(i, MOST_STEPS) * STEP_SECONDS);
    }
  }
}
