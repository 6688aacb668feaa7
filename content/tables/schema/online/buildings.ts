/*
 * Builds the column checks for the building tables of the online rooms and for the computer
 * roommates who use those buildings. Each room table starts from the shared building columns and
 * adds its own rules for guns, scatter towers and lookouts. Whether a group is of use depends on
 * the room that ROOMS gives its table. The roommate columns run such checks across the online
 * tables, so one roommate row has to suit them together.
 */
import { BUILD, buildingName } from '../../../../src/foundation/define/game/buildings';
import { scale1024 } from '../../../../src/foundation/define/logic/scale1024';
import { LOOKOUT_RANGE } from '../../../../src/lockstep/actors/building/Building';
import { DUTIES } from '../../../../src/lockstep/actors/building/duties';
import { ROOM_TYPE } from '../../../../src/net/protocol/MsgDefine';
import type { Cells, Column } from '../../Column';
import { also, list, optional, pair, rule, whole } from '../../columns';
import { bedOrDoor, buildings, type IsOfUse, isOf, offeredGroup, roommates } from '../buildings';
import { atLeastRows } from '../common';
import { units } from './units';

const { CANNON, LOOKOUT, TOWER_SCATTER } = BUILD;

/** The room of each table. */
const ROOMS = {
  building_single_online: ROOM_TYPE.NORAMLE,
  building_single_online_boss: ROOM_TYPE.BOSS,
  building_online: ROOM_TYPE.DOUBLE,
  building_1V1battle: ROOM_TYPE.SOLE,
};
export type OnlineTable = keyof typeof ROOMS;

/**
 * A group without an entry in DUTIES gives undefined, which the filter in offeredWhereOfUse drops
 * just like false.
 */
export const helpsOnline =
  (table: OnlineTable): IsOfUse =>
  (group) =>
    DUTIES[buildingName(group)]?.rooms.includes(ROOMS[table]);

/** Whether a telescope in the room lets a gun of this range shoot further. */
const gainsByLookout = (range: number): boolean => scale1024(range, LOOKOUT_RANGE) > range;

/** No gun fires faster, whatever helps it. */
const SHORTEST_RELOAD = 300;

const isGun = (row: Cells): boolean => isOf(row, CANNON, TOWER_SCATTER);

function onlineBuildings(table: OnlineTable) {
  const usual = buildings(table, helpsOnline(table));
  // The spread comes first so that the columns below replace the shared ones. The two limits on
  // attack_speed combine: at least 300 and a multiple of 64, so 300 itself fails and 320 is the
  // shortest reload that passes.
  return {
    ...usual,
    bullet_res: rule(usual.bullet_res, (row) => Boolean(row.bullet_res) || !isGun(row), 'empty, but this is a gun'),
    /** Between two shots. */
    attack_speed: rule(
      optional(units(SHORTEST_RELOAD)),
      (row) => Boolean(row.attack_speed) || !isGun(row),
      'empty, but this is a gun',
    ),
    att_pram: rule(
      optional(pair(whole(), whole(1))),
      (row) => Boolean(row.att_pram) === isOf(row, TOWER_SCATTER),
      'wrong: exactly the scatter towers have a number of targets',
    ),
    built_type: also(usual.built_type, (text, { rows, index }) => {
      const row = rows[index] as Cells;
      if (!text) return undefined;
      // One gun that gains nothing is enough to refuse the lookout. The whole table is searched,
      // including guns whose own built_type is empty.
      const isIdle = isOf(row, LOOKOUT) && rows.some((gun) => isGun(gun) && !gainsByLookout(Number(gun.range)));
      return isIdle ? 'on sale, but not every gun shoots far enough to gain by it' : undefined;
    }),
  };
}

export const onlineBuildingTables = {
  building_single_online: onlineBuildings('building_single_online'),
  building_single_online_boss: onlineBuildings('building_single_online_boss'),
  building_online: onlineBuildings('building_online'),
  building_1V1battle: onlineBuildings('building_1V1battle'),
};

const ONLINE = Object.keys(ROOMS) as OnlineTable[];
/** The computer's sleepers wear the skins 1 to 6, and their rows are counted from 0. */
const ROOMMATE_ROWS = 7;

/** Where a group does nothing, roommates go without it. */
const offeredWhereOfUse: Column = also(offeredGroup('building'), (text, place) =>
  ONLINE.filter((table) => helpsOnline(table)(Number(text)))
    .map((table) => offeredGroup(table).fault(text, place))
    .find(Boolean),
);

/**
 * Unlike the check above, this skips no table: the value must pass bedOrDoor in all four. Only the
 * first fault found is reported.
 */
const bedOrDoorEverywhere: Column = also(bedOrDoor('building'), (text, place) =>
  ONLINE.map((table) => bedOrDoor(table).fault(text, place)).find(Boolean),
);

const offline = roommates('building');

export const roommateTables = {
  /** The dormitory's roommates also fill the empty beds of every online room. */
  npc_ai: {
    ...offline,
    bulit_or_levelup: atLeastRows(ROOMMATE_ROWS, offline.bulit_or_levelup),
    bulit_limit: list(pair(offeredWhereOfUse, whole(1))),
    order: optional(list(pair(whole(), bedOrDoorEverywhere))),
  },
};
