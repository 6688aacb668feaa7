/*
 * Lays out a Canvas held to all four edges, with one BaseH5Game child.
 */
import type { NodeData } from '../../../../../src/engine/assets/PrefabData';

export default {
  name: 'Canvas',
  parts: [{ type: 'Widget', left: 0, right: 0, top: 0, bottom: 0 }, { type: 'Game' }],
  children: [{ name: 'BaseH5Game', parts: [{ type: 'BaseH5Game' }] }],
} satisfies NodeData;
