import { Sprite } from '../../engine/picture/Sprite';
import type { Point } from '../../engine/tree/geometry';
import type { Node } from '../../engine/tree/Node';
import { toColor } from './colors';

/** A part of a node's size or anchor, named as the node names it; the last two are both of a kind at once. */
export enum TRANSFORM_TYPE {
  width,
  height,
  anchorX,
  anchorY,
  size,
  anchor,
}

/** The node's own properties. No node at all is passed over in silence. */

type Missing = null | undefined;

interface Size {
  readonly width: number;
  readonly height: number;
}

type Single = Exclude<TRANSFORM_TYPE, TRANSFORM_TYPE.size | TRANSFORM_TYPE.anchor>;
type SingleName = Exclude<keyof typeof TRANSFORM_TYPE, 'size' | 'anchor'>;

/** Only where there is a picture. */
export function setNodeColor(node: Node | Missing, hex: string): void {
  if (node?.get(Sprite)) node.color = toColor(hex);
}

export function setTransform(node: Node | Missing, kind: TRANSFORM_TYPE.size, value: Size): void;
export function setTransform(node: Node | Missing, kind: TRANSFORM_TYPE.anchor, value: Readonly<Point>): void;
export function setTransform(node: Node | Missing, kind: Single, value: number): void;
export function setTransform(node: Node | Missing, kind: TRANSFORM_TYPE, value: number | Size | Readonly<Point>): void {
  if (!node) return;
  if (typeof value === 'number') node[TRANSFORM_TYPE[kind] as SingleName] = value;
  else if ('width' in value) node.setSize(value.width, value.height);
  else {
    node.anchorX = value.x;
    node.anchorY = value.y;
  }
}

export function getTransform(node: Node | Missing, kind: TRANSFORM_TYPE): number | Size | Point | undefined {
  if (!node) return undefined;
  switch (kind) {
    case TRANSFORM_TYPE.size:
      return { width: node.width, height: node.height };
    case TRANSFORM_TYPE.anchor:
      return { x: node.anchorX, y: node.anchorY };
    default:
      return node[TRANSFORM_TYPE[kind] as SingleName];
  }
}

export function setOpacity(node: Node | Missing, opacity: number): void {
  if (node) node.opacity = opacity;
}

export function getOpacity(node: Node | Missing): number | undefined {
  return node?.opacity;
}

export function getTransformComp<T extends Node | Missing>(node: T): T {
  return node;
}

export function getOpacityComp<T extends Node | Missing>(node: T): T {
  return node;
}

/** Shows or hides the node's red dot. */
export function setDot(node: Node | Missing, visible: boolean): void {
  showPart(node, '_imgDot', visible);
}

/** A tab looks as if it were open, or not. */
export function setOpen(tab: Node | Missing, isOpen: boolean): void {
  showPart(tab, '_on', isOpen);
}

function showPart(node: Node | Missing, name: string, visible: boolean): void {
  const part = node?.child(name);
  if (part) part.active = visible;
}
