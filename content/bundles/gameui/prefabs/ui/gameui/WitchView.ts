import type { NodeData } from '../../../../../../src/engine/assets/PrefabData';
import { at, button, card, cardArt, paragraph, popping, row, screen, text } from '../../../../../kit';
import { panel } from '../../../../../kit/panels';
import { figure } from '../../../../../kit/skeleton/figure';

const CARD = { width: 292, height: 470, words: 262 };
const POTIONS = 2;

const effect: NodeData = {
  ...at(0, -34, paragraph('labContent', '房门无敌10秒\n稳稳当当，童叟无欺', CARD.words, 'message', { size: 24 })),
  anchorY: 1,
};

const potion = popping(
  card('item', CARD.width, CARD.height, [
    at(0, 118, cardArt('dark', [{ name: 'icon', scaleX: 0.8, scaleY: 0.8, parts: [{ type: 'Sprite' }] }], 200)),
    at(0, -6, text('labName', '安神绿茶', 'name', { size: 36, width: CARD.words })),
    effect,
    at(0, -176, button('btnSel', 'orange', '来一瓶', { width: 216 })),
  ]),
  0.07,
);

/** She looks over the dialog's upper edge. */
const witch: NodeData = { ...at(0, 268, figure('_witch', 'npc_1', 'idle')), scaleX: 1.7, scaleY: 1.7 };

const potions = row(
  Array.from({ length: POTIONS }, () => potion),
  { name: 'layout', gap: 18 },
);

export default screen('WitchView', [
  witch,
  panel('女巫来摆摊了', 664, 640, [at(0, -46, potions)], { close: false }),
  at(0, -372, text('labTips', '（10）秒后自动选择', 'label', { width: 600 })),
]);
