import { Sprite } from '../../engine/picture/Sprite';
import { Label } from '../../engine/text/Label';
import type { Node } from '../../engine/tree/Node';

/** Takes the colour from the pictures of the node and its direct children, or gives it back. */
export function setSprGrey(node: Node, grey: boolean): void {
  for (const each of [node, ...node.children]) setGrey(each.get(Sprite), grey);
}

/** As `setSprGrey`; where there is no picture, the text turns grey. */
export function setNodeGrey(node: Node, grey: boolean): void {
  for (const each of [node, ...node.children]) setGrey(each.get(Sprite) ?? each.get(Label), grey);
}

function setGrey(look: Sprite | Label | undefined, grey: boolean): void {
  if (look) look.grey = grey;
}
