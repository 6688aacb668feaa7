import type { NodeData } from '../../../../../src/engine/assets/PrefabData';

export default { name: 'tips', children: [{ name: 'btnAgree' }] } satisfies NodeData;
