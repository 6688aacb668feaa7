import type { Node } from '../../engine/tree/Node';
import { stopTweens, tween } from '../../engine/tween/tween';
import { Entrance } from './Entrance';

const DROP = { seconds: 0.07, height: 200, scale: 0.5 };

/**
 * The rows of a list drop into their places one after the other, each time that it shows. The list places the rows
 * themselves, so what falls is their child "#face".
 */
export class DropIn extends Entrance {
  protected enter(row: Node, place: number): void {
    const face = row.child('#face');
    if (face) dropIn(face, place);
  }
}

/** A card's body falls into its place, when those above it have. */
export function dropIn(body: Node, place: number): void {
  stopTweens(body);
  body.opacity = 0;
  body.scale = DROP.scale;
  body.y = DROP.height;
  tween(body)
    .delay(DROP.seconds * place)
    .set({ opacity: 255 })
    .to(DROP.seconds, { scale: 1, y: 0 })
    .start();
}
