import { Sprite } from '../../engine/picture/Sprite';
import { Label } from '../../engine/text/Label';
import type { Outline } from '../../engine/text/Writing';
import type { Node } from '../../engine/tree/Node';
import { toGrey } from './colors';

/** The colours of a label that is grey for now, and the grey ones that it got instead. */
interface Faded {
  readonly color: number;
  readonly outline: Outline | null;
  readonly greyColor: number;
  readonly greyOutline: Outline | null;
}

const faded = new WeakMap<Label, Faded>();

/** Takes the colour from the pictures of the node and its direct children, or gives it back. */
export function setSprGrey(node: Node, grey: boolean): void {
  for (const each of [node, ...node.children]) greySprite(each, grey);
}

/** As `setSprGrey`; where there is no picture, the text turns grey. */
export function setNodeGrey(node: Node, grey: boolean): void {
  for (const each of [node, ...node.children]) {
    const label = each.get(Label);
    if (!greySprite(each, grey) && label) greyLabel(label, grey);
  }
}

function greySprite(node: Node, grey: boolean): boolean {
  const sprite = node.get(Sprite);
  if (sprite) sprite.grey = grey;
  return sprite !== undefined;
}

function greyLabel(label: Label, grey: boolean): void {
  const { node } = label;
  const old = faded.get(label);
  faded.delete(label);
  // Colours that were set meanwhile stay.
  if (old && node.color === old.greyColor) node.color = old.color;
  if (old && label.outline === old.greyOutline) label.outline = old.outline;
  if (!grey) return;
  const { color } = node;
  const { outline } = label;
  node.color = toGrey(color);
  label.outline = outline && { ...outline, color: toGrey(outline.color) };
  faded.set(label, { color, outline, greyColor: node.color, greyOutline: label.outline });
}
