import type { NodeData } from '../../../../src/engine/assets/PrefabData';
import { sliced, text, withParts } from '../../../kit';

/** A line of the chat on its way across the screen. It is as long as its words. */
const words: NodeData = text('labText', '桃丸子:救命！', 'label', { size: 34 });

export default withParts(sliced('BulletChat', 'tag/price', 300, 64, { children: [words] }), {
  type: 'Layout',
  direction: 'row',
  paddingLeft: 26,
  paddingRight: 26,
  fit: true,
});
