import type { NodeData } from '../../../../src/engine/assets/PrefabData';
import { inked } from '../../../kit/nodes';

export default {
  name: 'GuideGameTipsView',
  children: [inked('labTitle', '教学目标', 30), inked('labContent', '', 26)],
} satisfies NodeData;
