import type { AssetRef } from '../../../src/engine/assets/fetchAsset';
import { RED_SKIN, SKIN_TYPE } from '../../../src/foundation/define/Const';
import {
  DREAM_GHOST_FIND,
  EGG_CELL_FIND,
  ItemId,
  KUILUOXIAOZI_SKIN,
  KUILUOXIAOZI_SKIN_INDEX,
  MAP_SKIN_COUNT,
  RED_GHOST_FIND,
  RED_HAT_FIND,
  ROLE_SKIN_SEX,
  SHOP_FIND,
  SKIN_UNLOCK_SKILL_LEVEL,
  SkillGroup,
  SkinUnlockType,
  SNOW_FIND,
  TILE_COUNT,
  UNLOCK_FIND_CLICK_INFO,
  VENDING_FIND,
} from '../../../src/foundation/define/GameDefine';
import type { Cells, Column, Schema } from '../Column';
import { also, called, counted, flag, id, list, oneOf, optional, pair, ref, rule, text, whole } from '../columns';
import { ITEM_KINDS, piecesHaveAWay, vehicleHasAWay } from './ways';

const { ROLE, GHOST, MAP } = SKIN_TYPE;
const { VIP, PIECE } = SkinUnlockType;
const SHOP_SLOTS = 20;

/** The hidden skins stand last. The game knows most of them by their order too, and gives them a skill for it. */
const FINDS = new Map<number, readonly [type: SKIN_TYPE, order: number]>([
  [SHOP_FIND, [ROLE, 14]],
  [EGG_CELL_FIND, [ROLE, 15]],
  [SNOW_FIND, [ROLE, 16]],
  [KUILUOXIAOZI_SKIN, [ROLE, KUILUOXIAOZI_SKIN_INDEX + 1]],
  [RED_HAT_FIND, [ROLE, 18]],
  [VENDING_FIND, [GHOST, 14]],
  [RED_GHOST_FIND, [GHOST, RED_SKIN]],
  [DREAM_GHOST_FIND, [GHOST, 16]],
]);

const isA = (type: SKIN_TYPE, row: Cells): boolean => Number(row.type) === type;
const isHadBy = (way: SkinUnlockType, row: Cells): boolean => row.unlock_special?.startsWith(`${way}_`) ?? false;
const levelsOf = (cell = ''): string[] => (cell ? cell.split(';') : []);

/** The order within a type. Maps have no find to stand last, so theirs are counted here. */
const order: Column = {
  type: 'number',
  fault: (cell, place) => {
    const fault = counted('type').fault(cell, place) ?? whole(1, SHOP_SLOTS).fault(cell, place);
    const maps = place.rows.filter((row) => isA(MAP, row)).length;
    const isWrongCount = place.index === place.rows.length - 1 && maps !== MAP_SKIN_COUNT;
    return (
      fault ?? (isWrongCount ? `the game has ${MAP_SKIN_COUNT} sets of tiles, but there are ${maps} maps` : undefined)
    );
  },
};

function standsInItsPlace(row: Cells): boolean {
  const place = FINDS.get(Number(row.id));
  return !place || (isA(place[0], row) && Number(row.order) === place[1]);
}

/** Skins made of pieces have an entry for each level, the others none. */
const byLevel = (column: string, entries: Column): Column =>
  rule(
    optional(list(entries)),
    (row) => levelsOf(row[column]).length === (isHadBy(PIECE, row) ? SKIN_UNLOCK_SKILL_LEVEL : 0),
    `not ${SKIN_UNLOCK_SKILL_LEVEL} entries for a skin made of pieces, and none for another`,
  );

const portrait = (name: string): AssetRef => ({ asset: 'frame', bundle: 'dialog', path: `role/${name}` });

/** What the game shows of a look: a portrait, a head and a skeleton. A ghost's skeleton has no "_" in its name. */
const lookCalled = (name: string): AssetRef[] => [
  portrait(name),
  { asset: 'frame', bundle: 'game', path: `head/${name}` },
  { asset: 'skeleton', bundle: 'spine', path: name.replace('boss_', 'boss') },
];

const mapIcon = (name: string): AssetRef => ({ asset: 'frame', bundle: 'dialog', path: `skinMapIcon/${name}` });

const tileSet = (order: string): AssetRef[] =>
  Array.from({ length: TILE_COUNT }, (_, i) => ({
    asset: 'frame',
    bundle: 'game',
    path: `map/${order}/${order}_${i + 1}`,
  }));

/** The game asks for a skin's pictures by several of its columns, and not by the same for each type. */
function drawn(column: Column, needs: Partial<Record<SKIN_TYPE, (cell: string) => AssetRef[]>>): Column {
  return also(column, (cell, { rows, index, has }) => {
    const assets = (cell && needs[Number(rows[index]?.type) as SKIN_TYPE]?.(cell)) || [];
    const missing = assets.find((asset) => !has(asset));
    return missing && `there is no ${missing.asset} "${missing.path}" in bundle "${missing.bundle}"`;
  });
}

const costsOwnPieces = (row: Cells): boolean =>
  levelsOf(row.skin_consume).every((price) => price.split('_')[0] === row.unlock_special?.split('_')[1]);

/** An accepted offer gives the skin away, or counts towards a VIP skin, which has no other way. */
function isOfferedRightly(row: Cells): boolean {
  if (row.vip === '1') return row.push === '1' && !isA(MAP, row);
  return row.push === '0' || !(row.unlock_special || row.unlock === '1' || isA(MAP, row));
}

function hasItsGender(row: Cells): boolean {
  if (!isA(ROLE, row)) return !row.gender;
  const builtIn = ROLE_SKIN_SEX[Number(row.order)]?.sex;
  return builtIn ? Number(row.gender) === builtIn : Boolean(row.gender);
}

/** One of a drop's four slots. Without a weight it is left empty. */
function slot(n: number): Schema[string] {
  const filled = (name: string, column: Column): Column =>
    rule(
      optional(column),
      (row) => Boolean(row[name + n]) === Boolean(row[`weight${n}`]),
      'not filled as the weight is',
    );
  const holdsLeast = (row: Cells): boolean => Number(row[`min_num${n}`]) <= Number(row[`max_num${n}`]);
  return {
    [`weight${n}`]: n === 1 ? whole(1) : optional(whole(1)),
    [`item_id${n}`]: filled('item_id', ref('item')),
    [`min_num${n}`]: filled('min_num', whole(1)),
    [`max_num${n}`]: filled('max_num', rule(whole(1), holdsLeast, 'less than the least')),
  };
}

/** What players collect. */
export const collection = {
  /** The looks of sleepers, ghosts and maps. Ids and orders are stored on the players' devices: they may never change. */
  skin: {
    id: rule(
      drawn(id(...FINDS.keys(), ...new Set(UNLOCK_FIND_CLICK_INFO[SHOP_FIND])), { [ROLE]: (id) => [portrait(id)] }),
      standsInItsPlace,
      'a hidden skin that the game looks for under another type or order',
    ),
    type: oneOf(SKIN_TYPE),
    order: drawn(order, { [ROLE]: lookCalled, [GHOST]: (order) => lookCalled(`boss_${order}`), [MAP]: tileSet }),
    /** The shop shows the highest first. */
    soft: called('sort', whole()),
    name: text(5),
    /** What its pictures and its skeleton are called. */
    res: rule(
      drawn(optional(text()), { [ROLE]: lookCalled, [GHOST]: lookCalled, [MAP]: (res) => [mapIcon(res)] }),
      (row) => !row.res === isHadBy(PIECE, row),
      'wrong: only skins made of pieces have none',
    ),
    /** What they are called at each level of a skin made of pieces. */
    stage_res: byLevel('stage_res', drawn(text(), { [ROLE]: lookCalled })),
    /** The piece and how many of it each level costs. */
    skin_consume: rule(byLevel('skin_consume', pair(whole(1))), costsOwnPieces, "not paid in this skin's pieces"),
    /** Whether it must be found first. */
    unlock: rule(flag, (row) => (row.unlock === '1') === FINDS.has(Number(row.id)), 'not what the game lets be found'),
    /** "1_tickets", "2_trials" or "3_piece". Without it the skin costs one video. */
    unlock_special: rule(
      optional(also(pair(oneOf(SkinUnlockType), whole(1)), piecesHaveAWay)),
      (row) => !isHadBy(PIECE, row) || isA(ROLE, row),
      'for sleepers only',
    ),
    vip: rule(flag, (row) => (row.vip === '1') === isHadBy(VIP, row), 'wrong: exactly the skins with trials are VIP'),
    /** Whether it is offered before a game. */
    push: rule(flag, isOfferedRightly, 'wrong: VIP skins are offered, and else only sleepers and ghosts for one video'),
    /** The voice of a sleeper. */
    gender: rule(
      optional(oneOf({ BOY: 1, GIRL: 2 })),
      hasItsGender,
      'not the gender that the game takes this skin for',
    ),
    /** What it brings into the game at its top level. */
    skill: rule(
      optional(oneOf({ VINE_VORTEX: SkillGroup.VINE_VORTEX, BEAR_SPIRIT: SkillGroup.BEAR_SPIRIT })),
      (row) => !row.skill || isHadBy(PIECE, row),
      'out of reach: only skins made of pieces have levels',
    ),
    /** Who it is, in one line. The drawing tells the same by its outline. */
    story: text(40),
  },

  item: {
    /** The two vehicles of computer players are built in too. */
    id: also(id(ItemId.COIN, ItemId.PET_COIN, 201, 202), vehicleHasAWay),
    type: oneOf(ITEM_KINDS),
    name: text(),
    /** Its pictures: "itemIcon/<res>", and for a vehicle "car/<res>". */
    res: text(),
  },

  /** What a gift holds: one of its slots, drawn by weight, with a count from the least to the most. */
  drop: {
    id: id(),
    /** How often in 10000 anything comes. */
    probability: whole(0, 10_000),
    ...slot(1),
    ...slot(2),
    ...slot(3),
    ...slot(4),
  },
} satisfies Schema;
