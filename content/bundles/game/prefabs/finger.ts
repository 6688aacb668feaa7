import type { NodeData } from '../../../../src/engine/assets/PrefabData';

export default { name: 'finger' } satisfies NodeData;
