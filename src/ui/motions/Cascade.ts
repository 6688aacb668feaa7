import type { Node } from '../../engine/tree/Node';
import { Entrance } from './Entrance';
import { Pop } from './PopIn';

const STEP_SECONDS = 0.04;
/** The cards after so many come all at once: the end of a long list must not be empty when the player gets there. */
const MOST_STEPS = 12;

/** The cards of a list come one after the other, each time that it shows. */
export class Cascade extends Entrance {
  protected enter(card: Node, place: number): void {
    (card.get(Pop) ?? card.addComponent(Pop)).play(Math.min(place, MOST_STEPS) * STEP_SECONDS);
  }
}
