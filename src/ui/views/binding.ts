import type { PrefabNodes } from '../../../generated/PrefabNodes';
import type { Node } from '../../engine/tree/Node';

export type PrefabName = keyof PrefabNodes;

/** The nodes of any prefab by their names, for those who take the names from a table. */
export type Entries = Readonly<Partial<Record<string, Node>>>;

/** The nodes of one prefab by their names: a name that the prefab lacks is an error for the compiler. */
export type Binding<Name extends PrefabName> = { readonly [name in PrefabNodes[Name]]: Node };

/** Files the nodes below a prefab's root, as they are now. Of two with one name, the later one wins. */
export function bind<Name extends PrefabName>(root: Node): Binding<Name> {
  // Without a prototype, no name of a node can mean anything else.
  return seriliseChildren(root, Object.create(null)) as Binding<Name>;
}

/** A name that begins with "_" marks a part that comes many times; it is found from the item that holds it. */
function seriliseChildren(node: Node, entries: Record<string, Node>): Record<string, Node> {
  for (const child of node.children) {
    if (child.name.startsWith('_')) continue;
    entries[child.name] = child;
    seriliseChildren(child, entries);
  }
  return entries;
}
