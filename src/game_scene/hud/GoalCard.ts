import type { Node } from '../../engine/tree/Node';
import { stopTweens, tween } from '../../engine/tween/tween';
import { cellAt } from '../../foundation/grid/Cell';
import { fmt } from '../../foundation/utils/texts';
import { setLabel } from '../../shell/nodes/labels';
import type { Binding } from '../../shell/views/binding';
import { countHidden, isOver } from '../roomView';
import type { Scene } from '../Scene';
import { boxOf } from './screenOf';

const SECONDS = { reading: 6, fading: 0.4 };

/** A card that tells the player who he is and how he wins, and goes when he has read it. */
export class GoalCard {
  private readonly ui: Binding<'Goal'>;

  constructor(private readonly scene: Scene) {
    this.ui = scene.mount('Goal');
  }

  /** `waves` is how many he has to get through, if that is how. */
  show([who, how]: readonly [string, string], waves = 0): void {
    const { card, high, low, labWho, labHow } = this.ui;
    (this.countHidden(low) < this.countHidden(high) ? low : high).add(card);
    setLabel(labWho, who);
    setLabel(labHow, fmt(how, waves));
    stopTweens(card);
    card.active = true;
    tween(card)
      .set({ opacity: 255 })
      .delay(SECONDS.reading)
      .to(SECONDS.fading, { opacity: 0 })
      .call(() => (card.active = false))
      .start();
  }

  /** The free beds that the player looks for, and the ghosts. */
  private countHidden(place: Node): number {
    const { game, house, camera } = this.scene;
    const box = boxOf(place);
    const beds = game.freeBeds.map(({ x, y }) => house.placeOf(cellAt(x, y)));
    const ghosts = game.ghosts.filter((ghost) => isOver(box, ghost, ghost.ratio, camera));
    return countHidden(box, beds, camera) + ghosts.length;
  }
}
