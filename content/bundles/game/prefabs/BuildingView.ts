import {
  at,
  backdrop,
  button,
  card,
  cascading,
  column,
  group,
  growingPanel,
  hidden,
  holding,
  icon,
  mark,
  popping,
  rewarding,
  screen,
  tabs,
  tag,
  text,
  withParts,
} from '../../../kit';
import { coinCounter, energyCounter } from '../pieces/purse';
import { buildingArt, CARD_WIDTH, description, PANEL_WIDTH, price } from '../pieces/shopCards';

/** No building table has more tabs, or more rows on one. */
const FIVE = [0, 1, 2, 3, 4];

const video = group('imgVideo', [
  at(-50, 0, icon('video', 44)),
  at(26, 13, text('_lack', '资产不足', 'caption', { size: 22 })),
  at(26, -13, text('_get', '快捷获得', 'caption', { size: 22 })),
]);

const buy = holding(
  rewarding(button('btnBuilding', 'orange', '', { size: 'small', width: 180 })),
  at(0, 6, price('Layout', 'label', 31)),
  hidden(at(0, 6, video)),
);

const item = card('item', CARD_WIDTH, 146, [
  at(-236, 2, buildingArt('imgIcon', 114)),
  hidden(at(-198, -30, mark('lock', 'imgLock'))),
  at(-206, -40, tag('x2', 'green', { name: 'imgNumBg', labelName: 'labNum' })),
  at(-160, 36, text('labName', '玩具炮台', 'name', { align: 'left', width: 266 })),
  at(-160, -18, description('labContent', 266)),
  at(203, -1, column([buy, text('labBuildingNum', '可建造:0/2', 'body', { size: 19, width: 170 })], { gap: -4 })),
]);

const menu = tabs(
  CARD_WIDTH,
  FIVE.map((i) => ({ name: `tab${i}`, caption: '基础', icon: 'shield' })),
  0,
  'layoutMenuBg',
);

/** Upper cards lie above lower ones, which the tutorial's finger hangs over. */
const content = column(
  FIVE.map((i) => ({ ...item, z: -i })),
  { name: 'content', gap: 0 },
);

const dialog = withParts(growingPanel('建造', PANEL_WIDTH, [menu, cascading(content)], { name: 'dlgbg' }), {
  type: 'InputBlocker',
});

/** What can be built on a free cell. It hangs from its header, so that the tabs stay under the finger. */
export default screen('BuildingView', [
  backdrop('imgMask'),
  coinCounter,
  energyCounter,
  at(0, 456, popping({ ...dialog, anchorY: 1 })),
]);
