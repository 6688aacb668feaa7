import { BUILD } from '../../../../src/foundation/define/game/buildings';
import type { Cells } from '../../Column';
import { also, optional, pair, rule, whole } from '../../columns';
import { buildings, isOf } from '../buildings';
import { units } from './units';

const { BARB, CANNON, CATAPULT, GUILLOTINE, TOWER_SCATTER, TOWER_THROUGH, TRAP } = BUILD;
const { GHOST_MAKE, GHOST_ARMOIRE, CRUCIBLE, GHOST_CHOCOLATE, SNOW } = BUILD;

/** The online rules give these nothing to do. */
const NEVER = [BARB, CATAPULT, GUILLOTINE, TOWER_THROUGH, GHOST_MAKE, GHOST_ARMOIRE, CRUCIBLE, GHOST_CHOCOLATE, SNOW];

/** What does nothing in each table's room. Scatter towers fire in duels only, and no trap catches a player's ghost. */
export const IDLE_IN = {
  building_single_online: [...NEVER, TOWER_SCATTER],
  building_single_online_boss: [...NEVER, TOWER_SCATTER],
  building_online: [...NEVER, TOWER_SCATTER, TRAP],
  building_1V1battle: NEVER,
};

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
    built_type: also(usual.built_type, (text, { rows, index }) =>
      text && isOf(rows[index] as Cells, ...IDLE_IN[table]) ? 'on sale, but it does nothing in this room' : undefined,
    ),
  };
}

/** A table for each room type: co-op, boss, ghost player, duel. */
export const onlineBuildingTables = {
  building_single_online: onlineBuildings('building_single_online'),
  building_single_online_boss: onlineBuildings('building_single_online_boss'),
  building_online: onlineBuildings('building_online'),
  building_1V1battle: onlineBuildings('building_1V1battle'),
};
