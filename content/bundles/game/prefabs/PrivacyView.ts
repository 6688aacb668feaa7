/*
 * Builds the consent screen, which tells the player what is collected and asks for a yes or a no.
 * Each entry of COLLECTED passes through line and becomes a card, and the cards stack between the
 * introduction and the sentence that holds the two links. labPromise and labRefused share one
 * place at y -288 and only the first starts visible, so whatever shows the second has to hide the
 * first. The panel is made with close set to false, which leaves btnNo and btnYes as the answers.
 */
import type { NodeData } from '../../../../src/engine/assets/PrefabData';
import { tones } from '../../../art/palette';
import {
  at,
  button,
  card,
  column,
  group,
  hidden,
  type IconName,
  icon,
  panel,
  paragraph,
  picture,
  popping,
  row,
  screen,
  squashing,
  text,
} from '../../../kit';

const WIDTH = 580;

/** What is collected, and why. */
const COLLECTED: readonly (readonly [IconName, string, string])[] = [
  ['key', '登录标识和进入方式', '认出你，带你进好友的房间'],
  ['trophy', '游戏进度', '换了手机也能找回来'],
  ['target', '游戏时长和玩法统计', '知道哪里好玩，哪里该改'],
  ['phone', '手机系统和网络类型', '查清视频在哪里播不了'],
  ['video', '挑选广告用的设备信息', '只由手机厂商使用，我们不经手'],
];

/** Where no host ends the game. */
const REFUSED = '没有你的同意，游戏不能开始。\n现在可以关掉它，想好了再点同意也行。';

/**
 * The tuple's order is icon, name, reason. Both texts are left-aligned from x -202, so they start
 * on one line beside the icon, whatever their length.
 */
const line = ([kind, what, why]: (typeof COLLECTED)[number]): NodeData =>
  card('#collected', WIDTH, 84, [
    at(-244, 4, icon(kind, 52)),
    at(-202, 19, text('_what', what, 'name', { size: 26, align: 'left' })),
    at(-202, -12, text('_why', why, 'body', { align: 'left' })),
  ]);

const words = (name: string, caption: string): NodeData => text(name, caption, 'body');

/** Words in a sentence that lead to a text. */
const link = (name: string, caption: string): NodeData => {
  // The touch area is reckoned from the caption at 23 a character, the same number as the font
  // size: 《用户协议》 has 6 characters, so it is 6 * 23 = 138 wide. This fits full-width characters
  // only, and the two numbers have to change together.
  const label = text('_label', caption, 'name', { size: 23, colour: tones.purple.base });
  return squashing(group(name, [label], caption.length * 23, 68));
};

export default screen('PrivacyView', [
  at(-184, 514, picture('_sheep', 'game', 'consent/sheep')),
  panel(
    '用户协议及隐私政策',
    640,
    920,
    [
      at(
        -282,
        304,
        paragraph(
          '_intro',
          '谢谢你来住！我们按场景收集个人信息，并好好保护它们。经你授权，会用到这些设备、网络和使用信息：',
          564,
          'message',
          { size: 25, align: 'left' },
        ),
      ),
      at(0, 34, column(COLLECTED.map(line), { gap: 6 })),
      at(
        0,
        -224,
        row(
          [
            words('_read', '阅读完整的'),
            link('btnUser', '《用户协议》'),
            words('_and', '和'),
            link('btnPrivacy', '《隐私政策》'),
            words('_learn', '了解详细内容。'),
          ],
          { gap: 0 },
        ),
      ),
      at(0, -288, paragraph('labPromise', '你同意之前，我们不会为你登录，也不会上传任何信息。', WIDTH, 'body')),
      at(0, -288, hidden(popping(paragraph('labRefused', REFUSED, WIDTH, 'message', { size: 24 })))),
      at(0, -376, row([button('btnNo', 'purple', '不同意'), button('btnYes', 'green', '同意')], { gap: 40 })),
    ],
    { close: false },
  ),
]);
