import type { Node } from '../../engine/tree/Node';
import { type Binding, bind, type PrefabName } from './binding';

/** One of the cards to choose from, with the nodes that it holds by their names. */
export interface Slot<Name extends PrefabName> {
  readonly node: Node;
  readonly ui: Binding<Name>;
}

export function slotsOf<Name extends PrefabName>(content: Node): Slot<Name>[] {
  return content.children.map((node) => ({ node, ui: bind<Name>(node) }));
}
