import type { NodeData } from '../../../../src/engine/assets/PrefabData';
import { allSkins, floor } from '../pieces/figures';

/** All skins side by side, on both grounds that they must stand out from. */
export default { name: 'Skins', children: [...floor(0), ...allSkins()] } satisfies NodeData;
