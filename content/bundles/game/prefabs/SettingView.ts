/*
 * Builds the settings screen: a panel with two switches, made by the same helper, and below it a
 * column of further entries. Those entries are hidden one by one and not as a column, so each can
 * be shown without the others.
 */
import type { NodeData } from '../../../../src/engine/assets/PrefabData';
import { at, button, card, column, dot, hidden, onCorner, panel, picture, screen, text, toggle } from '../../../kit';

const WIDTH = 500;

/**
 * The sign is put into the picture's path, so 'music' becomes settings/music and a new line needs
 * a picture of that name there.
 */
const line = (name: string, sign: string, caption: string, control: NodeData): NodeData =>
  card(name, WIDTH, 116, [
    at(-188, 3, picture('_sign', 'home', `settings/${sign}`)),
    at(-136, 3, text('_caption', caption, 'name', { size: 36, align: 'left' })),
    at(160, 3, control),
  ]);

const contact = card('group', WIDTH, 116, [
  at(-222, 24, text('_caption', '玩家交流群', 'body', { align: 'left' })),
  at(-222, -12, text('labGroup', '123456789', 'name', { align: 'left', width: 250 })),
  at(140, 2, button('btnShopGreen', 'green', '一键复制', { size: 'small', width: 184 })),
]);

const privacy = column([onCorner(button('btnPrivacy', 'blue', '隐私协议', { width: 300 }), dot('btnPrivacyRed'))], {
  name: 'groupPrivacy',
});

/** Only some channels have these. They hang below the panel, which so has no hole on the others. */
const extras = column([contact, privacy, button('btnPolicy', 'purple', '政策与账号', { width: 300 })].map(hidden));

/**
 * With anchorY at 1 the column hangs from its top edge, so entries that appear push its lower end
 * down and not its upper end into the panel. The panel's middle is at 60 and its height 400, so it
 * ends at -140, which leaves 28 above the column.
 */
export default screen('SettingView', [
  at(
    0,
    60,
    panel(
      '设置',
      560,
      400,
      [
        at(0, 16, line('#music', 'music', '音乐', toggle('btnMuisc'))),
        at(0, -110, line('#effect', 'effect', '音效', toggle('btnEffect'))),
      ],
      { titleName: 'settingTitle' },
    ),
  ),
  at(0, -168, { ...extras, anchorY: 1 }),
]);
