/*
 * Builds the secret shop as a market stall on top of a panel. Below the stall's counter come four
 * tabs and the goods, either `voucherList` or `skillList`, which starts hidden in the same place.
 */
import {
  at,
  closeButton,
  counter,
  group,
  hidden,
  holding,
  looping,
  picture,
  plainPanel,
  screen,
  swing,
  tabs,
  text,
} from '../../../kit';
import { CARD_WIDTH, PANEL_WIDTH } from '../pieces/shopCards';
import { skillList, voucherList } from '../pieces/stallRows';

const HEIGHT = 880;
/**
 * The panel's origin is its middle, so heights are counted down from this upper edge: 440 - 134 =
 * 306 for the lists.
 */
const TOP = HEIGHT / 2;

const art = (name: string) => picture(`#${name}`, 'game', `stall/${name}`);

/**
 * The fixed height keeps the two lines within the speech bubble.
 */
const talk = { ...text('labTalk', '一张券建一次\n材料钱另算哦', 'body', { size: 24, width: 164 }), height: 64 };

/** Its origin is the counter. */
const stall = group('#stall', [
  at(0, 120, art('booth')),
  at(-250, 186, looping(art('lantern'), swing('angle', -5, 5, 1.6))),
  at(0, 220, art('awning')),
  at(0, 244, holding(art('sign'), at(0, 3, text('_title', '神秘商店', 'title')))),
  at(0, 74, group('pedlar', [looping(art('pedlar'), swing('y', -3, 1, 1.6))])),
  art('counter'),
  at(0, 16, art('paws')),
  at(186, 88, holding(art('speech'), at(4, 2, talk))),
  at(-184, 54, counter('labCoin', 'coin', '1286', { width: 190, iconName: 'imgCoin' })),
  at(304, 214, closeButton()),
]);

/**
 * The names are what code finds the tabs by; the captions are only shown.
 */
const menu = tabs(CARD_WIDTH, [
  { name: 'btnHighTech', caption: '高科技', icon: 'gear' },
  { name: 'btnBlackTech', caption: '黑科技', icon: 'crystal-ball' },
  { name: 'btnMystery', caption: '工坊', icon: 'tools' },
  { name: 'btnKill', caption: '技能', icon: 'plaster' },
]);

/**
 * Later children lie over earlier ones, so the tabs cover the stall's foot and the lists cover the
 * crates.
 */
export default screen('MysteryView', [
  at(
    0,
    -156,
    plainPanel(
      PANEL_WIDTH,
      HEIGHT,
      [
        at(0, TOP - 6, stall),
        at(0, TOP - 80, menu),
        at(0, 150 - TOP, picture('crates', 'game', 'stall/crates')),
        at(0, TOP - 134, voucherList),
        hidden(at(0, TOP - 134, skillList)),
      ],
      'dlgbg',
    ),
  ),
]);
