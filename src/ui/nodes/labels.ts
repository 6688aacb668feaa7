import { Label } from '../../engine/text/Label';
import { RichText } from '../../engine/text/RichText';
import type { Node } from '../../engine/tree/Node';
import { Utils } from '../../foundation/utils/Utils';
import { type ColorValue, toColor } from './colors';

/** The texts of nodes. A node without a text, or no node at all, is passed over in silence. */

type Missing = null | undefined;

const textOf = (node: Node | Missing): RichText | Label | undefined => node?.get(RichText) ?? node?.get(Label);

export function setLabel(node: Node | Missing, value: string | number | Missing): void {
  const text = textOf(node);
  if (text) text.text = String(value ?? '');
}

export function getLabel(node: Node | Missing): string | undefined {
  return textOf(node)?.text;
}

export function setLabColor(node: Node | Missing, color: ColorValue): void {
  if (node?.get(Label)) node.color = toColor(color);
}

export function setOutLineColor(node: Node | Missing, color: ColorValue): void {
  Utils.setLabeOutline(node, toColor(color));
}
