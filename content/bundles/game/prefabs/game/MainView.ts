/*
 * Builds the full main menu from the same bedroom, top bar and side columns as the smaller one,
 * with entries of its own. Its mode tiles pass through lockable, and each of the two rows holds
 * four. The entries that this menu does not show are still put into the tree, after everything
 * else.
 */
import { at, dot, hidden, level, mainButton, onCorner, onRim, roundButton, screen, sized, tag } from '../../../../kit';
import { bedroom, ROOM_SHARE } from '../../menu/bedroom';
import { chain, lockable, modeTile, pulsingTag } from '../../menu/buttons';
import {
  endlessCoins,
  extras,
  hot,
  moreModes,
  news,
  SMALL,
  shop,
  side,
  skins,
  TILES,
  tileRow,
  topBar,
  ways,
} from '../../menu/entries';

/**
 * Marks are nested on btnSkinName: the inner onRim adds the dot, the outer one the hidden
 * newSkinName, so each can be switched without the other.
 */
const own = side('left', [
  onRim(roundButton('btnBuildAction', 'green', 'teddy', '收藏'), dot('_imgDot')),
  onRim(
    onRim(roundButton('btnSkinName', 'purple', 'rosette', '称号'), dot('imgSkinNameReddotFreeAd')),
    hidden(news('newSkinName')),
  ),
  skins,
  extras.desktop,
]);

/**
 * The side columns are built separately, and level sets both at the height ROOM_SHARE gives.
 */
const earn = side('right', [
  onRim(roundButton('btnBattlePass', 'orange', 'gift', '通行证'), dot('imgBattlePassDot')),
  roundButton('btnGrade', 'red', 'trophy', '段位'),
  shop,
  extras.follow,
]);

/** Beside the main button stand the two other games that a new player can begin. */
const alone = [
  at(0, -20, { ...sized('_halo', 'home', 'halo', 800), scaleY: 0.28, opacity: 220 }),
  at(-277, 0, modeTile('btnDream', 'indigo', 'dream', '梦境', SMALL)),
  at(0, 0, mainButton('btnSingle', '开始游戏', { width: 396 })),
  at(277, 0, endlessCoins),
];

/**
 * Takes the same arguments as modeTile, whose type it borrows, so a shared entry can be spread
 * straight into it. The hunter tile calls lockable itself, because it needs the second argument
 * that this shortcut leaves out.
 */
const tile: typeof modeTile = (...look) => lockable(modeTile(...look));

/**
 * netClosed starts hidden on the corner of the online tile. The chain comes after both rows, so it
 * lies above the tiles once it is shown.
 */
const modes = [
  ...tileRow('upper', [
    onCorner(tile(...TILES.double), hot),
    lockable(modeTile(...TILES.hunter), true),
    tile('btnEgg', 'purple', 'egg', '欧气模式'),
    onCorner(tile(...TILES.online), hidden(tag('装修中', 'purple', { name: 'netClosed' }))),
  ]),
  ...tileRow('lower', [
    tile(...TILES.join),
    tile(...TILES.insider),
    tile(...TILES.dance),
    onCorner(tile(...TILES.king), pulsingTag('new', '新')),
  ]),
  hidden(at(0, 146, chain)),
];

/** This menu never shows them. */
const unused = [
  extras.share,
  extras.gameBox,
  hidden(roundButton('btnDouyinVote', 'red', 'hearts', '投票')),
  hidden(roundButton('btnNotice', 'purple', 'speech', '公告')),
  moreModes,
  extras.privacy,
  extras.privacyOnVivo,
];

/**
 * The order is the drawing order: the bedroom has to stay first, or it would cover the buttons.
 */
export default screen('MainView', [
  ...bedroom(),
  ...topBar,
  level('#sides', ROOM_SHARE, [own, earn]),
  ways(alone, modes),
  ...unused,
]);
