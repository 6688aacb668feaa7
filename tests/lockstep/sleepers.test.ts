/*
 * Plays short matches on drawn maps and checks what sleepers can do: walk up to walls, use doors
 * and beds, and what their deaths, purses and buffs lead to. A test has match build a core from
 * the drawing, sends actions with act or changes the core directly through arrange, and lets steps
 * or seconds pass. It then reads the core's state or the events gathered since the start or the
 * last forget. The calls chain and their order matters, because a step applies what was sent
 * before it.
 */
import { describe, expect, test } from 'vitest';
import { BUILD, OBJ } from '../../src/foundation/define/GameDefine';
import { CELL_LOGIC_WIDTH, EGG_DIR, RoleBuff } from '../../src/foundation/define/LogicDefine';
import { GameEvent } from '../../src/foundation/events/GameEvent';
import { type Cell, cellAt } from '../../src/foundation/grid/Cell';
import { LogicUtils } from '../../src/lockstep/tools/LogicUtils';
import { ACTION } from '../../src/net/protocol/MsgDefine';
import { match, type TestMatch } from '../support/match';
import { idOf } from '../support/matchTables';

/**
 * Columns count from the left and rows from the bottom line up, both from 0, so the door is on (6,
 * 1), the start on (9, 1) and the beds on (1, 2) and (2, 2). A sign that occurs more than once is
 * numbered from the top line down, left to right.
 */
const DORM = `
  #######....#
  #bb___#....#
  #___T_<..s.#
  #######...g#`;
/**
 * A T is floor that already carries a trap. No sleeper owns it, so its roleindex stays undefined
 * even when the room is taken.
 */
const legend = { T: ['_', { buildid: idOf(BUILD.TRAP) }] } as const;

/**
 * Sets user 0 on the cell's point through the core and not by a MOVE action, so a test can pick
 * any starting cell.
 */
function standingOn(game: TestMatch, cell: Cell): TestMatch {
  return game.arrange((core) => core.roles[0]?.moveTo(LogicUtils.pointOf(cell)));
}

/** In cells, to the nearest quarter. */
function place(game: TestMatch): number[] {
  // Positions are divided by the cell width, so a whole number is the middle of a cell. Rounding
  // to quarters hides small differences: 3.8 cells become 15.2 quarters, then 15, and so 3.75.
  const { x, y } = game.role();
  return [x, y].map((value) => Math.round((4 * value) / CELL_LOGIC_WIDTH) / 4);
}

describe('walking', () => {
  test.each([
    ['left', -300, 0, [0.75, 2]],
    ['up', 0, 300, [4, 2.25]],
    ['down', 0, -300, [4, 0.5]],
    ['up and right, along the wall into the corner', 212, 212, [5.25, 2.25]],
  ])('going %s ends before the wall', (_, vx, vy, end) => {
    // He starts on (4, 2). The wall in column 0 reaches to 0.5 and he halts at 0.75, a quarter of
    // a cell before it, and the same gap holds to the right and above. Downwards he gets as far as
    // 0.5, the border of the wall row itself.
    const game = match(DORM, { legend });
    standingOn(game, game.cell('_', 1)).act(ACTION.MOVE, { vx, vy }).seconds(3);
    expect(place(game)).toEqual(end);
  });

  test('the edge of the map is a wall', () => {
    // Column 9 is open floor up to the top row, row 3, so nothing but the map's own edge at 3.5
    // can hold him at 3.25.
    const game = match(DORM, { legend });
    expect(place(standingOn(game, game.cell('s')).act(ACTION.MOVE, { vy: 300 }).seconds(3))).toEqual([9, 3.25]);
  });

  test('the scene hears of setting out and of stopping, and of every new direction', () => {
    const { ROLE_MOVE, ROLE_IDLE, ROLE_V } = GameEvent;
    // Setting out gives ROLE_MOVE and ROLE_V, the turn only ROLE_V, and the MOVE without a speed,
    // which means stop, gives ROLE_IDLE and ROLE_V.
    const game = match(DORM, { legend }).act(ACTION.MOVE, { vx: 300 }).act(ACTION.MOVE, { vy: 300 }).act(ACTION.MOVE);
    expect(game.order(ROLE_MOVE, ROLE_IDLE, ROLE_V)).toEqual([ROLE_MOVE, ROLE_V, ROLE_V, ROLE_IDLE, ROLE_V]);
  });

  test('at every new cell the own player is told of the door and the free bed in reach', () => {
    const game = match(DORM, { legend, users: [{}, {}] });
    // User 1 walks here while user 0 stands still, and nothing is reported, since these events are
    // for the own player's steps alone.
    game.act(ACTION.MOVE, { vx: -300 }, 1).seconds(1);
    expect(game.order(GameEvent.CONTECT_BEDOFF, GameEvent.CONTECT_DOOROFF)).toEqual([]);

    // User 1 takes the first bed, so the second one, in column 2, is the only free bed that user 0
    // can come upon.
    standingOn(game.sleep('b', 1, 0), game.cell('s'))
      .act(ACTION.MOVE, { vx: -300 })
      .seconds(5);
    const { CONTECT_DOOR, CONTECT_DOOROFF, CONTECT_BED, CONTECT_BEDOFF } = GameEvent;
    // Every cell entered yields one event of the pair, either in reach or not. He starts in column
    // 9 and walks left, so the event at index i belongs to column 9 - i. The door in column 6 is
    // thus reported from 7, 6 and 5.
    const columnsWith = (on: typeof CONTECT_DOOR | typeof CONTECT_BED, off: Parameters<TestMatch['order']>[0]) =>
      game.order(on, off).flatMap((event, i) => (event === on ? 9 - i : []));
    expect(columnsWith(CONTECT_DOOR, CONTECT_DOOROFF)).toEqual([7, 6, 5]);
    expect(columnsWith(CONTECT_BED, CONTECT_BEDOFF)).toEqual([3, 2, 1]);
    expect(game.heard(CONTECT_BED).every(([bed]) => bed === game.at('b', 1))).toBe(true);
  });
});

describe('doors', () => {
  /** Its code for the path finder, and whether it stops a sleeper. */
  function doorway(game: TestMatch): [OBJ | undefined, boolean] {
    // The board keeps two separate answers for a door cell, and they are opposite: closed is FLOOR
    // for the path finder and a wall for sleepers, open is WALL for the path finder and no wall
    // for sleepers.
    const { x, y } = game.cell('<');
    return [game.core.board._wallcells[x]?.[y], game.core.board.isWall(x, y)];
  }

  test('a closed door stops sleepers but no search, and one opened again is the other way round', () => {
    const game = match(DORM, { legend });
    // A param1 of 1 closes the door, and the action without it opens the door again.
    expect(doorway(game.act(ACTION.DOOR, { ...game.cell('<'), param1: 1 }))).toEqual([OBJ.FLOOR, true]);
    expect(doorway(game.act(ACTION.DOOR, game.cell('<')))).toEqual([OBJ.WALL, false]);
    expect(game.heard(GameEvent.DEAL_DOOR)).toHaveLength(2);
  });

  test('after thirty seconds a door that was left open is shut for good', () => {
    const game = match(DORM, { legend });
    const door = game.at('<');
    // At 64 steps a second, thirty seconds are 1920 steps. The act takes one and 1918 follow, so
    // the match is one step short of the limit, with the door still open and the countdown at 1.
    game.act(ACTION.DOOR, door.cell).steps(1918).forget();
    expect([door.closed, game.core.countDownTime]).toEqual([false, 1]);
    game.steps(1).act(ACTION.DOOR, door.cell);
    // The one DEAL_DOOR comes from the automatic shutting. The attempt to open the door afterwards
    // adds none and leaves the door as it is.
    expect([doorway(game), game.heard(GameEvent.DEAL_DOOR).length]).toEqual([[OBJ.FLOOR, true], 1]);
    expect(game.core.doors.contactDoor(door.point)).toBeUndefined();
  });
});

test.each([
  [300, 'out of', [10.25, 1]],
  [-300, 'into', [0.75, 1]],
])('who stands in the doorway when the doors lock can walk on at %i, %s the room, and not back', (vx, _, end) => {
  const game = match(DORM, { legend }).seconds(29);
  // He is put into the doorway at 29 seconds and the lock falls at 30, while he stands there. The
  // cell turns into a wall around him, yet he must not get stuck in it.
  game.stand(game.cell('<')).seconds(2).act(ACTION.MOVE, { vx }).seconds(3);
  expect([game.at('<').isLock, place(game)]).toEqual([true, end]);
  // Once he has left the doorway it is a wall for him too. On the way back he is held in the next
  // cell, column 7 outside or column 5 inside.
  game.act(ACTION.MOVE, { vx: -vx }).seconds(3);
  expect(LogicUtils.cellOf(game.role()).x).toBe(game.cell('<').x + Math.sign(vx));
});

test.each([
  ['door', 2, 3],
  ['bed', 2, 3],
])('a %s can be reached from %i cells away, but not from %i', (what, near, far) => {
  // Each distance gets a match of its own, because a door closed or a bed taken in the first try
  // would make the second one look successful.
  const usedFrom = (cells: number): boolean => {
    const game = match(DORM, { legend });
    const thing = game.at(what === 'door' ? '<' : 'b');
    game.stand(cellAt(thing.x + cells, thing.y));
    game.act(what === 'door' ? ACTION.DOOR : ACTION.SLEEP, { ...thing.cell, param1: 1 });
    return thing.closed || thing.isSleep;
  };
  expect([usedFrom(near), usedFrom(far)]).toEqual([true, false]);
});

test.each([
  ['door', ACTION.DOOR],
  ['bed', ACTION.SLEEP],
])('a tap on a %s that he runs past counts, though he is far beyond it when it arrives', (what, action) => {
  const game = match(`
    #######........#
    #b____#........#
    #_____<......s.#
    #######.......g#`);
  const thing = game.at(what === 'door' ? '<' : 'b');
  // The fifth floor cell is (1, 1), right below the bed and in the door's row, so this run starts
  // within reach of the bed and leads through the doorway.
  game.stand(game.cell('_', 4)).act(ACTION.MOVE, { vx: 300 }).seconds(5);
  expect(LogicUtils.cellOf(game.role()).x - thing.x).toBeGreaterThan(5);
  // By now he is more than five cells beyond the thing, while two is the limit for someone who
  // stands. The tap must therefore be judged by where he has been, not only by where he is.
  game.act(action, { ...thing.cell, param1: 1 });
  expect(thing.closed || thing.isSleep).toBe(true);
});

describe('beds', () => {
  test('who lies down stays there, and the room’s own buildings appear with the first sleeper', () => {
    const game = match(DORM, { legend, users: [{}, {}] }).act(ACTION.MOVE, { vx: 300 });
    // User 0 takes the first bed and user 1 then tries the same one in vain. The refused try
    // leaves no ROLE_INBED, which is why only two are expected below.
    game.sleep('b', 0, 0).sleep('b', 1, 0);
    expect(game.role(1).isSleep).toBe(false);
    game.sleep('b', 1, 1).seconds(1);
    const { ADD_BUILDING, ROLE_INBED } = GameEvent;
    expect(game.order(ADD_BUILDING, ROLE_INBED)).toEqual([ADD_BUILDING, ROLE_INBED, ROLE_INBED]);
    expect([place(game), game.at('b', 1).roleindex, game.at('T').roleindex]).toEqual([[1, 2], 1, undefined]);
  });

  test.each<[string, (game: TestMatch) => unknown]>([
    ['lies in another one', (game) => game.send(ACTION.SLEEP, game.cell('b', 0))],
    ['is dead', (game) => game.arrange((core) => core.roles[0]?.subHP(1))],
  ])('a bed stays free when who tapped it %s by the time the tap arrives', (_, meanwhile) => {
    const game = match(DORM, { legend, users: [{}, {}] });
    // Whatever happens here goes before the tap on the second bed, so that tap meets a sleeper who
    // already lies elsewhere or is dead.
    meanwhile(game);
    expect(game.sleep('b', 0, 1).at('b', 1).isSleep).toBe(false);
    // The refused tap must leave no claim on the bed: user 1 can still take it.
    expect(game.sleep('b', 1, 1).at('b', 1).roleindex).toBe(1);
  });

  test.each([
    [9, 10, EGG_DIR.RIGHT],
    [10, 9, EGG_DIR.LEFT],
  ])('skins %i and %i in a double bed are a couple until one of them dies', (left, right, dir) => {
    const game = match(DORM, { legend, users: [{ skin: right }, { skin: left }] });
    game.sleep('b', 1, 0).sleep('b', 0, 1);
    // The ids follow the beds and not the users: user 1 lies in the left bed, so he comes first.
    // The direction depends on which of the two skins lies on the left.
    const couple = { index: 0, ...game.cell('b'), ids: [1, 0], dir };
    expect(game.heard(GameEvent.ADD_EGG_ROLE_CELL)).toEqual([[couple]]);
    expect(game.role(1).isBuffActive(RoleBuff.egg)).toBe(true);
    game.role(0).subHP(1);
    expect(game.heard(GameEvent.DESTROY_EGG_ROLE_CELL)).toEqual([[couple]]);
    expect(game.role(1).isBuffActive(RoleBuff.egg)).toBe(false);
  });

  test('two of the same skin are no couple', () => {
    const game = match(DORM, { legend, users: [{ skin: 9 }, { skin: 9 }] });
    expect(game.sleep('b', 0, 0).sleep('b', 1, 1).heard(GameEvent.ADD_EGG_ROLE_CELL)).toEqual([]);
  });
});

test('one blow kills a sleeper and stops their own buildings, but not the door or a roommate’s', () => {
  const game = match(DORM, { legend, users: [{}, {}] });
  game.sleep('b', 0, 0).sleep('b', 1, 1).build(BUILD.MINERAL, game.cell('_', 0));
  game.build(BUILD.CANNON, game.cell('_', 1), 1).role().subHP(1);
  // User 0 owned the first bed and the mineral. Of the six buildings the other four go on: the
  // roommate's bed and cannon, the door, and the trap that belongs to nobody.
  expect(game.heard(GameEvent.BUILDING_DISABLE).map(([{ groupid }]) => groupid)).toEqual([BUILD.BED, BUILD.MINERAL]);
  const working = game.core.getBuildingAll().filter(({ isKilled }) => !isKilled);
  expect(working.map(({ groupid }) => groupid)).toEqual([BUILD.BED, BUILD.DOOR, BUILD.TRAP, BUILD.CANNON]);
});

test('a purse has a top but no bottom', () => {
  const role = match(DORM, { legend }).role();
  role.addCoin(20_000_000);
  role.addEnergy(-5);
  role.light = 10_000_000;
  // The top of 9,999,999 holds for adding coins as well as for setting light directly, while a
  // negative amount of energy passes unchanged.
  expect([role.coin, role.energy, role.light]).toEqual([9_999_999, -5, 9_999_999]);
});

test('only the renewal of a sleeper’s buff is announced', () => {
  const game = match(DORM, { legend }).arrange((core) => {
    core.roles[0]?.addBuff(RoleBuff.energyUp, 2, 3);
    core.roles[0]?.addBuff(RoleBuff.energyUp, 1, 4);
  });
  expect(game.heard(GameEvent.ROLE_BUFF).map(([, ...rest]) => rest)).toEqual([[RoleBuff.energyUp, 1]]);
  // The second call brings a shorter time but a new parameter. The longer time of 2 seconds stays,
  // so the buff lasts 128 steps, and the parameter is already 4.
  expect(game.steps(127).role().getBuffParams(RoleBuff.energyUp)).toEqual([4]);
  expect(game.steps(1).role().isBuffActive(RoleBuff.energyUp)).toBe(false);
});
