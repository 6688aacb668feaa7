import type { Node } from '../../engine/tree/Node';
import { stopTweens, tween } from '../../engine/tween/tween';
import { cellAt, type Point } from '../../foundation/grid/Cell';
import { getDistance } from '../../foundation/utils/geometry';
import { fmt } from '../../foundation/utils/texts';
import { setLabel } from '../../ui/nodes/labels';
import type { Binding } from '../../ui/views/binding';
import { type Box, countHidden, isOver, type RoomView } from '../roomView';
import type { Scene } from '../Scene';
import { boxOf } from './screenOf';

const SECONDS = { reading: 6, fading: 0.4 };

/** He has to find his bed in time, and can look at the ghosts later. */
const WAY_WORTH = 2;

/** A card that tells the player who he is and how he wins, and goes when he has read it. */
export class GoalCard {
  private readonly ui: Binding<'Goal'>;

  constructor(private readonly scene: Scene) {
    this.ui = scene.mount('Goal');
  }

  /** `waves` is how many he has to get through, if that is how. `wait` is for what he has to read first, in seconds. */
  show([who, how]: readonly [string, string], waves = 0, wait = 0): void {
    const { card, high, low, labWho, labHow } = this.ui;
    (this.countHidden(low) < this.countHidden(high) ? low : high).add(card);
    setLabel(labWho, who);
    setLabel(labHow, fmt(how, waves));
    stopTweens(card);
    card.active = true;
    tween(card)
      .set({ opacity: wait > 0 ? 0 : 255 })
      .delay(wait)
      .to(wait > 0 ? SECONDS.fading : 0, { opacity: 255 })
      .delay(SECONDS.reading)
      .to(SECONDS.fading, { opacity: 0 })
      .set({ active: false })
      .start();
  }

  /** Once the player has a room, the card hides as little of it as it can in that view. */
  keepOff(view: Readonly<Point>, room: RoomView): void {
    const { card, high, low } = this.ui;
    (room.costBeforeGhosts(boxOf(low), view) < room.costBeforeGhosts(boxOf(high), view) ? low : high).add(card);
  }

  /** The free beds that the player looks for, and the ghosts. */
  private countHidden(place: Node): number {
    const { game, house, camera } = this.scene;
    const box = boxOf(place);
    const beds = game.freeBeds.map(({ x, y }) => house.placeOf(cellAt(x, y)));
    const ghosts = game.ghosts.filter((ghost) => isOver(box, ghost, ghost.ratio, camera));
    const worth = this.isInTheWay(box, beds) ? WAY_WORTH : 0;
    return countHidden(box, beds, camera) + ghosts.length + worth;
  }

  /** Between the player and the bed next to him he sees its door, and the sign that shows the way. */
  private isInTheWay({ x, y, width }: Box, beds: readonly Point[]): boolean {
    const { game, camera } = this.scene;
    const from = game.steered;
    const [bed] = from ? beds.toSorted((a, b) => getDistance(a, from) - getDistance(b, from)) : [];
    if (!from || !bed) return false;
    const share = (y + camera.y - from.y) / (bed.y - from.y);
    return share > 0 && share < 1 && Math.abs(from.x + share * (bed.x - from.x) - x - camera.x) < width / 2;
  }
}
