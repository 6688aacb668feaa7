import type { AssetRef } from '../../src/engine/assets/fetchAsset';
import type { NodeData, PartData } from '../../src/engine/assets/PrefabData';
import type { Outline } from '../../src/engine/text/Writing';
import { colours } from '../art/palette';

/** All that a node can have besides its name. */
export type Look = Omit<NodeData, 'name'>;

export const frame = (bundle: string, path: string): AssetRef => ({ asset: 'frame', bundle, path });

/** Puts a node somewhere else in its parent. */
export const at = (x: number, y: number, node: NodeData): NodeData => ({ ...node, x, y });

/** A picture at its own size. */
export const picture = (name: string, bundle: string, path: string, { parts = [], ...look }: Look = {}): NodeData => ({
  name,
  ...look,
  parts: [{ type: 'Sprite', frame: frame(bundle, path) }, ...parts],
});

/** A picture whose edges keep their size, whatever the node's. */
export const sliced = (name: string, path: string, width: number, height: number, look: Look = {}): NodeData => ({
  name,
  ...look,
  width,
  height,
  parts: [{ type: 'Sprite', mode: 'sliced', sizeMode: 'own', frame: frame('common', path) }, ...(look.parts ?? [])],
});

/** A picture stretched to a size. */
export const sized = (name: string, bundle: string, path: string, width: number, height = width): NodeData => ({
  name,
  width,
  height,
  parts: [{ type: 'Sprite', sizeMode: 'own', frame: frame(bundle, path) }],
});

/** A node with more children, above those that it has. */
export const holding = (node: NodeData, ...children: NodeData[]): NodeData => ({
  ...node,
  children: [...(node.children ?? []), ...children],
});

/** A node with more components. */
export const withParts = (node: NodeData, ...parts: PartData[]): NodeData => ({
  ...node,
  parts: [...(node.parts ?? []), ...parts],
});

export const named = (name: string, node: NodeData): NodeData => ({ ...node, name });

/** Not there until the code makes it active. */
export const hidden = (node: NodeData): NodeData => ({ ...node, active: false });

/** A colour of the palette, as nodes take it. */
export const rgb = (colour: string): number => Number.parseInt(colour.slice(1), 16);

export const inkAround = (size: number): Outline => ({ color: rgb(colours.ink), width: size * 0.18 });

/** White letters with a line of ink around them, as they stand on everything colourful. */
export const inked = (name: string, text: string, size: number, more: Partial<PartData> = {}): NodeData => ({
  name,
  parts: [{ type: 'Label', text, size, outline: inkAround(size), ...more }],
});
