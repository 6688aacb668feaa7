import type { NodeData } from '../../../../src/engine/assets/PrefabData';

/** The place of the online game, which is still to come. */
export default { name: 'gamenet' } satisfies NodeData;
