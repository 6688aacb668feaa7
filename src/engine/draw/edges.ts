import type { Frame } from '../assets/Frame';
import { filledStretch } from '../picture/fill';
import type { Sprite } from '../picture/Sprite';
import type { Node } from '../tree/Node';

/** A rectangle in a node's space, where y points down for the renderer. */
export interface Edges {
  readonly left: number;
  readonly top: number;
  readonly right: number;
  readonly bottom: number;
}

export const NOWHERE: Edges = { left: 0, top: 0, right: 0, bottom: 0 };

export function nodeEdges({ width, height, anchorX, anchorY }: Node): Edges {
  const [left, top] = [-anchorX * width, -(1 - anchorY) * height];
  return { left, top, right: left + width, bottom: top + height };
}

/** Where the picture itself lies in the node's rectangle: its empty edges were cut off. */
export function inkEdges({ node, sizeMode }: Sprite, { rect, ...frame }: Frame): Edges {
  const trimmed = sizeMode === 'trimmed';
  const kx = node.width / (trimmed ? rect.width : frame.width);
  const ky = node.height / (trimmed ? rect.height : frame.height);
  const left = -node.anchorX * node.width + (trimmed ? 0 : frame.trimX * kx);
  const top = -(1 - node.anchorY) * node.height + (trimmed ? 0 : frame.trimY * ky);
  return { left, top, right: left + rect.width * kx, bottom: top + rect.height * ky };
}

/** The part of these edges that a fill along one axis leaves. */
export function filledEdges(sprite: Sprite, whole: Edges): Edges {
  const { width, height, anchorX, anchorY } = sprite.node;
  const [from, to] = filledStretch(sprite);
  if (sprite.fillAxis === 'horizontal') {
    const left = Math.max(whole.left, (from - anchorX) * width);
    return { ...whole, left, right: Math.max(left, Math.min(whole.right, (to - anchorX) * width)) };
  }
  const top = Math.max(whole.top, (anchorY - to) * height);
  return { ...whole, top, bottom: Math.max(top, Math.min(whole.bottom, (anchorY - from) * height)) };
}
