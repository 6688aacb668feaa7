/*
 * Sets the doors drawn by the scene's buildings part at their resting places on load, then tweens
 * a door to its new one at each `doorMoved`, both by way of `restOf`.
 */
import type { Motion } from '../../engine/tween/Motion';
import { tween } from '../../engine/tween/tween';
import { CELL_WIDTH, DIR } from '../../foundation/define/GameDefine';
import type { Point } from '../../foundation/grid/Cell';
import type { PlayedBuilding } from '../playedThings';
import { ScenePart } from '../ScenePart';

const SECONDS = 0.5;
const ASIDE: { readonly [dir in DIR]: Readonly<Point> } = {
  [DIR.RIGHT]: { x: CELL_WIDTH, y: 0 },
  [DIR.UP]: { x: 0, y: CELL_WIDTH },
  [DIR.LEFT]: { x: -CELL_WIDTH, y: 0 },
  [DIR.DOWN]: { x: 0, y: -CELL_WIDTH },
};

/** An open door stands beside its doorway, and slides into it when it closes. */
export class DoorSlides extends ScenePart {
  private readonly slides = new Map<PlayedBuilding, Motion>();

  override onLoad(): void {
    for (const { building, figure, place } of this.scene.buildings.doors) {
      const { x, y } = restOf(building, place);
      figure.node.setPosition(x, y);
    }
    this.hear('doorMoved', this.slide);
  }

  private slide(door: PlayedBuilding): void {
    const drawn = this.scene.buildings.drawn.get(door);
    if (!drawn) return;
    const { node } = drawn.figure;
    const { x, y } = restOf(door, drawn.place);
    // A door that turns back halfway starts from where it is; two running tweens would pull at the
    // same node.
    this.slides.get(door)?.stop();
    this.slides.set(door, tween(node).to(SECONDS, { x, y }).start());
  }
}

function restOf({ closed, dir }: PlayedBuilding, place: Readonly<Point>): Readonly<Point> {
  // With `dir` RIGHT an open door rests at `place.x + CELL_WIDTH`; without a direction it stays in
  // the doorway even when open.
  return closed || !dir ? place : { x: place.x + ASIDE[dir].x, y: place.y + ASIDE[dir].y };
}
