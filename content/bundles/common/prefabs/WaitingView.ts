import type { NodeData } from '../../../../src/engine/assets/PrefabData';

export default {
  name: 'WaitingView',
  parts: [{ type: 'Widget', left: 0, right: 0, top: 0, bottom: 0 }, { type: 'InputBlocker' }],
} satisfies NodeData;
