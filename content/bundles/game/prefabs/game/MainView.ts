import type { NodeData } from '../../../../../src/engine/assets/PrefabData';
import {
  at,
  cascading,
  countDot,
  counter,
  dot,
  group,
  hidden,
  holding,
  level,
  mainButton,
  onCorner,
  onRim,
  pin,
  roundButton,
  screen,
  tag,
} from '../../../../kit';
import { bedroom, ROOM_SHARE } from '../../menu/bedroom';
import { lockable, modeTile, pulsingTag, TILE } from '../../menu/buttons';

const tickets = counter('labFreeAd', 'ticket', '2', { plus: 'btnAddFreeAd', width: 162 });

const purse = [
  pin({ top: 17, left: 12 }, counter('labCoin', 'coin', '3680', { name: 'coin', width: 174 })),
  pin({ top: 17, left: 190 }, counter('labPower', 'key', '3/5', { plus: 'btnAddPower', width: 170 })),
  pin({ top: 17, left: 364 }, holding(tickets, at(70, 20, dot('reddotFreeAd')))),
];

/** The step between two round buttons. On OPPO the code lifts some by just as much, so those stand topmost. */
const STEP = 104;

/** Round buttons at one side of the room, from the lowest up. */
const side = (edge: 'left' | 'right', buttons: readonly NodeData[]): NodeData => {
  const stacked = buttons.map((button, i) => at(0, i * STEP, button));
  return pin({ [edge]: 13 }, at(0, 372, group('#side', stacked, 94)));
};

const news = (name: string): NodeData => ({ ...tag('新', 'red', { name }), scaleX: 0.8, scaleY: 0.8 });

const own = side('left', [
  onRim(roundButton('btnBuildAction', 'green', 'teddy', '收藏'), dot('_imgDot')),
  onRim(
    onRim(roundButton('btnSkinName', 'purple', 'rosette', '称号'), dot('imgSkinNameReddotFreeAd')),
    hidden(news('newSkinName')),
  ),
  onRim(roundButton('btnSkin', 'blue', 'shirt', '皮肤'), news('newSkin')),
  hidden(roundButton('btnDesktop', 'blue', 'phone', '添加桌面')),
]);

const earn = side('right', [
  onRim(roundButton('btnBattlePass', 'orange', 'gift', '通行证'), dot('imgBattlePassDot')),
  roundButton('btnGrade', 'red', 'trophy', '段位'),
  roundButton('btnShop', 'green', 'stall', '商店'),
  hidden(roundButton('btnFollow', 'red', 'hearts', '关注')),
]);

/** Beside the main button stand the two other games that a new player can begin. */
const SMALL = { width: 140, height: 130 };
const alone = [
  at(-277, 0, modeTile('btnDream', 'indigo', 'dream', '梦境', SMALL)),
  at(0, 0, mainButton('btnSingle', '开始游戏', { width: 396 })),
  at(
    277,
    0,
    onCorner(modeTile('btnLimit', 'indigo', 'coins', '无限金币', SMALL), {
      ...countDot(3, { name: '#left', labelName: 'labLimitNum' }),
      active: true,
    }),
  ),
];

const tile: typeof modeTile = (...look) => lockable(modeTile(...look));

const modes = [
  onCorner(tile('btnDouble', 'pink', 'double', '双人模式'), group('hot', [tag('热门', 'red')], 72, 40)),
  tile('btnHunter', 'teal', 'hunter', '噬眠者模式'),
  tile('btnEgg', 'purple', 'egg', '欧气模式'),
  tile('btnNet', 'blue', 'online', '联机模式'),
  tile('btnJoin', 'green', 'join', '入伙模式'),
  tile('btnInsider', 'red', 'insider', '内诡模式'),
  tile('btnDance', 'plum', 'dance', '舞会模式'),
  onCorner(tile('btnGhostKing', 'teal', 'king', '诡王模式'), pulsingTag('new', '新')),
].map((each, i) => at(((i % 4) - 1.5) * (TILE.width + 5), i < 4 ? 226 : 74, each));

const ways = group('mode', [at(0, 372, group('#alone', alone)), cascading(group('#others', modes))]);

/** This menu never shows them. */
const unused = [
  roundButton('btnShare', 'blue', 'party', '分享'),
  roundButton('btnGameBox', 'blue', 'house', '更多游戏'),
  roundButton('btnDouyinVote', 'red', 'hearts', '投票'),
  roundButton('btnNotice', 'purple', 'speech', '公告'),
  roundButton('btnStartGame', 'purple', 'swords', '更多模式'),
  roundButton('btnPrivacy', 'purple', 'shield', '隐私协议'),
  roundButton('boxPrivacyVivo', 'purple', 'shield', '隐私协议'),
].map(hidden);

export default screen('MainView', [
  ...bedroom(),
  ...purse,
  pin({ top: 92, right: 20 }, { ...roundButton('btnSetting', 'purple', 'gear'), scaleX: 0.8, scaleY: 0.8 }),
  level('#sides', ROOM_SHARE, [own, earn]),
  pin({ bottom: 12 }, group('#ways', [ways])),
  ...unused,
]);
