/*
 * Checks the state in which a match begins: buildings on the map, users turned into sleepers or
 * ghosts, their starting cells, and what duels and boss matches add. Most tests build a match from
 * a small drawn map and read the core before much time has passed. One creates GameCore directly
 * to listen to its random draws, and the last connects the skin manager to compare two stages of a
 * skin. The order of the set-up matters as much as its result, since later draws depend on the
 * earlier ones.
 */
import { expect, test } from 'vitest';
import { BUILD, OBJ } from '../../src/foundation/define/GameDefine';
import { GroupType, MONSTER_TYPE, RolePowerType } from '../../src/foundation/define/LogicDefine';
import { GameEvent } from '../../src/foundation/events/GameEvent';
import { connectLockstep } from '../../src/lockstep/above';
import { search1v1GhostMinDis } from '../../src/lockstep/core/searches';
import { GameCore } from '../../src/lockstep/GameCore';
import { LogicUtils } from '../../src/lockstep/tools/LogicUtils';
import { ACTION, ROOM_TYPE } from '../../src/net/protocol/MsgDefine';
import { SkinMgr } from '../../src/progression/skins/SkinMgr';
import { parseCosts } from '../../src/tables/costs';
import { startAfresh } from '../../tools/headless/headless';
import { match, usersOf } from '../support/match';
import { matchTables } from '../support/matchTables';

/**
 * A room with four beds in a row and one with a single bed, their doors facing each other. The row
 * of the start is y = 2, counted from the bottom.
 */
const DORMS = `
  ######.....####
  #bbbb#.....#b_#
  #____<..s..>__#
  ######.....####
  g.............g`;

/** The start is in row 7, as on every duel map. */
const DUEL = `B....... ${'........ '.repeat(6)} .s...... ${'........ '.repeat(6)} R.......`;
/**
 * The legend turns B and R into ghost homes of the two camps, fourteen rows apart in the same
 * column.
 */
const duel = () =>
  match(DUEL, {
    type: ROOM_TYPE.SOLE,
    users: [{ camp: 0 }, { camp: 1 }],
    legend: { B: ['g', { camp: GroupType.BLUE }], R: ['g', { camp: GroupType.RED }] },
  });

const cellText = (actor: { x: number; y: number }): string => Object.values(LogicUtils.cellOf(actor)).join();

test('rooms begin with their beds and open doors, unannounced; a bed pairs with the last neighbour found', () => {
  const game = match(DORMS);
  const beds = [0, 1, 2, 3, 4].map((nth) => game.at('b', nth));
  // Pairs needn't be mutual. The second bed touches the first and the third and keeps the third,
  // which in turn keeps the fourth. The single bed has no partner.
  expect(beds.map((bed) => bed.partner && beds.indexOf(bed.partner))).toEqual([1, 2, 3, 2, undefined]);
  const [bed, door] = [game.at('b'), game.at('<')];
  expect([bed.role, bed.level, door.closed, door.dir]).toEqual([undefined, 1, false, game.map.arrDoors[0]?.dir]);
  expect([bed, door].map(({ x, y }) => game.core.board._wallcells[x]?.[y])).toEqual([OBJ.BUILDING, OBJ.DOOR]);
  // Seven buildings are the five beds and two doors; none of them was announced.
  expect([game.core.getBuildingAll().length, game.heard(GameEvent.ADD_BUILDING)]).toEqual([7, []]);
});

test('users become sleepers and ghosts in their order; only who left without a name is passed over', () => {
  const ghost = { isMonster: 1, monsterskin: 3 };
  // A ghost, one who has left and is dropped, one who has left but is played on by the computer,
  // and an ordinary sleeper.
  const users = [ghost, { exit: 1, openid: '' }, { exit: 1, ai: 1 }, { skin: 5, car: 7, build3: 9 }];
  const game = match(DORMS, { type: ROOM_TYPE.DOUBLE, users });
  const { core } = game;
  expect([0, 1, 2, 3].map((user) => core.getUser(user)?.nickName)).toEqual(['玩家0', undefined, '玩家2', '玩家3']);
  // User numbers and actors are separate: user 0 is no sleeper and user 3 no ghost. The player of
  // this device is user 0, so mine is empty and mineMonster is set.
  expect([core.getRole(0), core.getMonster(3), core.mine]).toEqual([undefined, undefined, undefined]);
  expect([core.isMonsterState, core.myindex, core.mineMonster?.skin]).toEqual([true, -1, 4]);
  expect([game.ghost().isAtHome, game.ghost().isAI, game.role(0).isAI]).toEqual([true, false, true]);
  // Sleepers are numbered without the ghost and the dropped user, so user 3 is role 1. Its build3
  // ends up under the cannon.
  const { skin, car, grade, buildActions, isAI } = game.role(1);
  expect([skin, car, grade, buildActions[BUILD.CANNON], buildActions[BUILD.BED], isAI]).toEqual([5, 7, 1, 9, 0, false]);
});

test('where nobody has chosen to be the ghost, the computer is, and the match comes to its end', () => {
  const game = match(DORMS, { type: ROOM_TYPE.DOUBLE, users: [{}, {}] })
    .sleep('b', 0, 0)
    .sleep('b', 1, 4);
  expect([game.core.monsters.count, game.ghost().isAI, game.core.isMonsterState]).toEqual([1, true, false]);
  // The sleepers lie in different rooms, so the ghost has to get through both. The cap on playing
  // time stops the loop if it doesn't.
  while (game.core.roles.some(({ isKilled }) => !isKilled) && game.core.playTime < 600) game.seconds(10);
  expect(game.core.roles.map(({ isKilled }) => isKilled)).toEqual([true, true]);
});

test('three sleepers start on three of the four cells at the start', () => {
  // No two sleepers may share a cell, whatever the seed. Taken together, the six seeds must reach
  // all four cells.
  const starts = [1, 2, 3, 4, 5, 6].map((seed) => match(DORMS, { seed, users: [{}, {}, {}] }).core.roles.map(cellText));
  expect(starts.map((cells) => new Set(cells).size)).toEqual([3, 3, 3, 3, 3, 3]);
  expect(new Set(starts.flat())).toEqual(new Set(['6,2', '7,2', '8,2', '9,2']));
});

// Every draw moves the same generator on, so one that is added, dropped or moved changes the
// results of those after it for the same seed. The list records the range asked for, not the
// number drawn.
test('the set-up draws for beds, starts, the computer’s sleepers, homes and the computer’s ghost, in this order', () => {
  const draws: string[] = [];
  const setup = { seed: 1, map: match(DORMS).map, tables: matchTables(), filterAI: false };
  const core = new GameCore(setup, { fire() {}, onDraw: ({ min, max }) => draws.push(`${min}-${max}`) });
  core.initModeData(ROOM_TYPE.DOUBLE);
  core.initUsers(usersOf([{}, {}, {}, {}]), 0);
  expect(draws).toEqual(['0-1', '0-1', ...Array(7).fill('0-6'), '1-6', '1-6', '0-1', '0-1', '1-15']);
  // Four users, then two sleepers and a ghost run by the computer.
  expect([...core.roles, ...core.monsters].map(({ isAI }) => Number(isAI))).toEqual([0, 0, 0, 0, 1, 1, 1]);
});

test('a duel’s players start on their camps’ rows, and are hunted by the other camp until they die', () => {
  const game = duel();
  const { camps, roles } = game.core;
  expect(roles.map((role) => [role.ghostKingGroup, cellText(role), role.power])).toEqual([
    [GroupType.RED, '1,7', RolePowerType.master],
    [GroupType.BLUE, '5,13', RolePowerType.master],
  ]);
  camps.addGroupRole(game.role(0), GroupType.BLUE);
  expect([GroupType.BLUE, GroupType.RED].map((camp) => camps.searchRole(camp)?.index)).toEqual([0, 1]);
  // A single hit point is enough to kill a sleeper. The search then finds nobody for that camp,
  // but the dead one keeps its ghostKingGroup.
  game.role(0).subHP(1);
  expect([camps.searchRole(GroupType.BLUE), game.role(0).ghostKingGroup]).toEqual([undefined, GroupType.RED]);
});

test('a camp is shown the nearest ghost of the other camp, not its own', () => {
  const game = duel();
  const nearest = () => search1v1GhostMinDis(game.core, LogicUtils.pointOf(game.cell('B')), GroupType.BLUE);
  // The one ghost so far belongs to the asking camp, so the search comes back empty.
  game.core.camps.sendGhost(GroupType.BLUE, 1, MONSTER_TYPE.common);
  expect(nearest().ghost).toBeUndefined();
  for (let i = 0; i < 2; i++) game.core.camps.sendGhost(GroupType.RED, 1, MONSTER_TYPE.common);
  const { ghost, len, ghosts } = nearest();
  // Index 0 is the camp's own ghost. Both red ones are fourteen cells away, and the first of them
  // is taken.
  expect([ghost?.index, len, ghosts.length]).toEqual([1, LogicUtils.indexToLogic(14), 2]);
});

test('only a map with fog has a boss, and whatever happens in a match leaves the map as it was', () => {
  expect(match(DORMS, { type: ROOM_TYPE.BOSS }).seconds(1).core.boss).toBeUndefined();
  const game = match(DORMS.replace('____', 'Ffu_'), { type: ROOM_TYPE.BOSS });
  // A deep copy, because comparing the map with itself would hide a change made during play.
  const before = structuredClone(game.map);
  // The loan pays for the cells. The cannon then goes on the cell that was opened, so the board
  // really changes while the map must not.
  game.sleep().lend(parseCosts('1_10')).act(ACTION.EXPAND_CELL, game.cell('f')).act(ACTION.UNLOCK_CELL, game.cell('u'));
  game.build(BUILD.CANNON, game.cell('f')).seconds(31);
  expect([game.core.boss?.level, game.core.fog.unclockCellCount]).toEqual([100, 1]);
  expect(game.map).toEqual(before);
});

test('another player’s skin shows at their own stage, not at the one saved on this device', () => {
  const screens = startAfresh(1);
  // Stands for the managers that this test doesn't reach.
  const unused = undefined as never;
  connectLockstep({ SkinMgr: SkinMgr.inst, FlashTextMgr: screens, NetMgr: unused, FileMgr: unused });
  const role = match(DORMS, { users: [{}, { skin: 11, skinlv: 2 }] }).role(1);
  const { id, stage_res } = role.skinConfig ?? { id: 0, stage_res: '' };
  // The stages are listed in order. After a fresh start this device shows the first, while the
  // other player's skinlv of 2 selects the second.
  expect([SkinMgr.inst.getSkinRes(id), role.skinRes]).toEqual(stage_res.split(';').slice(0, 2));
});
