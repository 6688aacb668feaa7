import type { NodeData } from '../../../../../src/engine/assets/PrefabData';
import { inked } from '../../../../kit/nodes';

export default {
  name: 'Canvas',
  parts: [{ type: 'Widget', left: 0, right: 0, top: 0, bottom: 0 }, { type: 'Load' }],
  children: [
    {
      name: 'nodeLoad',
      children: [
        { name: 'SprBg' },
        { name: 'progressBar', parts: [{ type: 'ProgressBar' }] },
        inked('labProgress', '', 24),
        { name: 'layoutLabAnim' },
        {
          name: 'nodeFailure',
          active: false,
          children: [inked('labFailure', '', 28), { name: 'btnRetry', width: 300, height: 96 }],
        },
      ],
    },
  ],
} satisfies NodeData;
