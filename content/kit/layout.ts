import type { NodeData } from '../../src/engine/assets/PrefabData';
import type { Alignment } from '../../src/engine/layout/Layout';
import { at, holding, withParts } from './nodes';

/** Between things that belong together, between things, and towards an edge. */
export const SPACE = { tight: 8, gap: 16, margin: 24 } as const;

/** Distances from the parent's edges, or from its middle. Two opposite edges stretch the node. */
export type Pins = Partial<Record<'top' | 'bottom' | 'left' | 'right' | 'horizontalCenter' | 'verticalCenter', number>>;

/** Keeps a node at the edges of its parent, whatever the shape of the phone, and clear of its notch and home bar. */
export const pin = (pins: Pins, node: NodeData): NodeData => withParts(node, { type: 'Widget', safe: true, ...pins });

/** Pins a node to the very edges: for grounds and veils, and where the code adds the notch's height itself. */
export const pinToEdge = (pins: Pins, node: NodeData): NodeData => withParts(node, { type: 'Widget', ...pins });

/** Keeps a node as large as its parent. */
export const stretched = (node: NodeData): NodeData => pinToEdge({ top: 0, bottom: 0, left: 0, right: 0 }, node);

/** Stretched, but in a running game only down to the ad that may lie at its lower edge. */
export const aboveAd = (node: NodeData): NodeData => withParts(stretched(node), { type: 'AboveAd' });

/** A node that shows nothing itself. It needs a size to be tapped, pinned or laid out. */
export const group = (name: string, children: readonly NodeData[], width = 0, height = 0): NodeData => ({
  name,
  width,
  height,
  children,
});

export interface LineOptions {
  /** For the code to reach it. */
  name?: string;
  gap?: number;
  align?: Alignment;
}

/** Side by side around the node's place. The row closes up when a child is hidden or changes its size. */
export function row(children: readonly NodeData[], options: LineOptions = {}): NodeData {
  const { name = '#row', gap = SPACE.gap, align = 'center' } = options;
  const line = group(name, children, total(children, 'width', gap), largest(children, 'height'));
  return withParts(line, { type: 'Layout', direction: 'row', spacingX: gap, align, fit: true });
}

/** One below the other, around the node's place. */
export function column(children: readonly NodeData[], options: LineOptions = {}): NodeData {
  const { name = '#column', gap = SPACE.gap, align = 'center' } = options;
  const line = group(name, children, largest(children, 'width'), total(children, 'height', gap));
  return withParts(line, { type: 'Layout', direction: 'column', spacingY: gap, align, fit: true });
}

/** Children of one size, in rows of so many. */
export function grid(
  columns: number,
  children: readonly NodeData[],
  options: Omit<LineOptions, 'align'> = {},
): NodeData {
  const { name = '#grid', gap = SPACE.gap } = options;
  const width = columns * (largest(children, 'width') + gap) - gap;
  const height = Math.ceil(children.length / columns) * (largest(children, 'height') + gap) - gap;
  const cells = group(name, children, width, height);
  return withParts(cells, { type: 'Layout', direction: 'grid', spacingX: gap, spacingY: gap, fit: true });
}

/** Puts a dot, a tag or a seal on the upper right corner of a piece, as its direct child. */
export function onCorner(piece: NodeData, sign: NodeData): NodeData {
  const { width = 0, height = 0 } = piece;
  return holding(piece, at(Math.round(width / 2 - (sign.width ?? 0) * 0.45), height / 2 - SPACE.tight, sign));
}

/** Puts a dot, a tag or a seal on the rim of a round button. */
export function onRim(piece: NodeData, sign: NodeData): NodeData {
  const reach = Math.round((piece.width ?? 0) * 0.3);
  return holding(piece, at(reach, reach, sign));
}

type Side = 'width' | 'height';

const largest = (nodes: readonly NodeData[], side: Side): number =>
  Math.max(0, ...nodes.map((node) => node[side] ?? 0));

const total = (nodes: readonly NodeData[], side: Side, gap: number): number =>
  nodes.reduce((sum, node, i) => sum + (node[side] ?? 0) + (i && gap), 0);

/**
 * A group in a screen whose origin lies at a share of the height, counted from below. With several of them, the extra
 * room of a long phone is spread out instead of gaping in one place.
 */
export const level = (name: string, share: number, children: readonly NodeData[]): NodeData =>
  stretched({ name, anchorY: share, children });
