/*
 * Checks the rules that hang on single cells of the map: opening locked and fogged ones, ties
 * between neighbouring buildings or sleepers, snow, the electric net and the tutorial's marks.
 * Most tests draw a small house, put the player to bed, place buildings on exact cells and then
 * compare the events, the map and the marks with what the layout demands. Tables, skins and finds
 * live in shared singletons, so a test sets what it needs before the step that reads it. Tests
 * with two games reset the first map and go on with playNext.
 */
import { describe, expect, onTestFinished, test, vi } from 'vitest';
import { GuideMgr } from '../../../src/app/guide/GuideMgr';
import { EGG_SKIN, SKIN_TYPE } from '../../../src/foundation/define/Const';
import {
  BOSS_MAP_ROW,
  BUILD,
  DIR,
  ELECTRIC_NET_ID,
  FOG,
  GameModeType,
  KUILUOXIAOZI_SKIN,
  OUQI_SKIN,
  RewardType,
  SNOW_FIND,
} from '../../../src/foundation/define/GameDefine';
import { BuildingBuff, EGG_DIR, RoleBuff } from '../../../src/foundation/define/LogicDefine';
import { UI } from '../../../src/foundation/define/UIDefine';
import { Evt } from '../../../src/foundation/events/Evt';
import { type Cell, cellAt } from '../../../src/foundation/grid/Cell';
import { Cfg } from '../../../src/foundation/tables/Cfg';
import type { BuildingBase } from '../../../src/offline/actors/buildings/BuildingBase';
import type { AIRole } from '../../../src/offline/actors/roles/AIRole';
import { KuiLuoXiaoZiMgr } from '../../../src/offline/extras/KuiLuoXiaoZiMgr';
import { tapBuilding } from '../../../src/offline/orders/building';
import { SkinMgr } from '../../../src/progression/skins/SkinMgr';
import { SelectMapMgr } from '../../../src/tables/SelectMapMgr';
import { play, playNext, type TestGame } from '../../support/play';
import { giveRows } from '../../support/rows';
import { firstOf, ONE_ROOM } from './houses';

/** Column by column, from the top left. */
function fill(game: TestGame, group: BUILD, { x, y }: Cell, columns: number, rows: number): BuildingBase[] {
  // With 3 rows from (1, 1), i = 4 gives column 1 and row 1 of the block, the cell (2, 2). Tests
  // rely on this order: index 0 is the top left corner.
  return Array.from({ length: columns * rows }, (_, i) =>
    game.build(firstOf(group), cellAt(x + Math.floor(i / rows), y + (i % rows))),
  );
}

describe('cells that have to be opened', () => {
  test.each([
    [RewardType.GOLD, [100, 0, undefined]],
    [RewardType.LIGHTNING, [0, 35, undefined]],
    [RewardType.GHOST, [0, 0, undefined]],
    [RewardType.BUILDING, [0, 0, ELECTRIC_NET_ID]],
  ])('a locked cell gives its reward of type %i once, more in later waves', (type, expected) => {
    const reward = { gold: 20, lightning: 7, building_id: `${ELECTRIC_NET_ID}`, weight2: '1' };
    // The table holds a single row, so the draw can have only one outcome.
    giveRows(Cfg.RandomUnlock, [{ ...reward, gift_type: `${type}`, weight1: '1' }]);
    const game = play('####. #bu<s ####g').sleep();
    const { map, mine } = game;
    const cell = game.cell('u');
    mine.coin = 0;
    // Level 4 multiplies the amounts by five: 20 gold become 100, and 7 lightning become 35.
    map.waves.singleLevel = 4;
    map.lockedCells.unlockCell(cell);
    // The second call must give nothing, or the gold would be 200.
    map.lockedCells.unlockCell(cell);
    expect([mine.coin, mine.energy, map.getBuilding(cell.x, cell.y)?.config.id]).toEqual(expected);
    expect(map.isUnlock(cell.x, cell.y)).toBe(false);
  });

  test('fog costs more each time, takes its cloud along and frees its neighbours, until the prices run out', () => {
    // Each price is a kind and an amount, where 1 stands for coins and 2 for energy. The second
    // opening costs 20 coins and 3 energy together.
    giveRows(Cfg.MapUnlock, [{ consume: '1_10' }, { consume: '1_20;2_3' }]);
    const game = play('######. #FFA_<s #FF_b#. #####Cg', {
      mapRow: BOSS_MAP_ROW,
      legend: { A: ['f', { cloudid: 7 }], C: ['#', { cloud: 7 }] },
    }).sleep();
    const { map, mine } = game;
    const clouds = game.heard(Evt.CELL_FOG_REMOVE_CLOUD);
    // The cells come row by row: (1, 1), (2, 1), (1, 2), (2, 2). An opened cell has no fog cell
    // any more and yields undefined.
    const fog = (): unknown[] => game.cells('F').map(({ x, y }) => map.getFogCell(x, y)?.lock);
    mine.coin = 100;
    mine.energy = 5;
    map.lockedCells.expandCell(game.cell('A'));
    // A is already open, so this costs nothing: 100 coins less one price of 10 leave 90, and the
    // cloud is reported once.
    map.lockedCells.expandCell(game.cell('A'));
    expect(fog()).toEqual([FOG.LOCK, FOG.EXCAVATE, FOG.LOCK, FOG.EXCAVATE]);
    expect([mine.coin, clouds]).toEqual([90, [[[game.cell('C')]]]]);
    map.lockedCells.expandCell(game.cell('F', 1));
    // The table has only two prices and both are used up, so this cell stays closed and nothing is
    // paid. The cell (1, 2) is free to dig although it touches the opened (2, 1) only at a corner.
    map.lockedCells.expandCell(game.cell('F', 3));
    expect([mine.coin, mine.energy, fog()]).toEqual([70, 2, [FOG.EXCAVATE, undefined, FOG.EXCAVATE, FOG.EXCAVATE]]);
  });
});

describe('nine equal buildings', () => {
  const isTied = (building: BuildingBase): boolean => building.isBuffActive(BuildingBuff.eggTies);

  test('are tied, and an upgrade unties them until they are equal again', () => {
    const game = play(ONE_ROOM).sleep();
    const [tied, untied] = [game.heard(Evt.ADD_EGG_CELL), game.heard(Evt.DESTROY_EGG_CELL)];
    const nine = fill(game, BUILD.MINERAL, cellAt(1, 1), 3, 3);
    const tenth = game.build(firstOf(BUILD.MINERAL), cellAt(4, 1));
    expect(tied).toEqual([[{ index: 0, x: 2, y: 2, buildIds: nine.map(({ id }) => id) }]]);
    expect([nine.every(isTied), isTied(tenth)]).toEqual([true, false]);
    // Eight of the nine go up a level. The tie breaks once, with the same data it was made with,
    // and comes back only when the ninth has caught up.
    for (const building of nine.slice(1)) game.map.upgradeBuilding(building);
    expect([untied, nine.some(isTied)]).toEqual([tied, false]);
    game.map.upgradeBuilding(nine[0] as BuildingBase);
    expect([tied.length, nine.every(isTied)]).toEqual([2, true]);
  });

  test('are tied only once in a larger field, and the tie moves on when one of them falls', () => {
    const game = play(ONE_ROOM).sleep();
    const field = fill(game, BUILD.MINERAL, cellAt(1, 1), 5, 3);
    const middles = (): number[] => [...game.map.eggTies._eggCells].map(({ x }) => x);
    // Columns 1 to 5 have room for middles at 2, 3 and 4, but a building belongs to one tie at
    // most, so only the first is made.
    expect(middles()).toEqual([2]);
    field[0]?.destroy();
    // Without the corner (1, 1) the first full square covers columns 2 to 4. Nine of the fourteen
    // buildings left are tied, so the old tie has let go of column 1.
    expect([middles(), field.slice(1).filter(isTied).length]).toEqual([[3], 9]);
  });
});

describe('a double bed', () => {
  const DOUBLE_BED = '#####... #bb_<s.. #___#.## #####.#g';

  /** The player lies on the left. */
  function sharedBy(mySkin: number, otherSkin: number): [TestGame, AIRole] {
    const game = play(DOUBLE_BED, {
      mode: GameModeType.DOUBLE,
      arrange: (map) => {
        // The other player's skin is normally drawn, so the draw is replaced to give a known pair.
        // It is put back when the test ends, because SkinMgr.inst is shared with later tests.
        map.setMySkin(mySkin);
        const draws = vi.spyOn(SkinMgr.inst, 'getNpcPlayerSkinIdx').mockReturnValue(otherSkin);
        onTestFinished(() => draws.mockRestore());
      },
    });
    const other = game.map.players[0] as AIRole;
    return [game.sleep().sleep(game.building('b', 1), other), other];
  }

  // The direction follows from who lies on the left: 9 beside 10 gives RIGHT, 10 beside 9 gives
  // LEFT. Neither two equal skins nor 9 with a stranger make a tie.
  test.each([
    [9, 10, [EGG_DIR.RIGHT]],
    [10, 9, [EGG_DIR.LEFT]],
    [9, 9, []],
    [9, 3, []],
  ])('ties the skins %i and %i only when they are the couple', (mine, other, dirs) => {
    const [game] = sharedBy(mine, other);
    expect([...game.map.eggTies._eggRoleCells]).toEqual(
      dirs.map((dir) => ({ index: 0, x: 1, y: 1, ids: [1, 0], dir })),
    );
  });

  test('the couple parts when one gets up or dies, and is never tied twice', () => {
    const [game, other] = sharedBy(9, 10);
    const { map, mine } = game;
    const ties = (): unknown[] => [map.eggTies._eggRoleCells.count, mine.isBuffActive(RoleBuff.egg)];
    map.beds.playerGetUp(mine);
    expect(ties()).toEqual([0, false]);
    game.sleep();
    // As a dance does it.
    mine.leaveBed();
    // He lies down again without having gone through playerGetUp, and the count must still be 1,
    // not 2.
    game.sleep();
    expect(ties()).toEqual([1, true]);
    map.playerDead(other);
    expect(ties()).toEqual([0, false]);
  });
});

describe('snow', () => {
  /** Twelve free cells besides the four in the corner. */
  const SNOWY_ROOM = `
    #######...
    #_____<.s.
    #_____#...
    #_____#.##
    #b_####.#g
    ####......`;
  // Reads the map anew at each call, so it can be asked before and after time has passed.
  const piles = (game: TestGame): BuildingBase[] =>
    game.map.getBuildingAll().filter(({ group_id }) => group_id === BUILD.SNOW);

  // The snow has to be switched on in arrange, and the square is built last because it is what
  // brings the piles. Passing undefined for arrange keeps the default, while an empty function
  // leaves the snow off.
  function withSquareOf(group: BUILD, arrange = () => SelectMapMgr.inst.setMapSnow(true), seed = 1): TestGame {
    const game = play(SNOWY_ROOM, { arrange, seed }).sleep();
    fill(game, group, cellAt(1, 1), 2, 2);
    return game;
  }

  test.each([1, 2, 3])('four cold boxes bring ten piles, and no more (seed %i)', (seed) => {
    const game = withSquareOf(BUILD.ICEBOX, undefined, seed);
    // Counting distinct positions also proves that no two piles share a cell. Ten must fit into
    // the twelve cells that the square leaves free.
    expect(new Set(piles(game).map(({ x, y }) => `${x},${y}`)).size).toBe(10);
    expect(piles(game.seconds(4))).toHaveLength(10);
  });

  test('there is none for other buildings, on other maps, or after the find', () => {
    const found = (): void => {
      SelectMapMgr.inst.setMapSnow(true);
      SkinMgr.inst.addUnlockFindById(SNOW_FIND);
    };
    expect(piles(withSquareOf(BUILD.MINERAL))).toEqual([]);
    expect(piles(withSquareOf(BUILD.ICEBOX, () => {}))).toEqual([]);
    expect(piles(withSquareOf(BUILD.ICEBOX, found))).toEqual([]);
  });

  test('piles are collected by walking over them, the rest melts, and only the missing ones fall again', () => {
    const game = withSquareOf(BUILD.ICEBOX);
    const { map, mine } = game;
    const collected = game.heard(Evt.SHOW_SNOW_ACTION);
    const walked = piles(game).slice(0, 3);
    map.beds.playerGetUp(mine);
    // The three piles are walked over twice. The second round finds nothing, so the count ends at
    // 3 instead of 6.
    for (const pile of [...walked, ...walked]) map.snow.moveRole(pile.position);
    expect(collected.flat()).toEqual([1, 2, 3]);
    // After 19 seconds the seven untouched piles still lie there, after 21 they are gone, and by
    // 24 seven have fallen again. The three collected ones don't return: 10 - 3 = 7.
    expect(piles(game.seconds(19).sleep())).toHaveLength(7);
    expect(piles(game.seconds(2))).toEqual([]);
    expect(piles(game.seconds(3))).toHaveLength(7);
  });

  test('whoever has collected all ten has found a skin, and no more snow falls', () => {
    const game = withSquareOf(BUILD.ICEBOX);
    const { map, mine, screens } = game;
    map.beds.playerGetUp(mine);
    const [last, ...others] = piles(game) as [BuildingBase, ...BuildingBase[]];
    // Nine piles are not enough. The find is checked before the last one is taken, so that it
    // can't come early unnoticed.
    for (const pile of others) map.snow.moveRole(pile.position);
    expect(SkinMgr.inst.hasUnlockFindById(SNOW_FIND)).toBe(false);
    map.snow.moveRole(last.position);
    expect(screens.opened.at(-1)).toMatchObject({
      key: UI.SKIN_EGG,
      params: [EGG_SKIN.SKIN, SNOW_FIND, expect.any(Function)],
    });
    expect([SkinMgr.inst.hasUnlockFindById(SNOW_FIND), piles(game.seconds(4))]).toEqual([true, []]);
  });

  test('nothing of it melts or falls in the next game', () => {
    const old = withSquareOf(BUILD.ICEBOX);
    const [taken, pile] = piles(old);
    // One pile is gone and the others still lie there when the game is reset, so both falling and
    // melting could be pending.
    taken?.destroy();
    old.map.reset();
    const game = playNext(old.screens, SNOWY_ROOM, { arrange: () => SelectMapMgr.inst.setMapSnow(true) }).sleep();
    // The new map allows snow but has no cold boxes, so a pile in it could only come from the old
    // game. The building stands where an old pile lay, and a late melting would take it away. The
    // 25 seconds outlast the melting time seen above.
    const building = game.build(firstOf(BUILD.MINERAL), pile);
    game.seconds(25);
    expect([game.map.getBuilding(building.x, building.y), piles(game)]).toEqual([building, []]);
  });
});

describe('the electric net', () => {
  // The four cells touch (2, 2) at its corners, which makes it the middle of the net.
  const CORNERS = [cellAt(3, 3), cellAt(1, 3), cellAt(1, 1), cellAt(3, 1)];

  function withTraps(corners = CORNERS, skin = OUQI_SKIN, drawing = ONE_ROOM): [TestGame, BuildingBase[]] {
    const game = play(drawing).sleep();
    // The skin has to be on before the traps are built, since the net appears with the last of
    // them.
    SkinMgr.inst.useSkin(SKIN_TYPE.ROLE, skin);
    return [game, corners.map((corner) => game.build(firstOf(BUILD.TRAP), corner))];
  }

  test.each([0, 1, 2, 3])(
    'appears between four traps, whichever comes last (%i), and goes with one of them',
    (last) => {
      // Rotates the order of building: 1 gives the corners 1, 2, 3, 0, so corner 0 comes last.
      // Over the four rows each corner is last once.
      const [game, traps] = withTraps([...CORNERS.slice(last), ...CORNERS.slice(0, last)]);
      const middle = (): number | undefined => game.map.getBuilding(2, 2)?.config.id;
      // A fifth trap that is no corner of the net comes and goes, and the net must not go with it.
      game.build(firstOf(BUILD.TRAP), cellAt(5, 4)).destroy();
      expect(middle()).toBe(ELECTRIC_NET_ID);
      traps[0]?.destroy();
      expect([middle(), KuiLuoXiaoZiMgr.inst.isElectricCenter(2, 2)]).toEqual([undefined, false]);
    },
  );

  test('needs its skin', () => {
    const [game] = withTraps(CORNERS, 0);
    expect(game.map.getBuilding(2, 2)).toBeUndefined();
  });

  test('leaves the bed in its middle to be raised, and does not take it with it', () => {
    const [game, traps] = withTraps(CORNERS, OUQI_SKIN, '#####. #___<s #_b_#. #___#. #####g');
    const bed = game.building('b');
    // The bed stands on the middle cell itself. The cell counts as the centre, yet a tap there
    // must still reach the bed.
    expect([KuiLuoXiaoZiMgr.inst.isElectricCenter(bed.x, bed.y), tapBuilding(game.map, bed)]).toEqual([true, true]);
    traps[0]?.destroy();
    expect([bed.isKilled, game.map.isPlay]).toEqual([false, true]);
  });

  test('more than ten seconds in its middle, at one go, bring the find and stop the game until it is closed', () => {
    const [game] = withTraps();
    const { map, mine, screens } = game;
    // The screen has to stay open until the test answers it, or the stopped game could not be
    // seen.
    screens.declinesAtOnce = false;
    map.beds.playerGetUp(mine);
    const standOn = (x: number, seconds: number): void => {
      mine.standOn(cellAt(x, 2));
      game.seconds(seconds);
    };
    // 9 and 9.9 seconds make more than ten together, but the step aside starts the count again.
    // The next 0.2 seconds bring the second stay to 10.1 and open the screen.
    standOn(2, 9);
    standOn(3, 0.1);
    standOn(2, 9.9);
    expect(screens.opened).toEqual([]);
    standOn(2, 0.2);
    expect([map.isPlay, SkinMgr.inst.hasUnlockFindById(KUILUOXIAOZI_SKIN)]).toEqual([false, true]);
    screens.answer(UI.SKIN_EGG, true);
    // Another 11 seconds in the middle bring no second screen, because the find is already made.
    standOn(2, 11);
    expect([map.isPlay, screens.opened.length]).toEqual([true, 1]);
  });
});

test('the tutorial shows arrows to the bed, then a finger on one free cell after the other', () => {
  const house = '#####..... #___<..s.. #b###...## ###.....#g';
  const first = play(house, { mode: GameModeType.GUIDE }).sleep();
  first.map.reset();
  // A second try begins like the first.
  const game = playNext(first.screens, house, { mode: GameModeType.GUIDE });
  const { map } = game;
  const { _arrowGuides: arrows, _fingerBlocks: fingers } = map.guideMarks;
  const pointedAt = (): number[] => [...fingers].map(({ x }) => x);
  expect([...arrows].slice(-2)).toMatchObject([
    { x: 1, y: 1, dir: DIR.RIGHT },
    { x: 1, y: 2, dir: DIR.UP },
  ]);
  game.sleep();
  // The order matters: the arrows go by the time the bed is raised, but the finger appears only
  // once the door is raised too.
  map.upgradeBuilding(game.building('b'));
  expect([arrows.count, pointedAt()]).toEqual([0, []]);
  map.upgradeBuilding(game.building('<'));
  expect(pointedAt()).toEqual([3]);
  game.build(firstOf(BUILD.CANNON), cellAt(3, 1));
  expect(pointedAt()).toEqual([2]);
  // This cannon stands in column 1 while the finger points at column 2. The finger goes all the
  // same.
  game.build(firstOf(BUILD.CANNON), cellAt(1, 1));
  expect([pointedAt(), GuideMgr.inst.startId]).toEqual([[], 5]);
});
