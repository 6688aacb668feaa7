/*
 * Builds the main menu that lacks the network-bound entries, mostly from pieces shared with the
 * other menu. The bedroom comes first and so lies behind the rest, then the top bar, the two side
 * columns and the ways to play. The ways get two sets: the row around the main button, and two
 * rows of three tiles for the further modes.
 */
import type { NodeData } from '../../../../../src/engine/assets/PrefabData';
import { at, group, level, mainButton, onCorner, roundButton, screen, tag } from '../../../../kit';
import { bedroom, ROOM_SHARE } from '../../menu/bedroom';
import { modeTile, TILE } from '../../menu/buttons';
import {
  endlessCoins,
  extras,
  hot,
  moreModes,
  SMALL,
  shop,
  side,
  skins,
  TILES,
  tileRow,
  topBar,
  ways,
} from '../../menu/entries';

/** No channel has two of these, so they share a place. */
const either = (...buttons: NodeData[]): NodeData => group('#either', buttons);

/**
 * The first place holds three buttons on top of each other, so at most one of them may be shown at
 * a time.
 */
const own = side('left', [
  either(extras.privacy, extras.privacyOnVivo, extras.share),
  roundButton('btnSkill', 'purple', 'crystal-ball', '技能'),
  skins,
  extras.desktop,
]);

const earn = side('right', [extras.follow, shop, extras.gameBox]);

const alone = [
  at(-277, 0, modeTile(...TILES.online, SMALL)),
  at(0, 0, mainButton('btnSingle', '开始游戏', { width: 396 })),
  at(277, 0, endlessCoins),
];

/** Three tiles fill the row that holds four in the other menu. */
const WIDE = { ...TILE, width: 228 };
/**
 * Looks up a shared entry by its key, so that a misspelt mode fails when the types are checked.
 */
const tile = (name: keyof typeof TILES): NodeData => {
  // The entry is taken apart to put WIDE after its four values, which replaces the tile's usual
  // size.
  const [button, colour, scene, caption] = TILES[name];
  return modeTile(button, colour, scene, caption, WIDE);
};

const fresh = group('new', [tag('新', 'green')], 62, 40);

/**
 * tileRow gets the same width as the tiles have, 228, so that its spacing matches them; three of
 * them take 684.
 */
const modes = [
  ...tileRow('upper', [onCorner(tile('double'), hot), tile('hunter'), tile('join')], WIDE.width),
  ...tileRow('lower', [tile('insider'), tile('dance'), onCorner(tile('king'), fresh)], WIDE.width),
];

export default screen('MainNoNetView', [
  ...bedroom(),
  ...topBar,
  level('#sides', ROOM_SHARE, [own, earn]),
  ways(alone, modes),
  moreModes,
]);
