import { expect, test } from 'vitest';
import { BUILD } from '../../src/foundation/define/GameDefine';
import { GroupType } from '../../src/foundation/define/LogicDefine';
import { cellAt } from '../../src/foundation/grid/Cell';
import { tablesFor } from '../../src/lockstep/tablesFor';
import { ROOM_TYPE } from '../../src/net/protocol/MsgDefine';
import { BEFORE_DOOR, BESIDE_IT, BY_DOOR, LONE_ROOM } from '../support/dorms';
import { atNight, putBuilding, putGhost } from '../support/matchScenes';

/** So that neither the door nor a ghost falls. */
const TOUGH = 1e9;

/**
 * What a night comes to with one building more: two ghosts beat on a weak door under the fire of the best cannon, and run
 * home in the end. What a new building waits for has to happen here, too.
 */
function nightWith(type: ROOM_TYPE, group?: BUILD): string {
  const isDuel = type === ROOM_TYPE.SOLE;
  const tables = { ...tablesFor(type, isDuel ? 2 : 4), monsterConfigsList: [[], []] };
  const game = atNight({ type, users: [{ camp: 1 }], tables }, LONE_ROOM);
  const best = tables.buildings.findLast(({ group_id }) => group_id === BUILD.CANNON)?.level ?? 1;
  putBuilding(game, BUILD.CANNON, BY_DOOR, best);
  if (group) putBuilding(game, group, BESIDE_IT, 1);
  const camp = isDuel ? { camp: GroupType.RED } : {};
  const ghosts = [BEFORE_DOOR, cellAt(12, 2)].map((cell) => putGhost(game, cell, camp));
  game.arrange(({ monsters, doors }) => {
    for (const ghost of monsters) Object.assign(ghost, { hp: TOUGH, maxHP: TOUGH });
    for (const door of doors.standing()) Object.assign(door, { hp: TOUGH / 5, maxHP: TOUGH });
  });
  game.seconds(10);
  const wounds = [game.at('<').hp, ...ghosts.map(({ hp }) => hp)];
  game.arrange(({ monsters }) => {
    for (const ghost of monsters) ghost.hunt.searchHome();
  });
  const { coin, energy } = game.seconds(3).role();
  const reach = game.core.getBuilding(BY_DOOR.x, BY_DOOR.y)?.attackRange;
  return [...wounds, ...ghosts.map(({ x }) => x), coin, energy, reach].join();
}

test.each([
  ['co-op', ROOM_TYPE.NORAMLE],
  ['ghost player', ROOM_TYPE.DOUBLE],
  ['duel', ROOM_TYPE.SOLE],
  ['boss', ROOM_TYPE.BOSS],
])('whatever is on sale in the %s room changes something there', (_, type) => {
  const onSale = tablesFor(type, 2).buildings.filter(({ built_type }) => built_type);
  expect(onSale.length).toBeGreaterThan(8);
  const usual = nightWith(type);
  expect(onSale.filter(({ group_id }) => nightWith(type, group_id) === usual).map(({ name }) => name)).toEqual([]);
});
