import type { Frame } from '../assets/Frame';
import { filledStretch } from '../picture/fill';
import type { Sprite } from '../picture/Sprite';
import type { Node } from '../tree/Node';
import type { Transform } from './Transform';

/** An upright rectangle, in a node's space or on the page. For drawing, y points down. */
export interface Edges {
  readonly left: number;
  readonly top: number;
  readonly right: number;
  readonly bottom: number;
}

export const isEmpty = ({ left, top, right, bottom }: Edges): boolean => left === right || top === bottom;

export function nodeEdges({ width, height, anchorX, anchorY }: Node): Edges {
  const [left, top] = [-anchorX * width, -(1 - anchorY) * height];
  return { left, top, right: left + width, bottom: top + height };
}

/** Where the picture itself lies in the node's rectangle: its empty edges were cut off. */
export function inkEdges({ node, sizeMode }: Sprite, frame: Frame): Edges {
  const { rect } = frame;
  const trimmed = sizeMode === 'trimmed';
  const kx = node.width / (trimmed ? rect.width : frame.width);
  const ky = node.height / (trimmed ? rect.height : frame.height);
  const left = -node.anchorX * node.width + (trimmed ? 0 : frame.trimX * kx);
  const top = -(1 - node.anchorY) * node.height + (trimmed ? 0 : frame.trimY * ky);
  return { left, top, right: left + rect.width * kx, bottom: top + rect.height * ky };
}

/** The edges of a picture in its own size, with its middle at this place. */
export function centredEdges({ width, height, trimX, trimY, rect }: Frame, x: number, y: number): Edges {
  const left = x - width / 2 + trimX;
  const top = y - height / 2 + trimY;
  return { left, top, right: left + rect.width, bottom: top + rect.height };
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

/** The box on the page around edges of a node. */
export function edgesOnPage({ left, top, right, bottom }: Edges, at: Transform): Edges {
  const xs = [at.xOf(left, top), at.xOf(right, top), at.xOf(left, bottom), at.xOf(right, bottom)];
  const ys = [at.yOf(left, top), at.yOf(right, top), at.yOf(left, bottom), at.yOf(right, bottom)];
  return { left: Math.min(...xs), top: Math.min(...ys), right: Math.max(...xs), bottom: Math.max(...ys) };
}

/** What lies within both, which may be nothing. Null has no bounds. */
export function overlap(a: Edges, b: Edges | null): Edges {
  if (!b) return a;
  const left = Math.max(a.left, b.left);
  const top = Math.max(a.top, b.top);
  const right = Math.max(left, Math.min(a.right, b.right));
  return { left, top, right, bottom: Math.max(top, Math.min(a.bottom, b.bottom)) };
}

/** From pixels of the page to whole ones of the screen. */
export function inScreenPixels({ left, top, right, bottom }: Edges, density: number): Edges {
  const whole = (length: number): number => Math.round(length * density);
  return { left: whole(left), top: whole(top), right: whole(right), bottom: whole(bottom) };
}
