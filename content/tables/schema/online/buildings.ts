import { BUILD } from '../../../../src/foundation/define/game/buildings';
import { scale1024 } from '../../../../src/foundation/define/logic/scale1024';
import { LOOKOUT_RANGE } from '../../../../src/lockstep/actors/building/Building';
import type { Cells, Column } from '../../Column';
import { also, list, optional, pair, rule, whole } from '../../columns';
import { bedOrDoor, buildings, isOf, offeredGroup, roommates } from '../buildings';
import { atLeastRows } from '../common';
import { units } from './units';

const { BARB, CANNON, CATAPULT, GUILLOTINE, TOWER_SCATTER, TOWER_THROUGH, TRAP } = BUILD;
const { LOOKOUT, GHOST_MAKE, GHOST_ARMOIRE, CRUCIBLE, GHOST_CHOCOLATE, SNOW } = BUILD;

/** The online rules give these nothing to do. */
const NEVER = [BARB, CATAPULT, GUILLOTINE, TOWER_THROUGH, GHOST_MAKE, GHOST_ARMOIRE, CRUCIBLE, GHOST_CHOCOLATE, SNOW];

/**
 * What does nothing in each table's room. Scatter towers fire in duels only. No trap catches a player's ghost. A telescope
 * adds nothing to the four cells that cannons reach, except in duels, where they reach further.
 */
export const IDLE_IN = {
  building_single_online: [...NEVER, TOWER_SCATTER, LOOKOUT],
  building_single_online_boss: [...NEVER, TOWER_SCATTER, LOOKOUT],
  building_online: [...NEVER, TOWER_SCATTER, TRAP, LOOKOUT],
  building_1V1battle: NEVER,
};

/** Whether a telescope in the room lets a gun of this range shoot further. */
const gainsByLookout = (range: number): boolean => scale1024(range, LOOKOUT_RANGE) > range;

/** No gun fires faster, whatever helps it. */
const SHORTEST_RELOAD = 300;

const isGun = (row: Cells): boolean => isOf(row, CANNON, TOWER_SCATTER);

function onlineBuildings(table: keyof typeof IDLE_IN) {
  const usual = buildings(table);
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
      if (isOf(row, ...IDLE_IN[table])) return 'on sale, but it does nothing in this room';
      const isIdle = isOf(row, LOOKOUT) && rows.some((gun) => isGun(gun) && !gainsByLookout(Number(gun.range)));
      return isIdle ? 'on sale, but not every gun shoots far enough to gain by it' : undefined;
    }),
  };
}

/** A table for each room type: co-op, boss, ghost player, duel. */
export const onlineBuildingTables = {
  building_single_online: onlineBuildings('building_single_online'),
  building_single_online_boss: onlineBuildings('building_single_online_boss'),
  building_online: onlineBuildings('building_online'),
  building_1V1battle: onlineBuildings('building_1V1battle'),
};

const ONLINE = Object.keys(IDLE_IN) as (keyof typeof IDLE_IN)[];
/** The computer's sleepers wear the skins 1 to 6, and their rows are counted from 0. */
const ROOMMATE_ROWS = 7;

/** Where a group does nothing, roommates go without it. */
const offeredWhereOfUse: Column = also(offeredGroup('building'), (text, place) =>
  ONLINE.filter((table) => !IDLE_IN[table].includes(Number(text)))
    .map((table) => offeredGroup(table).fault(text, place))
    .find(Boolean),
);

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
