/*
 * Arranges a main menu from kit parts. The constants build the groups first, and the screen then
 * pins them to its edges, so they keep their distance from the rim when the screen's shape
 * changes. Buttons and counters that matter to a player carry real names, unlike the nameless
 * samples of other screens.
 */
import {
  at,
  cascading,
  column,
  countDot,
  counter,
  dot,
  mainButton,
  onCorner,
  onRim,
  pin,
  priceTag,
  roundButton,
  row,
  screen,
  tag,
  tileButton,
} from '../../../kit';

/**
 * The same data stands on the skin and the battle pass button, so a change here shows on both.
 */
const news = { ...dot(), active: true };

const purse = row([
  counter('labCoin', 'coin', '3680', { plus: 'btnAddCoin' }),
  counter('labPower', 'key', '3/5', { plus: 'btnAddPower', width: 180 }),
]);

const left = [
  onRim(roundButton('btnSkin', 'blue', 'shirt', '皮肤'), news),
  onRim(roundButton('btnSkinName', 'purple', 'rosette', '称号'), { ...countDot(2), active: true }),
];

const right = [
  onRim(roundButton('btnBattlePass', 'orange', 'ticket', '通行证'), news),
  roundButton('btnSetting', 'purple', 'gear', '设置'),
];

/**
 * Four tiles share the bottom row, so a further mode makes it wider.
 */
const modes = [
  onCorner(tileButton('btnHard', 'red', 'fire', '高难模式'), tag('双倍', 'orange')),
  onCorner(tileButton('btnDouble', 'purple', 'hearts', '双人模式'), tag('热门', 'red')),
  onCorner(tileButton('btnNet', 'blue', 'globe', '联机模式'), tag('新', 'green')),
  onCorner(tileButton('btnDance', 'green', 'mirror-ball', '舞会模式'), tag('限时', 'purple')),
];

/** The buttons and counters of the main menu, made from the kit alone. */
export default screen('LookMenu', [
  pin({ top: 17, left: 14 }, purse),
  pin({ left: 15 }, at(0, 160, column(left, { gap: 26 }))),
  pin({ right: 15 }, at(0, 160, column(right, { gap: 26 }))),
  pin({ bottom: 214 }, onCorner(mainButton('btnStart', '开始游戏'), priceTag('key', '-1'))),
  pin({ bottom: 30 }, cascading(row(modes, { gap: 8 }))),
]);
