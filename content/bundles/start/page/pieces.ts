import type { NodeData, PartData } from '../../../../src/engine/assets/PrefabData';
import { frame, type Look, picture } from '../../../kit/nodes';

/** The loading page takes no picture from another bundle: it must show when none can be loaded. */
const BUNDLE = 'start';

/** A picture at its own size. */
export const drawn = (path: string, x: number, y: number, look: Look = {}): NodeData =>
  picture(`_${path.replace('/', '-')}`, BUNDLE, path, { x, y, ...look });

/** Shows a picture at its node's size. */
export const filling = (path: string, mode: 'simple' | 'sliced' = 'simple'): PartData => ({
  type: 'Sprite',
  mode,
  sizeMode: 'own',
  frame: frame(BUNDLE, path),
});
