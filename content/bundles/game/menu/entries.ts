import type { NodeData } from '../../../../src/engine/assets/PrefabData';
import {
  at,
  cascading,
  countDot,
  counter,
  dot,
  group,
  hidden,
  holding,
  onCorner,
  onRim,
  pin,
  roundButton,
  tag,
} from '../../../kit';
import { modeTile, TILE } from './buttons';

/** What stands in both main menus. */

const tickets = counter('labFreeAd', 'ticket', '2', { plus: 'btnAddFreeAd', width: 162 });

export const topBar = [
  pin({ top: 17, left: 12 }, counter('labCoin', 'coin', '3680', { name: 'coin', width: 174 })),
  pin({ top: 17, left: 190 }, counter('labPower', 'key', '3/5', { plus: 'btnAddPower', width: 170 })),
  pin({ top: 17, left: 364 }, holding(tickets, at(70, 20, dot('reddotFreeAd')))),
  pin({ top: 82, right: 20 }, { ...roundButton('btnSetting', 'purple', 'gear'), scaleX: 0.8, scaleY: 0.8 }),
];

/** The step between two round buttons. On OPPO the code lifts some by just as much, so those stand topmost. */
const STEP = 104;

/** Round buttons at one side of the room, from the lowest up. */
export const side = (edge: 'left' | 'right', buttons: readonly NodeData[]): NodeData => {
  const stacked = buttons.map((button, i) => at(0, i * STEP, button));
  return pin({ [edge]: 13 }, at(0, 372, group('#side', stacked, 94)));
};

export const news = (name: string): NodeData => ({ ...tag('新', 'red', { name }), scaleX: 0.8, scaleY: 0.8 });

export const skins = onRim(roundButton('btnSkin', 'blue', 'shirt', '皮肤'), news('newSkin'));
export const shop = roundButton('btnShop', 'green', 'stall', '商店');

/** The code shows these on some channels. */
export const extras = {
  desktop: hidden(roundButton('btnDesktop', 'blue', 'phone', '添加桌面')),
  follow: hidden(roundButton('btnFollow', 'red', 'hearts', '关注')),
  share: hidden(roundButton('btnShare', 'blue', 'party', '分享')),
  gameBox: hidden(roundButton('btnGameBox', 'blue', 'house', '更多游戏')),
  privacy: hidden(roundButton('btnPrivacy', 'purple', 'shield', '隐私协议')),
  privacyOnVivo: hidden(roundButton('boxPrivacyVivo', 'purple', 'shield', '隐私协议')),
};

export const moreModes = hidden(roundButton('btnStartGame', 'purple', 'swords', '更多模式'));

/** The size of the tiles beside the main button. */
export const SMALL = { width: 140, height: 130 };

export const endlessCoins = onCorner(modeTile('btnLimit', 'indigo', 'coins', '无限金币', SMALL), {
  ...countDot(3, { name: '#left', labelName: 'labLimitNum' }),
  active: true,
});

export const hot = group('hot', [tag('热门', 'red')], 72, 40);

export const TILES = {
  double: ['btnDouble', 'pink', 'double', '双人模式'],
  hunter: ['btnHunter', 'teal', 'hunter', '噬眠者模式'],
  online: ['btnNet', 'blue', 'online', '联机模式'],
  join: ['btnJoin', 'green', 'join', '入伙模式'],
  insider: ['btnInsider', 'red', 'insider', '内诡模式'],
  dance: ['btnDance', 'plum', 'dance', '舞会模式'],
  king: ['btnGhostKing', 'teal', 'king', '诡王模式'],
} as const;

/** The lower part of a menu: the row with the main button, and two rows of tiles below it. */
export function ways(alone: readonly NodeData[], modes: readonly NodeData[]): NodeData {
  const rows = [at(0, 372, group('#alone', alone)), cascading(group('#others', modes))];
  return pin({ bottom: 12 }, group('#ways', [group('mode', rows)]));
}

const WIDTH_OF_ROW = 700;

/** Tiles of one width, side by side around the middle. With one too many, all in the row are smaller. */
export function tileRow(row: 'upper' | 'lower', tiles: readonly NodeData[], width = TILE.width): NodeData[] {
  const scale = Math.min(1, WIDTH_OF_ROW / tiles.length / (width + 5));
  const small = scale < 1 ? { scaleX: scale, scaleY: scale } : {};
  return tiles.map((tile, i) => {
    const x = (i - (tiles.length - 1) / 2) * (width + 5) * scale;
    return at(x, row === 'upper' ? 226 : 74, { ...tile, ...small });
  });
}
