import type { NodeData, PartData } from '../../../src/engine/assets/PrefabData';

/** A node of a prefab on which a skeleton of the bundle "spine" loops an animation. */
export const figure = (name: string, path: string, animation: string, more: Partial<PartData> = {}): NodeData => ({
  name,
  parts: [
    { type: 'Skeleton', data: { asset: 'skeleton', bundle: 'spine', path }, defaultAnimation: animation, ...more },
  ],
});
