/*
 * Builds the tables a test match runs on. `matchTables` starts from the game's own set, lays fixed
 * rows for ghosts, buildings, skills and potions over it, and puts the caller's changes on top.
 * The row makers follow the same order, so a test names just the cells it cares about. Changes are
 * shallow: a table that is given replaces the default one whole.
 */
import { BUILD, NPCSkill, SINGLE_SKILL_TYPE } from '../../src/foundation/define/GameDefine';
import type { MatchTables, MonsterRow, OnlineBuildingRow, WaveRow } from '../../src/lockstep/MatchTables';
import { tablesFor } from '../../src/lockstep/tablesFor';
import { ROOM_TYPE } from '../../src/net/protocol/MsgDefine';
import { loadTables } from '../../tools/headless/headless';

// Awaited at the top level, so a module that imports this one runs after the load is over, and
// `matchTables` can stay synchronous.
await loadTables();

/** Small tables with round numbers, so that tests of the online rules don't move with the balance. */

export const idOf = (group: BUILD, level = 1): number => group * 100 + level;

/** It hits for 10 once a second, walks a cell a second, never flees and never grows. */
export function monsterRow(cells: Partial<MonsterRow> = {}): MonsterRow {
  const growth = { id: 1, attack_exp: 0, time_exp: 0, level_exp: 100, rage: 0, shake: 0 };
  const fight = { max_hp: 1000, attack: 10, attack_speed: 1024, attack_acceleration: 0, dangerous_hp: 0 };
  return { ...growth, ...fight, move_speed: 128, gold: 0, light: 5, spend_light: 10, ...cells };
}

export function waveRow(cells: Partial<WaveRow> = {}): WaveRow {
  return { id: 1, time: 20, boss_num: 0, boss_level: 1, if_super: 0, if_dabo: 0, witch: 0, end_num: 0, ...cells };
}

/** Three levels of each group, for 100, 200 and 300 coins. */
export function buildingRows(changes: Partial<Record<BUILD, Partial<OnlineBuildingRow>>> = {}): OnlineBuildingRow[] {
  const groups = Array.from({ length: BUILD.END - 1 }, (_, i): BUILD => i + 1);
  // A change holds for all three levels of its group: `{ hp: 50 }` for the door gives 50, 50 and
  // 50 instead of 1000, 2000 and 3000.
  return groups.flatMap((group) => [1, 2, 3].map((level) => ({ ...buildingRow(group, level), ...changes[group] })));
}

/** No waves, unless a test brings some. Skills, pets and roommates have the game's own rows. */
export function matchTables(changes: Partial<MatchTables> = {}): MatchTables {
  // Both ghost lists and the special configs below share these row objects, so writing to one row
  // shows in all of them. Each call makes new ones.
  const levels = Array.from({ length: 100 }, () => monsterRow());
  const potion = {
    name: '',
    des: '',
    res: '',
    icon: '',
    icon_name: '',
    cd: 5,
    param1: 2,
    param2: 1,
    content1: '{0} 1',
    content2: '{0} 2',
  };
  const card = { type: SINGLE_SKILL_TYPE.NORMAL, name: '', des: '', cd: 5, pram1: 2, pram2: 10 };
  return {
    ...tablesFor(ROOM_TYPE.NORAMLE, 2),
    monsterConfigsList: [[], []],
    ghostConfigList: [levels, levels],
    monsterSpecialConfigs: levels.slice(0, 3),
    buildings: buildingRows(),
    singleSkills: [1, 2, 3, 4, 5, 6, 7, 8].map((groupid) => ({ ...card, id: 100 + groupid, groupid })),
    potions: [NPCSkill.GREEN_POTION, NPCSkill.RED_POTION].map((id) => ({ ...potion, id, weight: '1_1' })),
    rogueSkills: [],
    fogPrices: [{ consume: '1_10' }, { consume: '1_20;2_5' }],
    ...changes,
  };
}

function buildingRow(group: BUILD, level: number): OnlineBuildingRow {
  const isFixture = group === BUILD.DOOR || group === BUILD.BED;
  // Kind and amount, as in the costs: a bed of level 2 yields `1_2`, two coins. Groups not listed
  // get an empty product.
  const products: Partial<Record<BUILD, string>> = {
    [BUILD.BED]: `1_${level}`,
    [BUILD.MINERAL]: `1_${10 * level}`,
    [BUILD.GAME_MACHINE]: `2_${10 * level}`,
    [BUILD.ATM]: '3_1',
  };
  // A door of level 2 has 2000 hp, other buildings of that level 40. Only level 1 of a group that
  // is neither door nor bed gets `built_type` 1.
  const row: Partial<OnlineBuildingRow> = {
    id: idOf(group, level),
    group_id: group,
    level,
    max_level: 3,
    name: `${BUILD[group]} ${level}`,
    res: '',
    hp: (group === BUILD.DOOR ? 1000 : 20) * level,
    resume_hp: 0,
    product: products[group] ?? '',
    product_time: 1,
    attack: 100 * level,
    attack_speed: 1024,
    range: 5,
    att_pram: '0_2',
    levelup_cost: `1_${100 * level}`,
    levelup_need_id: 0,
    sold: `1_${50 * level}`,
    built_type: level === 1 && !isFixture ? 1 : 0,
  };
  return row as OnlineBuildingRow;
}
