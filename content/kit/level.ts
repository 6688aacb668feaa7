import type { NodeData } from '../../src/engine/assets/PrefabData';
import { stretched } from './layout';

/**
 * A group in a screen whose origin lies at a share of the height, counted from below. With several of them, the extra
 * room of a long phone is spread out instead of gaping in one place.
 */
export const level = (name: string, share: number, children: readonly NodeData[]): NodeData =>
  stretched({ name, anchorY: share, children });
