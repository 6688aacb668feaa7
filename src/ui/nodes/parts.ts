/*
 * Reads and writes single properties of a node's components. Every accessor goes through `find`,
 * which looks up the component and reports a missing one by the logger it is given: errors for
 * pictures and progress bars, warnings for input boxes and widgets. Setters then do nothing, and
 * getters return undefined.
 */
import type { Frame } from '../../engine/assets/Frame';
import { Widget } from '../../engine/layout/Widget';
import { ProgressBar } from '../../engine/picture/ProgressBar';
import { Sprite } from '../../engine/picture/Sprite';
import { EditBox } from '../../engine/text/EditBox';
import type { Component } from '../../engine/tree/Component';
import type { ComponentType, Node } from '../../engine/tree/Node';

/** A side that a widget can pin, named as the widget names it. */
export enum WIDGET_TYPE {
  /**
   * The order fixes the numbers, from 0 for top to 3 for left, and callers may pass plain numbers.
   */
  top,
  bottom,
  right,
  left,
}

/** What a node is made of. A node that lacks the part stays as it is, and the console says so. */

type Missing = null | undefined;

export function setSpr(node: Node | Missing, frame: Frame | null): void {
  const sprite = find(node, Sprite, '图片', console.error);
  if (sprite) sprite.frame = frame;
}

export function setFilledRange(node: Node | Missing, range: number): void {
  const sprite = find(node, Sprite, '图片', console.error);
  if (sprite) sprite.fillRange = range;
}

export function getFilledRange(node: Node | Missing): number | undefined {
  return find(node, Sprite, '图片', console.error)?.fillRange;
}

export function setProgress(node: Node | Missing, value: number): void {
  const bar = find(node, ProgressBar, '进度条', console.error);
  if (bar) bar.progress = value;
}

export function setEditBoxString(node: Node | Missing, text: string): void {
  const box = find(node, EditBox, '输入框', console.warn);
  if (box) box.text = text;
}

export function getEditBoxString(node: Node | Missing): string | undefined {
  return find(node, EditBox, '输入框', console.warn)?.text;
}

export function setWidget(node: Node | Missing, side: WIDGET_TYPE, margin: number): void {
  const widget = find(node, Widget, '对齐组件', console.warn);
  if (widget) widget[nameOf(side)] = margin;
}

/** Null where the side isn't pinned. */
export function getWidget(node: Node | Missing, side: WIDGET_TYPE): number | null | undefined {
  // Undefined means that there is no node or no widget at all.
  return find(node, Widget, '对齐组件', console.warn)?.[nameOf(side)];
}

/**
 * A numeric enum also maps its numbers back to names, so 2 gives 'right'. The names must stay
 * equal to the widget's own properties, because the result is used as a key on it.
 */
const nameOf = (side: WIDGET_TYPE): keyof typeof WIDGET_TYPE => WIDGET_TYPE[side] as keyof typeof WIDGET_TYPE;

function find<T extends Component>(
  node: Node | Missing,
  Type: ComponentType<T>,
  name: string,
  say: (text: string) => void,
): T | undefined {
  const part = node?.get(Type);
  // Without a node there is nothing to name, so that case stays silent.
  if (node && !part) say(`节点“${node.name}”没有${name}`);
  return part;
}
