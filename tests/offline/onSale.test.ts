import { expect, test } from 'vitest';
import { BUILD, GhostSkill } from '../../src/foundation/define/GameDefine';
import { attackRange } from '../../src/offline/actors/buildings/bonuses';
import { BuildingMgr } from '../../src/tables/BuildingMgr';
import { BEFORE_DOOR, BESIDE_IT, BY_DOOR, LONE_ROOM } from '../support/dorms';
import { play } from '../support/play';

/** So that no ghost falls. */
const TOUGH = 1e6;

/**
 * What a night comes to with one building more: a ghost scratches at a weak door under the fire of a cannon, uses its
 * skills, grows weak and runs home. What a new building waits for has to happen here, too.
 */
function nightWith(group?: BUILD): string {
  const game = play(LONE_ROOM).sleep();
  game.map.ghostStartTime = 0;
  const cannon = game.build(BUILD.CANNON * 100 + 1, BY_DOOR);
  if (group) game.build(group * 100 + 1, BESIDE_IT);
  const ghost = game.spawn({ pos: BEFORE_DOOR });
  const door = game.building('<');
  Object.assign(ghost, { hp: TOUGH, maxHp: TOUGH, attack: 1 });
  door.hp = door.maxHP / 5;
  game.seconds(20);
  const wounds = [door.hp, ghost.hp];
  for (let times = 0; times < 5; times++) {
    ghost.skills.useSkill(GhostSkill.SKILL1);
    game.seconds(1);
  }
  wounds.push(door.hp);
  // Its skills have worked out anew what it bears.
  Object.assign(ghost, { hp: TOUGH, maxHp: TOUGH });
  ghost.subHP(TOUGH * 0.85);
  wounds.push(ghost.hp);
  ghost.searchHome();
  game.seconds(1);
  const { coin, energy } = game.mine;
  return [...wounds, ghost.x, coin, energy, attackRange(cannon)].join();
}

test('whatever is on sale offline changes something there', () => {
  const usual = nightWith();
  const onSale = BuildingMgr.inst.rows.filter(({ built_type }) => built_type);
  expect(onSale.length).toBeGreaterThan(12);
  expect(onSale.filter(({ group_id }) => nightWith(group_id) === usual).map(({ name }) => name)).toEqual([]);
});
