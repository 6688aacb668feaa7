/*
 * Checks what sleepers may do to the cells of their room: build, upgrade, sell, unlock and dig,
 * and what that does to purses, board and events. Most tests start from roommates, where both
 * users lie in bed with empty purses, so that sums can be compared exactly. The build helper
 * brings the price along, while lend and ADD_COIN fill a purse by hand. A send followed by an act
 * puts two actions into one frame, which is how the tests let two players, or two clicks, compete.
 * The later groups add squares of nine equal buildings, locked cells and fog.
 */
import { describe, expect, test } from 'vitest';
import { BUILD, FOG, KUILUOXIAOZI_SKIN_INDEX, OBJ, RewardType } from '../../src/foundation/define/GameDefine';
import { Lg } from '../../src/foundation/define/Language';
import { BuildingBuff, RoleBuff } from '../../src/foundation/define/LogicDefine';
import { GameEvent } from '../../src/foundation/events/GameEvent';
import { cellAt } from '../../src/foundation/grid/Cell';
import { LogicRoomUtils } from '../../src/lockstep/core/LogicRoom';
import { LogicUtils } from '../../src/lockstep/tools/LogicUtils';
import { ACTION, ROOM_TYPE } from '../../src/net/protocol/MsgDefine';
import { type Cost, parseCosts } from '../../src/tables/costs';
import { type MatchSetting, match, type TestMatch } from '../support/match';
import { buildingRows, idOf } from '../support/matchTables';

/**
 * Floor cells are counted from 0 along the rows: 0 to 3 have y 1, 4 to 7 have y 2 and 8 to 11 have
 * y 3, with x from 2 to 5. The tests pick cells by these numbers.
 */
const DORM = `
  #######......
  #b____<.s...g
  #b____#......
  #u____<......
  #######......`;

/** Users 0 and 1 share the room. Their beds earn nothing before the first second is over. */
function roommates(setting: MatchSetting = {}): TestMatch {
  return match(DORM, { users: [{}, {}], ...setting })
    .sleep('b', 0, 0)
    .sleep('b', 1, 1);
}

const purse = (game: TestMatch, index = 0): number[] => [game.role(index).coin, game.role(index).energy];

describe('building, upgrading and selling', () => {
  test('building is never on credit, and who comes second to a cell keeps his money', () => {
    const game = roommates({ tables: { buildings: buildingRows({ [BUILD.CANNON]: { levelup_cost: '1_300;2_5' } }) } });
    const cell = game.cell('_');
    const [coins, energy] = parseCosts('1_300;2_5');
    const build = () => game.act(ACTION.BUILD, { ...cell, id: idOf(BUILD.CANNON) });
    // The first try finds an empty purse and is refused for coins. The second has the 300 coins
    // but no energy, and must leave the coins untouched.
    build().lend([coins as Cost]);
    build();
    expect([game.core.getBuilding(cell.x, cell.y), purse(game)]).toEqual([undefined, [300, 0]]);
    expect(game.heard(GameEvent.ACTION_REFUSED)).toEqual([[Lg.BUILD.NO_COIN], [Lg.BUILD.NO_ENERGY]]);
    game.lend([energy as Cost]);
    // The cannon now takes the cell. User 1 had nothing before, so the 100 coins he ends with are
    // what the build helper gave him for the trap, still unspent.
    build().build(BUILD.TRAP, cell, 1);
    expect([game.at('_').groupid, game.at('_').roleindex]).toEqual([BUILD.CANNON, 0]);
    expect([...purse(game, 0), ...purse(game, 1)]).toEqual([0, 0, 100, 0]);
    const { board } = game.core;
    // A building closes its cell to monsters but not to players, so the two kinds of wall have to
    // be asked for separately.
    expect([board.isWall(cell.x, cell.y), board.isMonsterWall(cell.x, cell.y)]).toEqual([false, true]);
  });

  test('an upgrade needs its price and the building that it asks for', () => {
    const buildings = buildingRows({ [BUILD.BED]: { levelup_need_id: idOf(BUILD.DOOR, 2) } });
    const game = roommates({ tables: { buildings } }).act(ACTION.ADD_COIN, { id: 399 });
    // The elements are evaluated from left to right, so the purse is read after the action has
    // run.
    const upgrade = (sign: string) => [game.act(ACTION.UPGRADE, game.cell(sign)).at(sign).level, game.role().coin];
    // The coins would do, since a bed costs 200, but the door is still at level 1. Raising the
    // door leaves 199, one too few, and the added coin then makes exactly 200.
    expect(upgrade('b')).toEqual([1, 399]);
    expect(upgrade('<')).toEqual([2, 199]);
    expect(upgrade('b')).toEqual([1, 199]);
    game.act(ACTION.ADD_COIN, { id: 1 });
    expect(upgrade('b')).toEqual([2, 0]);
  });

  test('nobody pays for upgrading what a dead sleeper has left', () => {
    const game = roommates().act(ACTION.ADD_COIN, { id: 500 });
    game.build(BUILD.CANNON, game.cell('_'), 1).arrange((core) => core.roles[1]?.subHP(1));
    game.act(ACTION.UPGRADE, game.cell('_'));
    expect([game.at('_').level, game.role().coin]).toEqual([1, 500]);
  });

  test.each([
    ['a co-op door rises alone', ROOM_TYPE.NORAMLE, false, [2, 1], 1, 400],
    ['the boss room’s doors rise together', ROOM_TYPE.BOSS, false, [2, 2], 2, 400],
    ['one click buys all levels, of that door alone', ROOM_TYPE.BOSS, true, [3, 1], 1, 100],
  ])('%s', (_, type, isOneClick, levels, events, coins) => {
    const game = roommates({ type }).act(ACTION.ADD_COIN, { id: 600 });
    if (isOneClick) game.arrange((core) => core.roles[0]?.addBuff(RoleBuff.oneClickUpgrade, 5));
    game.act(ACTION.UPGRADE, game.cell('<'));
    expect([game.at('<', 0).level, game.at('<', 1).level]).toEqual(levels);
    // Level 2 costs 200, so a shared rise still charges one player once: 600 - 200 = 400. The one
    // click pays 500 for two levels and raises a single event.
    expect([game.heard(GameEvent.UPGRADE_BUILDING).length, game.role().coin]).toEqual([events, coins]);
  });

  test('a free upgrade is for a door, once for each sleeper', () => {
    const game = roommates();
    // Each user tries twice. Two of the four tries count, which takes the door from level 1 to 3.
    for (const user of [0, 0, 1, 1]) game.act(ACTION.UPGRADE_FREE, game.cell('<'), user);
    expect([game.at('<').level, game.heard(GameEvent.UPGRADE_BUILDING).length, game.role().coin]).toEqual([3, 2, 0]);
  });

  test('the code word raises the whole room, once for each sleeper', () => {
    const skin = KUILUOXIAOZI_SKIN_INDEX;
    const game = roommates({ users: [{ skin }, { skin }] });
    // A set with one member means that all buildings are at the same level, so one left behind
    // would show at once.
    const levels = () => new Set(game.core.getBuildingAll().map(({ level }) => level));
    // The second call by the same user must change nothing, or the set would hold 3 here.
    game.build(BUILD.TRAP, game.cell('_'), 1).act(ACTION.USE_KUILUOXIAOZI).act(ACTION.USE_KUILUOXIAOZI);
    expect(levels()).toEqual(new Set([2]));
    game.act(ACTION.USE_KUILUOXIAOZI, {}, 1);
    expect(levels()).toEqual(new Set([3]));
  });

  test.each([
    ['2_7', [0, 7]],
    ['1_50;2_7', [50, 7]],
    ['1_50;2_7;1_1', [50, 0]],
    ['1_900;2_90', [100, 9]],
  ])('who sells his building, which cost 100 coins and 9 energy and is worth %s, gets %j', (sold, refund) => {
    const buildings = buildingRows({ [BUILD.TRAP]: { levelup_cost: '1_100;2_9', sold } });
    const game = roommates({ tables: { buildings } });
    const cell = game.cell('_');
    // The helper's money is spent on the trap, so the purse is empty before the sale. The attempt
    // by user 1, who doesn't own the trap, must neither remove it nor pay him.
    game.build(BUILD.TRAP, cell).act(ACTION.DESTROY, cell, 1);
    expect([game.at('_').isKilled, purse(game, 1)]).toEqual([false, [0, 0]]);
    // Two sales in one frame: the second finds nothing to sell, so there is one refund and one
    // event. The refund is capped at the price, which turns 900 and 90 into 100 and 9.
    game.send(ACTION.DESTROY, cell).act(ACTION.DESTROY, cell);
    expect([purse(game), game.heard(GameEvent.DESTROY_BUIDING).length]).toEqual([refund, 1]);
    expect([game.core.getBuilding(cell.x, cell.y), game.core.board.isBuilding(cell.x, cell.y)]).toEqual([
      undefined,
      false,
    ]);
  });

  test('a ghost that strikes on at a sold building doesn’t fell the one that has taken its slot', () => {
    const game = match(DORM, { type: ROOM_TYPE.DOUBLE, users: [{}, { isMonster: 1 }] }).sleep();
    const cell = game.cell('_', 6);
    // The object is kept, because after the sale the list's slot belongs to another building and
    // no longer leads to this one.
    const sold = game.build(BUILD.TRAP, cell).seconds(30).at('_', 6);
    const { x, y } = LogicUtils.pointOf(cell);
    game.arrange((core) => core.monsters.get(0)?.moveTo({ x: x + 1000, y })).steps(1);
    // Full hit points show that no blow has landed yet, so the sale comes while the ghost is still
    // busy with the trap.
    expect(sold.hp).toBe(10);
    const heir = game.act(ACTION.DESTROY, cell).build(BUILD.TRAP, game.cell('_')).at('_');
    game.seconds(2);
    // The equal index is the point of the test: a blow that looked its target up by index would
    // now hit the heir.
    expect([sold.isKilled, heir.index]).toEqual([true, sold.index]);
    expect(game.core.buildings.get(heir.index)).toBe(heir);
    expect(game.heard(GameEvent.DESTROY_BUIDING)).toHaveLength(1);
  });

  test('a sleeper’s buildings are their own and the room’s doors', () => {
    const game = roommates();
    game.build(BUILD.CANNON, game.cell('_', 0)).build(BUILD.CANNON, game.cell('_', 1), 1);
    // Taken off their object, these functions have to work without this.
    const { getRoleBuildings, getBuildingCount, getBuildingAll, isMine } = LogicRoomUtils;
    const own = [game.at('<', 0), game.at('<', 1), game.at('b'), game.at('_')].map(({ index }) => index);
    expect(getRoleBuildings(game.role()).map(({ index }) => index)).toEqual(own);
    expect(new Set(game.core.getBuildingAll().flatMap((one) => (isMine(one) ? one.index : [])))).toEqual(new Set(own));
    // The cannon stands at level 1 but is counted for the id of level 2, so the group decides. The
    // room's doors don't count as the player's own.
    expect([BUILD.CANNON, BUILD.DOOR].map((group) => getBuildingCount(game.role(), idOf(group, 2)))).toEqual([1, 0]);
    expect(getBuildingAll(game.role().room)).toHaveLength(2);
  });
});

describe('nine equal buildings in a square', () => {
  const centres = (game: TestMatch) => [...game.core.eggs._eggCells].map(({ x, y }) => [x, y]);
  const tied = (game: TestMatch) => game.core.getBuildingAll().filter((one) => one.isBuffActive(BuildingBuff.eggTies));

  /** Four columns by three rows, with the one that completes both squares built last. */
  function filled(): TestMatch {
    const game = roommates();
    // Number 5, at 3,2, belongs to both squares. While it is missing neither can form, so building
    // it completes the two at the same moment.
    for (const nth of [0, 1, 2, 3, 4, 6, 7, 8, 9, 10, 11]) game.build(BUILD.CANNON, game.cell('_', nth));
    expect(centres(game)).toEqual([]);
    return game.build(BUILD.CANNON, game.cell('_', 5));
  }

  test('of two squares that overlap, the left one forms', () => {
    const game = filled();
    expect([centres(game), tied(game).length]).toEqual([[[3, 2]], 9]);
    // The event lists the square column by column from the left, and each column from y 3 up to y
    // 1.
    const columns = [8, 4, 0, 9, 5, 1, 10, 6, 2].map((nth) => game.at('_', nth));
    expect(game.heard(GameEvent.ADD_EGG_CELL)[0]?.[0].buildIds).toEqual(columns.map(({ index }) => index));
  });

  test.each([
    ['an upgrade in its middle ends it', ACTION.UPGRADE, 5, []],
    ['a sale at its edge lets the other one form', ACTION.DESTROY, 0, [[4, 2]]],
  ])('%s', (_, action, nth, left) => {
    // The 200 coins pay for the upgrade. Number 5 then differs from its neighbours in both
    // squares, so none is left. Selling number 0 spoils the left square only, and the one around
    // 4,2 takes over.
    const game = filled().lend(parseCosts('1_200'));
    game.act(action, game.cell('_', nth));
    expect([centres(game), tied(game).length]).toEqual([left, 9 * left.length]);
    expect(game.heard(GameEvent.DESTROY_EGG_CELL)).toHaveLength(1);
  });
});

describe('locked cells', () => {
  function holding(type: RewardType): TestMatch {
    const gifts = { gold: 30, lightning: 4, monster_lv: 1, building_id: `${idOf(BUILD.MINERAL)}`, weight2: '1' };
    // A single row leaves the draw no choice, so the reward is certain whatever the generator
    // gives.
    const unlockRewards = [{ id: 1, gift_type: `${type}`, weight1: '1', ...gifts }];
    return roommates({ tables: { unlockRewards } }).act(ACTION.ADD_LEVEL, { id: 2 });
  }

  test.each([
    [RewardType.GOLD, [90, 0], undefined],
    [RewardType.LIGHTNING, [0, 12], undefined],
    [RewardType.GHOST, [0, 0], undefined],
    [RewardType.BUILDING, [0, 0], 0],
  ])('two players open one in the same frame: reward %i goes to the first, once', (type, gain, owner) => {
    const game = holding(type);
    const cell = game.cell('u');
    game.send(ACTION.UNLOCK_CELL, cell, 0).act(ACTION.UNLOCK_CELL, cell, 1);
    // The gains are three times the table's values after ADD_LEVEL: 3 * 30 = 90 coins or 3 * 4 =
    // 12 energy.
    expect([purse(game, 0), purse(game, 1)]).toEqual([gain, [0, 0]]);
    expect(game.heard(GameEvent.UNLOCK_CELL)).toEqual([[cell.x, cell.y]]);
    expect([game.core.getBuilding(cell.x, cell.y)?.roleindex, game.core.monsters.count]).toEqual([owner, 0]);
    // The comparison has to be with undefined, because 0 is a valid owner. A building takes the
    // cell; the other rewards leave bare floor.
    expect(game.core.board._wallcells[cell.x]?.[cell.y]).toBe(owner === undefined ? OBJ.FLOOR : OBJ.BUILDING);
  });
});

/** Two sleepers, one with 10 coins and one with 20 and 5 energy: as much as the first two cells cost. */
function inFog(): TestMatch {
  const drawing = `
    ######...
    #FFfb#...
    #FFWb<.sg
    ######...`;
  // W is a cell like f that also carries a cloud. Cells marked F are locked until something beside
  // them is dug away.
  return match(drawing, { users: [{}, {}], legend: { W: ['f', { cloudid: 1, cloud: 1 }] } })
    .sleep('b', 0, 0)
    .sleep('b', 1, 1)
    .lend(parseCosts('1_10'), 0)
    .lend(parseCosts('1_20;2_5'), 1);
}

test('digging fog away loosens the fog around it and lifts its cloud, and gets dearer until the prices end', () => {
  const game = inFog();
  const { fog } = game.core;
  // User 0 pays his 10 coins for W, at 3,2. User 1 comes second to the same cell and keeps his
  // money for the next one.
  game.send(ACTION.EXPAND_CELL, game.cell('W')).act(ACTION.EXPAND_CELL, game.cell('W'), 1);
  expect(game.heard(GameEvent.CELL_FOG_REMOVE_CLOUD)).toEqual([[[game.cell('W')]]]);
  // Diagonal neighbours count too: 2,1 is loosened along with 2,2, while 1,1, two columns away,
  // stays locked.
  expect(game.heard(GameEvent.CELL_FOG_TO_EXCAVATE).map(String)).toEqual(['2,1', '2,2']);
  expect([1, 2, 3].map((x) => fog.getFogCell(x, 1)?.lock)).toEqual([FOG.LOCK, FOG.EXCAVATE, undefined]);

  // The second dig costs exactly what user 1 has, 20 coins and 5 energy. There is no third price,
  // so the cell at 2,1 stays although it has been loosened.
  game.act(ACTION.EXPAND_CELL, game.cell('f'), 1).act(ACTION.EXPAND_CELL, cellAt(2, 1), 1);
  expect([...purse(game, 0), ...purse(game, 1), fog.unclockCellCount]).toEqual([0, 0, 0, 0, 2]);
  expect(fog.getFogCell(2, 1)).toBeDefined();
});

test('who wants to dig when a friend has just made it too dear is told so, and owes nothing', () => {
  const game = inFog();
  // User 1 digs first and pays 10 of his 20 coins. That raises the price to 20 coins and 5 energy
  // before user 0's action runs, and his 10 coins no longer do.
  game.send(ACTION.EXPAND_CELL, game.cell('W'), 1).act(ACTION.EXPAND_CELL, game.cell('f'), 0);
  expect([purse(game, 0), purse(game, 1), game.core.fog.unclockCellCount]).toEqual([[10, 0], [10, 5], 1]);
  expect(game.heard(GameEvent.ACTION_REFUSED)).toEqual([[Lg.BUILD.NO_COIN]]);
});
