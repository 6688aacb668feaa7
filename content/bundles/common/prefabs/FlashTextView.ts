import type { NodeData } from '../../../../src/engine/assets/PrefabData';

export default {
  name: 'FlashTextView',
  parts: [{ type: 'FlashTextView' }],
  children: [{ name: 'RichText', parts: [{ type: 'RichText', size: 30, maxWidth: 560 }] }],
} satisfies NodeData;
