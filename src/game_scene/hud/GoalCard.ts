import { stopTweens, tween } from '../../engine/tween/tween';
import { fmt } from '../../foundation/utils/texts';
import { setLabel } from '../../shell/nodes/labels';
import type { Binding } from '../../shell/views/binding';
import type { Scene } from '../Scene';

const SECONDS = { reading: 6, fading: 0.4 };

/** A card that tells the player who he is and how he wins, and goes when he has read it. */
export class GoalCard {
  private readonly ui: Binding<'Goal'>;

  constructor(scene: Scene) {
    this.ui = scene.mount('Goal');
  }

  /** `waves` is how many he has to get through, if that is how. */
  show([who, how]: readonly [string, string], waves = 0): void {
    const { card, labWho, labHow } = this.ui;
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
}
