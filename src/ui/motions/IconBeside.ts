import { Label } from '../../engine/text/Label';
import { Component } from '../../engine/tree/Component';
import type { Node } from '../../engine/tree/Node';

/**
 * Keeps an icon and the words to its right together in the middle of their button, when a price gets longer or a video
 * mark is hidden. A layout can't do it: they are the button's own children, among others such as its red dot.
 */
export class IconBeside extends Component {
  icon: Node | null = null;
  label: Node | null = null;
  /** A second line of words. */
  note: Node | null = null;
  gap = 0;

  override lateUpdate(): void {
    const { icon, label, note } = this;
    if (!icon) return;
    const words = Math.max(lengthOf(label), lengthOf(note));
    const aside = icon.active ? icon.width + (words && this.gap) : 0;
    move(icon, (icon.width - aside - words) / 2);
    move(label, aside / 2);
    move(note, aside / 2);
  }
}

const lengthOf = (node: Node | null): number => (node?.active && node.get(Label)?.layout?.width) || 0;

function move(node: Node | null, x: number): void {
  if (node) node.x = x;
}
