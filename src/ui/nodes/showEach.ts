import { Node } from '../../engine/tree/Node';

/** A node, or something that keeps one with its parts. */
type Place = Node | { readonly node: Node };

/** Shows one thing at each place, in their order. Places that are left over are hidden. */
export function showEach<P extends Place, T>(
  places: readonly P[],
  things: readonly (T | undefined)[],
  show: (place: P, thing: T, index: number) => void,
): void {
  for (const [i, place] of places.entries()) {
    const thing = things[i];
    const node = place instanceof Node ? place : place.node;
    node.active = thing !== undefined;
    if (thing !== undefined) show(place, thing, i);
  }
}
