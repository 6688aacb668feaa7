import type { AssetRef } from '../../src/engine/assets/fetchAsset';
import type { NodeData, PartData } from '../../src/engine/assets/PrefabData';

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

const INK = 0x1b1730;

/** White letters with a line of ink around them, as they stand on everything colourful. */
export const inked = (name: string, text: string, size: number, more: Partial<PartData> = {}): NodeData => ({
  name,
  parts: [{ type: 'Label', text, size, outline: { color: INK, width: size * 0.18 }, ...more }],
});
