/*
 * Puts the parts that belong on a panel into one tall panel, stacked in a single column so that
 * their spacing and widths can be judged together. The column hangs from a point 42 below the
 * panel's origin. Most parts are about 612 wide to line up with each other, and the reward shelf
 * takes its cards from cardArts, so a new kind of card joins it without a change here.
 */
import { cardArts } from '../../../art/ui/card';
import {
  at,
  bar,
  button,
  card,
  cardArt,
  column,
  editBox,
  icon,
  list,
  panel,
  paragraph,
  rewardRow,
  richText,
  row,
  screen,
  shelf,
  tabs,
  text,
  textButton,
  toggle,
  well,
} from '../../../kit';

/**
 * Cards 1 to 6 are open and 7 to 12 locked, as i counts from 0. In four columns they make three
 * rows of 150, more than the 268 the list is given, so the list also has something to scroll.
 */
const cells = Array.from({ length: 12 }, (_, i) =>
  card('_', 146, 150, [at(0, 18, icon('shirt', 80)), at(0, -42, text('_', `睡衣 ${i + 1}`, 'body'))], {
    locked: i > 5,
  }),
);

/** What stands on a panel: tabs, texts, inputs and lists. */
export default screen('KitPanels', [
  panel('面板', 660, 1180, [
    at(
      0,
      -42,
      column([
        tabs(
          612,
          ['入梦者', '噬眠者', '地图'].map((caption) => ({ name: '_', caption })),
          1,
        ),
        row([
          text('_', '名称', 'name'),
          text('_', '效果说明', 'body'),
          text('_', '还差 214', 'warning'),
          textButton('_', '《隐私政策》'),
        ]),
        well(612, 170, [
          column(
            [
              paragraph('_', '一段较长的话到了行尾会自己换行，它的高度也会跟着一起改变。', 540),
              richText('_', '来玩玩<color=#e0455c><b>双人模式</b></color>吧！', 540),
            ],
            { gap: 8 },
          ),
        ]),
        row([toggle('_'), toggle('_', false), editBox('_', 320, '输入房间号')]),
        shelf(
          '_',
          612,
          124,
          cardArts.map((kind) => cardArt(kind, [icon('gem', 80)])),
        ),
        rewardRow('_', {
          prize: [icon('ticket', 80)],
          task: '先玩2局暖暖被窝',
          progress: bar('_', 260, { progress: 0.5, caption: '1/2' }),
          action: button('_', 'green', '领取', { size: 'small' }),
        }),
        list('_', 644, 268, cells, { columns: 4 }),
      ]),
    ),
  ]),
]);
