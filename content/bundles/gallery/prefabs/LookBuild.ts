/*
 * Composes a building dialog with fixed sample data. Each entry of offers goes through offer,
 * which turns art, texts, chips and a buying button into one card; the cards fill the list under
 * the tabs. The samples are picked to show the cases side by side: affordable, too dear, and
 * locked behind a video.
 */
import type { NodeData } from '../../../../src/engine/assets/PrefabData';
import type { CardArt } from '../../../art/ui/card';
import {
  at,
  backdrop,
  button,
  card,
  cardArt,
  chip,
  column,
  counter,
  holding,
  list,
  mark,
  panel,
  picture,
  pin,
  priceButton,
  row,
  screen,
  tabs,
  text,
  videoButton,
} from '../../../kit';

/**
 * All places are measured from the card's middle: art at the left, texts and chips next to it, the
 * buying node at the right. The buying node is made by the caller, so that a price, a lack or a
 * video can stand in the same spot.
 */
function offer(art: string, kind: CardArt, name: string, effect: string, chips: NodeData[], buy: NodeData): NodeData {
  const locked = kind === 'locked';
  // An underscore separates layers, so it must not occur inside a path.
  // 'carriage/1_cannon/2/barrel_cannon/2/body' gives three pictures, from
  // 'buildingIcon/carriage/1' to 'buildingIcon/cannon/2/body', stacked in that order on one
  // origin.
  const parts = art.split('_').map((part) => picture('_part', 'game', `buildingIcon/${part}`));
  // A locked building fades to 160 of 255. The lock is a sibling and not a child, so it keeps its
  // full strength.
  const building = { name: '_building', children: parts, y: -6, opacity: locked ? 160 : 255 };
  // The chips' row is anchored at its left end, so it starts at -164 however many chips it has.
  const children = [
    at(-236, 2, cardArt(kind, locked ? [building, at(42, -32, mark('lock'))] : [building])),
    at(-160, 32, text('_name', name, 'name', { align: 'left', width: 280 })),
    at(-160, -3, text('_effect', effect, 'body', { align: 'left', width: 280 })),
    at(-164, -38, { ...row(chips, { gap: 0 }), anchorX: 0 }),
    at(211, -2, buy),
  ];
  return card('_item', 620, 150, children, { locked });
}

/**
 * The button is the node that holds the note, so both move together when offer places them.
 */
const tooDear = holding(
  button('_buy', 'grey', '1500', { size: 'small', icon: 'coin' }),
  at(0, -50, text('_lack', '还差 214', 'warning')),
);

/**
 * Six cards of 150 with gaps of 2 need 910, more than the list's 678, so the last ones lie below
 * the fold.
 */
const offers = [
  offer(
    'carriage/1_cannon/2/barrel_cannon/2/body',
    'basic',
    '弹珠炮台',
    '自动射击最近的噬眠者',
    [chip('swords', '24'), chip('target', '4格')],
    priceButton('_buy', 'coin', 128),
  ),
  offer(
    'workbench',
    'basic',
    '维修台',
    '持续修补受损的房门',
    [chip('plaster', '2%/秒')],
    priceButton('_buy', 'energy', 16),
  ),
  offer('freezer', 'tech', '冰柜', '门前的噬眠者变得迟缓', [chip('snowflake', '-20%'), chip('target', '2格')], tooDear),
  offer(
    'slingshot',
    'locked',
    '弹射弩',
    '看视频免费建造一次',
    [chip('swords', '80'), chip('target', '6格')],
    videoButton('_buy', '解锁', { size: 'small' }),
  ),
  offer(
    'trap',
    'workshop',
    '捕梦夹',
    '夹住闯进来的噬眠者',
    [chip('stopwatch', '3秒')],
    priceButton('_buy', 'coin', 256),
  ),
  offer('vending/1', 'earning', '游戏机', '睡着也能赚电', [chip('energy', '1/秒')], priceButton('_buy', 'coin', 200)),
];

const groups = tabs(620, [
  { name: 'tabBasic', caption: '基础', icon: 'shield' },
  { name: 'tabEarning', caption: '赚钱', icon: 'gem' },
  { name: 'tabTech', caption: '高科技', icon: 'gear' },
  { name: 'tabDark', caption: '黑科技', icon: 'crystal-ball' },
  { name: 'tabWorkshop', caption: '工坊', icon: 'tools' },
]);

/** The dialog in which a building is chosen, made from the kit alone. */
export default screen('LookBuild', [
  backdrop(),
  pin(
    { top: 16, left: 12 },
    column([counter('labCoin', 'coin', '1286'), counter('labEnergy', 'energy', '48')], { gap: -4 }),
  ),
  at(0, -27, panel('建造', 660, 910, [at(0, 306, groups), at(0, -91, list('content', 640, 678, offers, { gap: 2 }))])),
]);
