import type { NodeData } from '../../../../src/engine/assets/PrefabData';
import { allSkins, floor } from '../pieces/figures';

/** Filled with black, any two skins must still differ. */
export default {
  name: 'SkinSilhouettes',
  children: [...floor(-Infinity), ...allSkins().map((skin) => ({ ...skin, color: 0 }))],
} satisfies NodeData;
