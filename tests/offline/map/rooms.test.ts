/*
 * Plays small houses drawn as text and checks what the map makes of them: which cells, walls and
 * doors form a room, where ways lead, who gets which bed, and whom a camp's ghosts hunt. Each
 * drawing goes through play, and the tests pick cells and buildings out of the game by their drawn
 * character and a number that counts from 0 in reading order. Positions are written as x,y from
 * the top left corner at 0,0, so a row or column added to a drawing shifts the expected values.
 */
import { describe, expect, test } from 'vitest';
import { BUILD, GameModeType } from '../../../src/foundation/define/GameDefine';
import { type Cell, cellAt } from '../../../src/foundation/grid/Cell';
import type { AIRole } from '../../../src/offline/actors/roles/AIRole';
import { GroupMgr } from '../../../src/offline/map/GroupMgr';
import { RoomUtils } from '../../../src/offline/map/RoomUtils';
import type { RoomRecord } from '../../../src/offline/map/rooms';
import { SelectMapMgr } from '../../../src/tables/SelectMapMgr';
import { play, type TestGame } from '../../support/play';
import { allInBed, FOUR_CAMPS, firstOf, ONE_ROOM, SIX_ROOMS } from './houses';

const places = (cells: readonly Cell[]): string => cells.map(({ x, y }) => `${x},${y}`).join(' ');
/**
 * Adds the zone's size after a colon, so 4,1:2 is the cell at 4,1 in a zone of size 2.
 */
const zones = ({ cells }: RoomRecord): string => cells.map(({ x, y, size }) => `${x},${y}:${size}`).join(' ');
const roommate = (game: TestGame, index: number): AIRole => game.map.players[index] as AIRole;

/**
 * Five beds in three rooms, in reading order: 0 and 1 side by side on the left, 2 and 4 one above
 * the other in the middle, 3 alone on the right. Two tests rely on these numbers and positions.
 */
const SHARED_ROOMS = `
  ###########
  #bb_#b_#b_#
  #___#b_#__#
  #^###^##^##
  ...........
  .....s...##
  .........#g`;

describe('rooms', () => {
  test('a room is found from its first bed, and beds side by side are a double bed', () => {
    const game = play(SHARED_ROOMS);
    // A room's id is the number of its first bed. Bed 1 belongs to room 0 and bed 4 to room 2, so
    // the ids have gaps and are no index into the list of rooms.
    expect(game.map.getRooms().map(({ id, beds }) => [id, places(beds)])).toEqual([
      [0, '1,1 2,1'],
      [2, '5,1 5,2'],
      [3, '8,1'],
    ]);
    const partners = game.cells('b').map((_, nth) => game.building('b', nth).partner);
    // Sharing a room is not enough to be partners: beds 2 and 4 touch vertically and have none.
    expect(partners).toEqual([game.building('b', 1), game.building('b', 0), undefined, undefined, undefined]);
  });

  test('floor and walls are listed from the door inwards, and each door knows the corridor before it', () => {
    const game = play(`
      .#####
      s>__b#
      g#####`);
    const { cells, walls, doors } = game.building('b').room;
    expect(places(cells)).toBe('2,1 3,1');
    // Each number is the distance in steps from the door at 1,1, so a rising row proves the order.
    // The two far corners at 5,0 and 5,2 would give 5 and are not listed.
    expect(walls.map(({ x, y }) => x - 1 + Math.abs(y - 1))).toEqual([1, 1, 2, 2, 3, 3, 4, 4, 4]);
    expect(doors.map(RoomUtils.getDoorOutCell)).toEqual([cellAt(0, 1)]);
    expect(game.map.board.getOutCell(game.cell('>'))).toEqual(cellAt(0, 1));
  });

  // The bed is at 1,1 and the inner door at 3,1, so 2,1 lies on the bed's side and 4,1 behind the
  // door. Size 0 stands for floor that belongs to nobody.
  test.each([
    ['without a size leaves the floor outside it to nobody', '<', '2,1:1 4,1:0'],
    ['with a size gives it to all that lies behind it', 'D', '2,1:1 4,1:2'],
  ])('an inner door %s', (_, door, expected) => {
    const game = play(`#####.. #b_${door}_sg #####..`, { legend: { D: ['<', { size: 2 }] } });
    expect(zones(game.building('b').room).split(' ').sort().join(' ')).toBe(expected);
  });

  test('the small room belongs to the first room, once, and is marked', () => {
    const game = play('####### #b_#mm# #^###^# ..s...g', { arrange: () => SelectMapMgr.inst.setSmallRoom(true) });
    const { room } = game.building('b');
    // The two m cells carry state, the floor at 2,1 does not. Joined twice, they would make five
    // cells instead of three.
    expect(places(room.cells.filter(({ state }) => state))).toBe('4,1 5,1');
    expect(room.cells).toHaveLength(3);
    expect(RoomUtils.getBuildingDoorAll(room)).toEqual([game.building('^', 1)]);
  });

  test('free cells are those without a building, a lock or fog; eggs may also lie on locked ones', () => {
    // After the bed come free floor at 2,1, floor at 3,1 that is built on below, the locked u at
    // 4,1 and the fog f at 5,1.
    const game = play('#######. #b__uf<s #######g', { mapRow: 405 }).sleep();
    game.build(firstOf(BUILD.MINERAL), game.cell('_', 1));
    const { room } = game.building('b');
    expect(places(RoomUtils.getUnBuildingCellAll(room))).toBe('2,1');
    // Nine cells are asked for and two come back, so the count is an upper limit. The fog cell
    // handed in as second argument is not among them.
    expect(places(RoomUtils.getRandomBuildingCellPosList(room, [game.cell('f')], 9))).toBe('4,1 2,1');
    expect(RoomUtils.getRandomBuildingCellPosList(room, [], 2)).toHaveLength(2);
  });
});

describe('ways', () => {
  test('a way that is newly found begins with its start, unless it is short; a remembered one never does', () => {
    const { map } = play(`${'.'.repeat(25)} ${'#'.repeat(22)}sg.`);
    const columns = (from: number, to: number): number[] =>
      map.getPath(cellAt(from, 0), cellAt(to, 0)).map(({ x }) => x);
    // The calls run from left to right, so 0 to 3 is first searched and then remembered. Two steps
    // still count as short and come without the start, three do not.
    expect([columns(0, 0), columns(0, 2), columns(0, 3), columns(0, 3)]).toEqual([[], [1, 2], [0, 1, 2, 3], [1, 2, 3]]);
    // The way of 21 steps displaces the remembered one to 3, which is searched anew and begins at
    // 0 again. The long way survives that second search, hence the 1.
    expect([columns(0, 21)[0], columns(0, 3)[0], columns(0, 21)[0]]).toEqual([0, 0, 1]);
    // Emptying the returned array must not harm the remembered way, so a caller may use up what he
    // gets.
    map.getPath(cellAt(0, 0), cellAt(21, 0)).length = 0;
    expect(columns(0, 21)).toHaveLength(21);
  });

  test('ways lead through doors and buildings, but not through walls or off the map', () => {
    const game = play(ONE_ROOM).sleep();
    const [start, bed] = [game.cell('s'), game.cell('b')];
    expect(game.map.getPath(start, bed)).toContainEqual(game.cell('<'));
    expect([game.map.getPath(start, game.cell('g')), game.map.getPath(start, cellAt(-1, 99))]).toEqual([[], []]);
  });

  test.each([
    ['a sleeper', false, [true, true, false, false, false, true]],
    ["the double mode's ghost", true, [true, true, true, false, false, true]],
  ])('wall, closed door, building, floor, home and the outside stop %s so', (_, isGhost, expected) => {
    // The two cases differ in the third flag alone: a building stops the ghost, while the sleeper
    // can pass it.
    const game = play(ONE_ROOM, { mode: GameModeType.DOUBLE, arrange: (map) => map.setGhostState(isGhost) });
    const { map } = game;
    const bed = game.building('b');
    // The bed may already have its sleeper and 1,1 its building. The sleeper has to come first,
    // because he is the owner handed to build.
    if (!bed.role) game.sleep();
    const built = map.getBuilding(1, 1) ?? game.build(firstOf(BUILD.MINERAL), cellAt(1, 1), bed.role as AIRole);
    const cells = [game.cell('#'), game.cell('<'), built, game.cell('s'), game.cell('g'), cellAt(-1, 0)];
    expect(cells.map(({ x, y }) => map.isWall(x, y))).toEqual(expected);
    map.doors.dealDoor(bed.room, false);
    expect(map.isWall(game.cell('<').x, game.cell('<').y)).toBe(false);
  });

  test('a door and a bed are within reach only while nobody sleeps there', () => {
    const game = play('####. #b_<s ####g');
    const { board } = game.map;
    // This one floor cell touches both bed and door, so the undefined after sleep comes from the
    // sleeper and not from the distance.
    const between = game.map.cellPos(game.cell('_'));
    expect([board.contactDoor(between), board.contactBed(between)]).toEqual([game.building('<'), game.building('b')]);
    game.sleep();
    expect([board.contactDoor(between), board.contactBed(between)]).toEqual([undefined, undefined]);
  });
});

describe('beds', () => {
  test('the computer fills the shared rooms first, and closes their doors', () => {
    const house = `
      ############
      #bb_#b_#bb_#
      #___#__#__b#
      #^###^##^###
      ............
      .....s....##
      ..........#g`;
    const game = play(house, { mode: GameModeType.NORMAL }).seconds(15);
    // The rooms have 2, 1 and 3 beds. Five sleepers fill the two shared rooms exactly, and the
    // single bed stays empty behind its open door.
    expect(game.map.getRooms().map((room) => RoomUtils.getRoomRoles(room).length)).toEqual([2, 0, 3]);
    expect([0, 1, 2].map((nth) => game.building('^', nth).closed)).toEqual([true, false, true]);
  });

  test('in a divided room each sleeper gets the door and the leftovers of his own zone', () => {
    // D divides the room: bed b and the floor at 2,1 on one side, the floor at 4,1 and 5,1 with
    // bed B of size 2 on the other. The size 3 of E matches no bed, so that door has no owner.
    const game = play('########. #b_D__BEs ########g', {
      mode: GameModeType.NORMAL,
      legend: { B: ['b', { size: 2 }], D: ['<', { size: 2 }], E: ['<', { size: 3 }] },
    });
    const { mine, map } = game.sleep(game.building('B'));
    expect([mine.power, game.building('D').role, game.building('E').role]).toEqual([2, mine, null]);
    const [outer, inner] = [0, 1].map((nth) => game.build(firstOf(BUILD.CANNON), game.cell('_', nth)));
    // Asked for a type, the sleeper gets what stands in his own zone. Asked without one, he also
    // gets the cannon at 2,1 and the door E.
    expect(RoomUtils.getRoleBuildings(mine, BUILD.CANNON)).toEqual([inner]);
    expect(RoomUtils.getRoleBuildings(mine)).toEqual(expect.arrayContaining([outer, inner, game.building('E')]));

    map.beds.playerGetUp(mine);
    game.sleep(game.building('b'), roommate(game, 0));
    // The cannon at 2,1 passes to the new sleeper of the first zone. The one at 4,1 still names
    // its old owner, though he has left his bed.
    expect([outer?.role, inner?.role]).toEqual([roommate(game, 0), mine]);
  });

  test('who gets up leaves his things, and has them again when he lies down; the room gives its gift once', () => {
    const game = play('#####. #bT_<s #####g', { legend: { T: ['_', { buildid: 1101 }] } }).sleep();
    const { map, mine } = game;
    const [gift, bed] = [game.building('T'), game.building('b')];
    // With money to spare, a later false for isCanUpgrade comes from getting up and not from a
    // lack of coins.
    map.actions.addCoin(1e6);
    map.actions.addEnergy(1e6);
    map.buildings.checkBuildingUpgrade();
    expect(bed.isCanUpgrade).toBe(true);

    map.beds.playerGetUp(mine);
    expect([bed.room.isLock, bed.isCanUpgrade, mine.isSleep, mine.getAllBuildings()]).toEqual([
      false,
      false,
      false,
      [],
    ]);
    game.sleep();
    expect(mine.getAllBuildings()).toEqual([game.building('<'), bed, gift]);
    // The three buildings on the map are door, bed and gift; a second gift would make four.
    expect([bed.isCanUpgrade, mine.bedInCount, map.getBuildingAll().length]).toEqual([true, 2, 3]);
  });

  test('who comes too late goes for the nearest free bed', () => {
    const game = play(SIX_ROOMS, { mode: GameModeType.NORMAL }).sleep();
    const late = roommate(game, 0);
    game.sleep(game.building('b', 4), roommate(game, 2));
    late.standOn(cellAt(14, 2));
    game.map.beds.researchBed(late);
    expect(late.pathPoints.at(-1)).toEqual(game.map.cellPos(game.cell('b', 5)));
  });

  test('after a dance the computer leaves the first bed of a shared room alone, and who finds none stays', () => {
    const game = play(SHARED_ROOMS, { mode: GameModeType.DANCE });
    game.map.beds.setAiBedPos();
    // A player without a path adds nothing here, because slice of an empty list is empty. Beds 1,1
    // and 5,1 stay free as the first of shared rooms, while 8,1 is taken since its room has no
    // other.
    const goals = game.map.players.flatMap((role) => role.pathPoints.slice(-1)).map((at) => game.map.cellOf(at));
    expect(places(goals.sort((a, b) => a.x - b.x))).toBe('2,1 5,2 8,1');
  });
});

test("camps follow the beds, and a camp's ghosts go for the others in their order", () => {
  const game = allInBed(play(FOUR_CAMPS, { mode: GameModeType.GHOST_KING }));
  const camps = GroupMgr.inst;
  const kingOf = (camp: number): AIRole => game.building(String(camp)).role as AIRole;
  const hunted = [3, 2, 4].map((camp) => {
    // Read before the removal, since the next king becomes the target once this one is out of the
    // group. Camp 1 hunts 3, then 2, then 4, and has no target left after that.
    const isHunted = camps.searchRoleIdx(1) === kingOf(camp).roleIndex;
    camps.removeGroupRole(kingOf(camp));
    return isHunted;
  });
  expect([...hunted, camps.searchRoleIdx(1)]).toEqual([true, true, true, undefined]);

  const [first, second] = [game.spawn({ group: 1 }), game.spawn({ group: 2 })];
  expect(camps.searchGhostId(2)).toContain(first.ghostIndex);
  expect(camps.searchGhostId(2)).not.toContain(second.ghostIndex);
  game.map.ghostDead(first);
  expect(camps.searchGhostId(2)).not.toContain(first.ghostIndex);
  // The second ghost is still alive here, so the empty list below shows that the reset cleared its
  // group.
  game.map.reset();
  expect(GroupMgr.inst.getGhostByGroup(2)).toEqual([]);
});
