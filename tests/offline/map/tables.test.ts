/*
 * Checks that the managers read the right table for the game mode and turn its rows into the
 * values the game asks for. A test usually replaces table rows with giveRows, calls startAfresh,
 * sets a mode where it matters and then asks a manager. Rows given without an id are numbered from
 * 1 by their position, and many expected ids rest on that. The managers are shared instances, so
 * what one test sets on them can reach the next unless it is set again or undone.
 */
import { describe, expect, onTestFinished, test } from 'vitest';
import {
  BOSS_MAP_ROW,
  BUILD,
  GameModeType,
  ItemId,
  SINGLE_SKILL_TYPE,
} from '../../../src/foundation/define/GameDefine';
import { EventMgr } from '../../../src/foundation/events/EventMgr';
import { Evt } from '../../../src/foundation/events/Evt';
import { Cfg } from '../../../src/foundation/tables/Cfg';
import { LogicMgr } from '../../../src/lockstep/LogicMgr';
import { MapMgr } from '../../../src/offline/map/MapMgr';
import { ItemMgr } from '../../../src/progression/items/ItemMgr';
import { BuildingMgr } from '../../../src/tables/BuildingMgr';
import { CarMgr } from '../../../src/tables/CarMgr';
import { GhostMgr } from '../../../src/tables/GhostMgr';
import { MatchingMgr } from '../../../src/tables/MatchingMgr';
import { PetMgr } from '../../../src/tables/PetMgr';
import { SelectMapMgr } from '../../../src/tables/SelectMapMgr';
import { SingleSkillMgr } from '../../../src/tables/SingleSkillMgr';
import { SkillMgr } from '../../../src/tables/SkillMgr';
import { loadTables, startAfresh } from '../../../tools/headless/headless';
import { giveRows } from '../../support/rows';

// Awaited at the top level, so the tables are loaded before the describe bodies below fetch their
// managers.
await loadTables();

const { NORMAL, HARD, HUNTER, SINGLE, JOIN, DOUBLE, INSIDER, DANCE, EGG, GHOST_KING, GUIDE, DREAM, DREAM_TWO, NET } =
  GameModeType;

// The variant is searched for the words endless and boss. Some rows show that a flag is ignored:
// DOUBLE keeps clone_setting_single though it is endless, and EGG keeps its own tables on the boss
// map. SINGLE is the mode that changes tables with the variant.
test.each([
  [NORMAL, '', 'boss_att', 'clone_setting_single', 'building'],
  [HARD, '', 'boss_att_hard', 'clone_setting_single', 'building'],
  [HUNTER, '', 'boss_att_hunter', 'clone_setting_single', 'building'],
  [JOIN, '', 'boss_att_add', 'clone_setting_single', 'building'],
  [DOUBLE, 'endless', 'boss_att_double', 'clone_setting_single', 'building'],
  [INSIDER, '', 'boss_att_double', 'clone_setting_single', 'building'],
  [DANCE, '', 'boss_att', 'clone_setting_single', 'building'],
  [GHOST_KING, '', 'boss_att_king', 'clone_setting_single', 'building_king'],
  [SINGLE, '', 'boss_att_single', 'clone_setting_single', 'building_single'],
  [SINGLE, 'boss', 'boss_att_single_boss', 'clone_setting_single_boss', 'building_single_boss'],
  [SINGLE, 'boss endless', 'boss_att_single_infinite', 'clone_setting_single_infinite', 'building_single_boss'],
  [EGG, 'boss', 'boss_att_random', 'clone_setting_random', 'building_single'],
  [GUIDE, '', 'boss_att_guide', 'clone_setting_guide', 'building_single'],
  [DREAM, '', 'dream_1_boss_att', 'dream_1_clone_setting', 'dream_1_building'],
  [DREAM_TWO, '', 'dream_2_boss_att', 'clone_setting_single', 'dream_2_building'],
])('mode %i %s plays by %s, %s and %s', (mode, variant, levels, waves, buildings) => {
  // The same mark goes into one column of each of the three tables and comes back three times only
  // if the mode reads exactly these.
  const mark = 12_345;
  giveRows(levels, [{ max_hp: mark }]);
  giveRows(waves, [{ time: mark }]);
  giveRows(buildings, [{ hp: mark }]);
  startAfresh(1);
  // Mode and map row decide which building table init reads, so both have to be set before it.
  MapMgr.inst.setGameMode(mode);
  MapMgr.inst.setSingleModeInfinite(variant.includes('endless'));
  SelectMapMgr.inst.setSelectMapId(variant.includes('boss') ? BOSS_MAP_ROW : null);
  BuildingMgr.inst.init();
  const ghosts = GhostMgr.inst;
  const read = [ghosts.getMaxHpById(1), ghosts.getSingleLastLevelConfig()?.time, BuildingMgr.inst.getIdData(1)?.hp];
  expect(read).toEqual([mark, mark, mark]);
});

describe('ghosts', () => {
  const ghosts = GhostMgr.inst;

  test('grow with enough experience, up to the last level of the plain table; online they have no offline rows', () => {
    // The plain table ends at level 3 and so sets the limit, while the experience needed comes
    // from the table of the mode, which has rows 1 and 3 here.
    giveRows(Cfg.Ghost, [{}, {}, {}]);
    giveRows(
      Cfg.GhostHard,
      [1, 3].map((id) => ({ id, level_exp: 10 })),
    );
    startAfresh(1);
    MapMgr.inst.setGameMode(HARD);
    // Level 1 needs 10, so 9 is too little and 10 is enough.
    expect([9, 10].map((exp) => ghosts.hasUpgradeById(1, exp))).toEqual([false, true]);
    // Level 2 has no row in the hard table. Level 3 has one and more than enough experience, but
    // the plain table knows no level above it.
    expect([2, 3].map((level) => ghosts.hasUpgradeById(level, 1e6))).toEqual([false, false]);
    MapMgr.inst.setGameMode(NET);
    expect([ghosts.getCfgById(1), ghosts.getMaxHpById(1), ghosts.getGhostSkillData()]).toEqual([undefined, 0, []]);
  });

  // Rows count from 0 here. From row 2, which gives 2 pieces, row 3 gives 2 as well and is passed
  // over, and row 4 gives 5, so levelCount is 4 - 2 = 2. At the last row or beyond the table there
  // is no next reward, and pieceId is left out.
  test.each([
    [0, { curNum: 0, levelCount: 2, nextRewardNum: 2, pieceId: '7' }],
    [2, { curNum: 2, levelCount: 2, nextRewardNum: 5, pieceId: '8' }],
    [4, { curNum: 5, levelCount: 0, nextRewardNum: 0 }],
    [9, { curNum: 0, levelCount: 0, nextRewardNum: 0 }],
  ])("the boss's next larger reward, seen from row %i", (row, preview) => {
    giveRows(
      Cfg.GhostProductSingleBoss,
      ['', '', '7_2', '7_2', '8_5'].map((skin_num) => ({ skin_num })),
    );
    expect(ghosts.getSingleBossNextReward(row)).toEqual(preview);
  });
});

test('an online match has its own tables, and the next offline game has the offline ones again', () => {
  giveRows(Cfg.SingleSkill, [{ id: 101, type: SINGLE_SKILL_TYPE.NORMAL }]);
  giveRows(Cfg.SingleSkillOnline, [{ id: 901, type: SINGLE_SKILL_TYPE.NORMAL }]);
  giveRows(Cfg.GhostSingleOnline4, [{ id: 903 }]);
  // Runs when the test fails as well, so that neither the mode nor the online tables reach the
  // tests that follow.
  onTestFinished(() => {
    MapMgr.inst.setGameMode(NORMAL);
    LogicMgr.inst.realityCore = undefined;
  });
  startAfresh(1);
  // Both managers are initialised again on each reading, because a change of mode shows in them
  // only after init.
  const read = (): unknown[] => {
    SingleSkillMgr.inst.init();
    BuildingMgr.inst.init();
    return [SingleSkillMgr.inst.randSkill(SINGLE_SKILL_TYPE.NORMAL)?.id, BuildingMgr.inst.getIdData(902)?.id];
  };
  const tables = { buildings: [{ id: 902, res: '' }] };
  // Object.assign accepts this partial core, where a plain assignment would demand the complete
  // type.
  Object.assign(LogicMgr.inst, { isNet: true, realityCore: { tables, roles: [] } });
  GhostMgr.inst.initGhostSingleOnline(1);
  expect([read(), GhostMgr.inst._ghostSingleOnlineCfg]).toMatchObject([[901, 902], [{ id: 903 }]]);
  MapMgr.inst.setGameMode(SINGLE);
  // The online core is still in place at this point. Changing the mode is enough to bring back
  // skill 101 and to make building 902 unknown.
  expect(read()).toEqual([101, undefined]);
});

describe('buildings', () => {
  const buildings = BuildingMgr.inst;

  test('rows are taken apart, and found by id, by level and by tab', () => {
    // Level 2 of the cannon is left out on purpose, and the door has neither built_type nor
    // shop_type.
    giveRows(Cfg.Building, [
      { id: 301, group_id: BUILD.CANNON, level: 1, built_type: 2, res: 'a_b', levelup_cost: '1_20;2_3' },
      { id: 303, group_id: BUILD.CANNON, level: 3, built_type: 1, product: '2_1.5', shop_type: 4 },
      { id: 101, group_id: BUILD.DOOR, level: 1 },
    ]);
    startAfresh(1);
    const costs = [
      { type: 1, num: 20 },
      { type: 2, num: 3 },
    ];
    expect(buildings.getBuildingByID(301)).toMatchObject({ productType: 0, reses: ['a', 'b'], costs });
    // The highest level is found across the gap, as row 303. Its product 2_1.5 is split into type
    // 2 and number 1.5, and without levelup_cost the costs are an empty list rather than
    // undefined.
    expect(buildings.getBuildingMax(BUILD.CANNON)).toMatchObject({ productType: 2, productNumber: 1.5, costs: [] });
    expect([buildings.getBuilding(BUILD.CANNON, 2), buildings.getBuildingMax(BUILD.BED)]).toEqual([null, null]);
    // The start row need not be the lowest level: the cannon gives 303 at level 3, not 301 at
    // level 1.
    expect([BUILD.CANNON, BUILD.DOOR].map((group) => buildings.getStartBuildConfig(group)?.id)).toEqual([
      303,
      undefined,
    ]);
    // The types come in ascending order although the row with 2 stands first, and the door adds
    // none.
    expect(buildings.getBuiltTypeAll()).toEqual([1, 2]);
    expect([...buildings.getBuiltTypeData(2), ...buildings.getShopTypeData(4)].map(({ id }) => id)).toEqual([301, 303]);
  });

  test('vouchers are given once, and never fall below none', () => {
    giveRows(Cfg.Building, [{ initial_num: 1 }, {}]);
    startAfresh(1);
    const counts: number[] = [];
    // The listener reads the count while the event runs, so it also proves that the new number is
    // stored before the event goes out.
    EventMgr.inst.on(Evt.UPDATE_PROP, () => counts.push(buildings.getPropNum(1)));
    buildings.setPropNum(2);
    buildings.setPropNum(1, false);
    buildings.setPropNum(1, false);
    // A second init must not hand out initial_num again: voucher 1 has been used up and stays at
    // 0.
    buildings.init();
    expect([counts, [1, 2, 3].map((id) => buildings.getPropNum(id))]).toEqual([
      [1, 0, 0],
      [0, 1, 0],
    ]);
  });
});

test('an occasion offers the highest level of each of its skills', () => {
  giveRows(
    Cfg.SkillPublic,
    [2, 1, 2, 1].map((group_id) => ({ group_id, type: 1 })),
  );
  startAfresh(1);
  // Groups 2, 1, 2, 1 have the ids 1 to 4, so the highest row of group 2 is 3 and that of group 1
  // is 4. An occasion without skills gives undefined, not an empty list.
  expect([SkillMgr.inst.getIdList(1), SkillMgr.inst.getIdList(2)]).toEqual([[3, 4], undefined]);
});

describe('maps', () => {
  const maps = SelectMapMgr.inst;

  function giveMaps(): void {
    giveRows(Cfg.map, [
      { id: 1, mapid: 'plain' },
      { id: 2, mapid: 'white', xuegao: 1 },
      { id: 9, mapid: 'white' },
      { id: 21, mapid: 'dream' },
    ]);
    // Row 1 puts its whole weight on the second map. Row 2 puts it on a third place where only two
    // maps are listed, so its weights cannot be used. Row 3 has no weights, and row 4 names a map
    // that does not exist.
    giveRows(Cfg.mapManager, [
      { GameModeID: SINGLE, pram1: 2, initial_lightning: '1;2', weight: '0_100' },
      { GameModeID: SINGLE, pram1: 1, initial_lightning: '1;21', weight: '0_0_100' },
      { GameModeID: SINGLE, pram1: 2, initial_lightning: '1;2;9' },
      { GameModeID: EGG, pram1: 1, initial_lightning: '77' },
    ]);
    startAfresh(1);
  }

  test('a row draws by its weights, or evenly where they name no map; what is missing has no path', () => {
    giveMaps();
    // Fifty draws make it practically certain that each possible map turns up; with two equally
    // likely maps the chance of missing one is about 2 in 2 to the power of 50.
    const drawn = (id: number): unknown[] => [...new Set(Array.from({ length: 50 }, () => maps.getMapPathById(id)))];
    expect([1, 2, 3, 4, 5].map((id) => drawn(id).sort())).toEqual([
      ['map/white'],
      ['map/dream', 'map/plain'],
      ['map/plain', 'map/white'],
      [undefined],
      [undefined],
    ]);
  });

  test('the map drawn last says whether there is snow, a small room or a dream', () => {
    giveMaps();
    // getmap has to come first in the list, because the three values after it describe the map it
    // has just drawn.
    const draw = (id: number | string): unknown[] => [
      maps.getmap(id),
      maps.getmapSnow,
      maps.getsmallRoom,
      maps.getDreamMap,
    ];
    // An id may be text or a number. The unknown 77 follows the dream map and clears its flag, so
    // nothing is left over from the draw before.
    expect(['9', 21, 77].map(draw)).toEqual([
      ['white', true, true, false],
      ['dream', false, false, true],
      [null, false, false, false],
    ]);
  });

  test('a later row of a variant takes the place of the earlier one', () => {
    giveMaps();
    // Rows 1 and 3 both have pram1 2, so 3 replaces 1 but keeps its place before row 2.
    expect([maps.getIdsByMode(SINGLE), maps.getIdsByMode(HARD)]).toEqual([[3, 2], []]);
    const rows = [maps.getCfgByMode(SINGLE), maps.getCfgByMode(SINGLE, 2), maps.getCfgByMode(HARD)];
    expect(rows.map((row) => row?.id)).toEqual([2, 3, undefined]);
  });
});

test('family names and given names are drawn apart', () => {
  giveRows(Cfg.Name, [
    { family_name: 'A', name: 'a' },
    { family_name: 'B', name: 'b' },
  ]);
  startAfresh(1);
  const names = new Set(Array.from({ length: 50 }, () => MatchingMgr.inst.getRandName()));
  expect([...names].sort()).toEqual(['Aa', 'Ab', 'Ba', 'Bb']);
});

describe('pets and vehicles', () => {
  const pets = PetMgr.inst;

  test('only an owned pet comes along, at the level that it has reached', () => {
    startAfresh(1);
    pets.useSkin(2);
    pets.levelUp(2);
    // Neither the choice nor the rise in level counts for a pet that is not owned. The choice is
    // remembered, though: below, pet 2 comes along without being chosen again.
    expect(pets.getNetPet()).toEqual({ petid: 0, petlv: 1 });
    pets.addUnlockById(2);
    pets.levelUp(2);
    // Unlocking an owned pet once more must neither reset its level nor list it twice.
    pets.addUnlockById(2);
    expect([pets.getNetPet(), pets.getUnlock()]).toEqual([{ petid: 2, petlv: 2 }, [{ id: 2, lv: 2 }]]);
  });

  test('the red dot needs a pet that can rise, and the coins for it', () => {
    giveRows(Cfg.Pet, [{ lv_max: 2, lv_spend: 50 }]);
    startAfresh(1);
    // The steps lead through 49 coins without a pet, 49 with one, 50 with one, and at last a pet
    // at level 2, which is its lv_max.
    const steps = [
      () => ItemMgr.inst.addItemById(ItemId.PET_COIN, 49),
      () => pets.addUnlockById(1),
      () => ItemMgr.inst.addItemById(ItemId.PET_COIN, 1),
      () => pets.levelUp(1),
    ];
    const dots = steps.map((step) => {
      step();
      return pets.hasDot();
    });
    expect(dots).toEqual([false, false, true, false]);
  });

  test('a pair of pets is found in either order', () => {
    giveRows(Cfg.PetEgg, [{ pet_one: 2, pet_two: 1, egg_aim: 'both' }]);
    startAfresh(1);
    const pairs = [pets.getEggCfg(1, 2), pets.getEggCfg(2, 1), pets.getEggCfg(1, 1)];
    expect(pairs.map((row) => row?.egg_aim)).toEqual(['both', 'both', undefined]);
  });

  test('a new player rides nothing until he chooses a vehicle', () => {
    startAfresh(1);
    expect(CarMgr.inst.getUseSkin()).toBe(0);
    CarMgr.inst.useSkin(201);
    expect(CarMgr.inst.getUseSkin()).toBe(201);
  });
});
