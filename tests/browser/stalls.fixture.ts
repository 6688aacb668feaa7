import { stage } from '../../src/engine/Stage';
import { Label } from '../../src/engine/text/Label';
import { Node } from '../../src/engine/tree/Node';

/** A text that never changes, and whose node is as wide as its letters. */
export function addSample(): Node {
  const node = stage.root.add(new Node('sample'));
  node.addComponent(Label).text = 'Will 2048';
  return node;
}
