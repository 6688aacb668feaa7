import { BuildingType } from '../../../src/foundation/define/const/kinds';
import { BUILD, buildingName, PRODCUT, TURRETS } from '../../../src/foundation/define/game/buildings';
import { DEFAULT_BED_ID, DEFAULT_DOOR_ID, ELECTRIC_NET_ID, SNOW } from '../../../src/foundation/define/game/fixedIds';
import { RULES } from '../../../src/foundation/define/game/ruleNumbers';
import { DUTIES } from '../../../src/offline/actors/buildings/duties';
import type { Cells, Column, Fault } from '../Column';
import {
  also,
  counted,
  id,
  list,
  number,
  oneOf,
  optional,
  pair,
  ref,
  rule,
  text,
  unless,
  whole,
  withAsset,
} from '../columns';
import { clip, demanding, GROUPS, group, numbersOf, per10000, price } from './common';

/** What maps, crates and roommates may name in any mode: a cannon, a vending machine, a repairer, a money box, an ice box. */
const EVERYWHERE = [301, 401, 501, 601, 1001];

/** The build dialog and the mystery shop show so many rows of a tab. */
const ROWS_OF_A_TAB = 5;
/** What the two buildings that speed cannons up take off the reload together. */
const MOST_RELOAD_SAVED_MS = 1000 * (RULES.atkSpeedSeconds + RULES.solenoidSeconds);

const { Basic, Produces, HighTech, BlackTech, Mystery } = BuildingType;
const SHOP_TABS = { HighTech, BlackTech, Mystery };
const TITLED_TABS = { Basic, Produces, ...SHOP_TABS };

const picture = withAsset(text(), { asset: 'frame', bundle: 'game', path: 'buildingIcon/{0}' });

export const isOf = (row: Cells, ...groups: BUILD[]): boolean => groups.includes(Number(row.group_id));
const amountIn = (price = '', kind = ''): number =>
  Number(
    price
      .split(';')
      .find((part) => part.startsWith(`${kind}_`))
      ?.split('_')[1] ?? 0,
  );

/** A tab on which a group's first level stands. */
const tab = (tabs: Readonly<Record<string, number | string>>): Column =>
  optional(
    also(
      rule(oneOf(tabs), ({ level }) => level === '1', 'only for the first level'),
      unless(
        (text, { rows, index, column }) =>
          rows.slice(0, index).filter((row) => row[column] === text).length < ROWS_OF_A_TAB,
        `full: a tab shows ${ROWS_OF_A_TAB} rows`,
      ),
    ),
  );

const isTopOfGroup: Fault = (text, { rows, index }) => {
  const top = rows.filter((row) => row.group_id === rows[index]?.group_id).length;
  return text === `${top}` ? undefined : `"${text}" is not ${top}, the group's last level`;
};

const refundsNoMore = unless((sold, { rows, index }) => {
  const levels = rows.slice(0, index + 1).filter((row) => row.group_id === rows[index]?.group_id);
  const paid = (kind?: string): number => levels.reduce((sum, row) => sum + amountIn(row.levelup_cost, kind), 0);
  return sold.split(';').every((part) => Number(part.split('_')[1]) <= paid(part.split('_')[0]));
}, 'more than the building has cost');

/** Vouchers are bought by the rows of "building", and are asked for in every mode that offers their building. */
const isAsInTheShop: Fault = (text, { rows, index, table }) => {
  const { id, built_type } = rows[index] as Cells;
  const shop = table('building');
  if (!built_type) return text ? 'a voucher for what the build dialog never offers' : undefined;
  const tab = shop?.find((row) => row.id === id)?.shop_type ?? '';
  return !shop || text === tab ? undefined : `"${text}" is not the tab on which table "building" sells its voucher`;
};

/** What a level can do for its owner. */
const EFFECTS = 'hp resume_hp product product_time attack attack_speed range att_pram king_pram'.split(' ');

const addsSomething = (row: Cells, before?: Cells): boolean =>
  row.group_id !== before?.group_id || EFFECTS.some((effect) => (row[effect] ?? '') !== (before?.[effect] ?? ''));

/** Whether a building does anything in a game. Of a new one that isn't decided until the compiler has asked for it. */
export type IsOfUse = (group: BUILD) => boolean;

export const helpsOffline =
  (user: 'sleepers' | 'kings'): IsOfUse =>
  (group) =>
    ['all', user].includes(DUTIES[buildingName(group)]?.helps);

/** One row for each level of each group. None that is of use may be missing, and none that isn't may be on sale. */
export const buildings = (table: string, isOfUse: IsOfUse) => ({
  id: rule(
    id(DEFAULT_DOOR_ID, DEFAULT_BED_ID, ELECTRIC_NET_ID, SNOW, ...EVERYWHERE),
    (row) => Number(row.id) === Number(row.group_id) * 100 + Number(row.level),
    'not the group × 100 + the level',
  ),
  group_id: demanding(group, ...numbersOf(GROUPS).filter(isOfUse)),
  level: rule(counted('group_id'), addsSomething, 'a level that does no more than the one before'),
  max_level: also(whole(1), isTopOfGroup),
  name: text(8),
  des: text(48),
  /** One to three pictures that lie over each other. The second turns towards the target. */
  res: rule(list(picture, '_'), ({ res = '' }) => res.split('_').length <= 3, 'more than three pictures'),
  bullet_res: rule(
    optional(picture),
    (row) => Boolean(row.bullet_res) || !isOf(row, BUILD.CANNON, BUILD.TRAP, BUILD.CATAPULT),
    'empty, but this building shoots',
  ),
  /** Its clips at rest and when it shoots. */
  anim: optional(clip),
  attack_anim: optional(clip),
  hp: whole(1),
  /** What a door regains each second. That of the first level doesn't count. */
  resume_hp: optional(whole()),
  /** What it yields, and every how many seconds. */
  product: optional(pair(oneOf(PRODCUT), whole(1))),
  product_time: rule(
    optional(whole()),
    ({ product = '', product_time }) => Number(product_time) > 0 || !/^[12]_/.test(product),
    'no time in which to make coins or energy',
  ),
  attack: rule(
    optional(whole()),
    (row) => !row.attack || isOf(row, ...TURRETS),
    'of no use: this building is not among the TURRETS',
  ),
  /** Milliseconds between two shots. */
  attack_speed: rule(
    optional(whole()),
    (row) => !isOf(row, BUILD.CANNON) || Number(row.attack_speed) > MOST_RELOAD_SAVED_MS,
    `too little: other buildings take up to ${MOST_RELOAD_SAVED_MS} off it`,
  ),
  /** In cells. */
  range: optional(whole()),
  /** Of the online scatter tower: the second number is how many ghosts a shot hits. */
  att_pram: optional(pair(whole())),
  /** The price of reaching this row, and the building that one must have before. */
  levelup_cost: rule(
    optional(price),
    (row) => Boolean(row.levelup_cost) || (row.level === '1' && !row.built_type),
    'empty, but this row is for sale',
  ),
  levelup_need_id: optional(ref(table)),
  /** What a sale brings. Without it the building can't be sold. */
  sold: optional(
    also(
      rule(price, (row) => !isOf(row, BUILD.DOOR, BUILD.BED), 'a refund for a door or a bed'),
      refundsNoMore,
    ),
  ),
  /** For ghost kings: the level of their ghosts, how many they may have, or the chance of rage or of a super ghost. */
  king_pram: also(optional(per10000), (text, place) =>
    isOf(place.rows[place.index] as Cells, BUILD.GHOST_MAKE) ? ref('boss_att_king').fault(text, place) : undefined,
  ),
  /** Its tab in the build dialog, and how many of the group a player may have, if there is a limit. */
  built_type: rule(
    tab(TITLED_TABS),
    (row) => !row.built_type || isOfUse(Number(row.group_id)),
    'on sale, but it does nothing in this game',
  ),
  built_limit: optional(whole()),
  /** If it takes a voucher: its tab in the mystery shop, the price ("1_" coins, or "2_1" a video), and the first stock. */
  shop_type: also(tab(SHOP_TABS), isAsInTheShop),
  shop_price: rule(
    optional(pair(whole(1, 2), whole(1))),
    (row) => Boolean(row.shop_price) === Boolean(row.shop_type),
    'wrong: exactly the buildings of the shop have a price there',
  ),
  initial_num: rule(
    optional(whole(1)),
    (row) => Boolean(row.initial_num) === Boolean(row.shop_type),
    'wrong: exactly the buildings of the shop need one, or their count is hidden',
  ),
});

/** A group that is on offer in that table. */
export const offeredGroup = (table: string): Column =>
  also(
    group,
    unless(
      (text, place) => place.table(table)?.some((row) => row.group_id === text && row.built_type) ?? true,
      `no group that table "${table}" offers`,
    ),
  );

/** Roommates do nothing else until an order is carried out, so it must be about what they have from the start. */
export const bedOrDoor = (table: string): Column =>
  also(
    ref(table),
    unless((text) => [BUILD.DOOR, BUILD.BED].includes(Math.floor(+text / 100)), 'neither a bed nor a door'),
  );

/** How computer roommates play with the buildings of that table: a row for each sleeper's skin, in their order. */
export const roommates = (table: string) => ({
  /** The chance that a step builds something, and that it upgrades instead. */
  bulit_or_levelup: pair(per10000),
  initial_gold: number(0, 9_999_999),
  initial_lightning: number(0, 9_999_999),
  /** The groups that they build, each with the most that they want of it. */
  bulit_limit: list(pair(offeredGroup(table), whole(1))),
  /** Their first upgrades: the step's number and the row to reach. */
  order: optional(list(pair(whole(), bedOrDoor(table)))),
  /** The groups that they upgrade, the dearest to them first. */
  levelup_priority: list(group, '_'),
});

export const buildingTables = {
  building: buildings('building', helpsOffline('sleepers')),
  building_single: buildings('building_single', helpsOffline('sleepers')),
  building_single_boss: buildings('building_single_boss', helpsOffline('sleepers')),
  building_king: buildings('building_king', helpsOffline('kings')),
  dream_1_building: buildings('dream_1_building', helpsOffline('sleepers')),
  dream_2_building: buildings('dream_2_building', helpsOffline('sleepers')),

  npc_ai_add: roommates('building'),
  npc_ai_hunter: roommates('building'),
  npc_ai_add_king: roommates('building_king'),
};
