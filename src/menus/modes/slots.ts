import type { Node } from '../../engine/tree/Node';
import { stopTweens, tween } from '../../engine/tween/tween';
import { type Binding, bind, type PrefabName } from '../../shell/views/binding';

const DROP = { seconds: 0.07, height: 200, scale: 0.5 };

/** One of the cards to choose from, with the nodes that it holds by their names. */
export interface Slot<Name extends PrefabName> {
  readonly node: Node;
  readonly ui: Binding<Name>;
}

export function slotsOf<Name extends PrefabName>(content: Node): Slot<Name>[] {
  return content.children.map((node) => ({ node, ui: bind<Name>(node) }));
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
