/*
 * Checks the rules by which the core advances: when a step may run, in which order its parts work,
 * which actions it accepts and what a reset leaves behind. Some tests feed the action stream by
 * hand and call update themselves, where message numbers and frames must be exact. The others let
 * the match helper send actions and take the steps. Both end by comparing the frame reached, the
 * coins or the events.
 */
import { expect, test } from 'vitest';
import { BUILD } from '../../src/foundation/define/GameDefine';
import { FRAME_INTERVAL, GameBuff } from '../../src/foundation/define/LogicDefine';
import { GameEvent } from '../../src/foundation/events/GameEvent';
import { type Audience, GameCore } from '../../src/lockstep/GameCore';
import { ACTION, ROOM_TYPE } from '../../src/net/protocol/MsgDefine';
import { type Action, NO_PAYLOAD } from '../../src/net/protocol/messages';
import { match, usersOf } from '../support/match';
import { matchTables, waveRow } from '../support/matchTables';

const DORM = `
  #####......
  #b__<.s...g
  #####......`;

/** Gives user 0 so many coins. */
function gift(msgIndex: number, frame: number, coins: number): Action {
  // The amount travels in the id field. The tests use powers of ten, so the digits of the final
  // sum show which gifts were applied.
  return { ...NO_PAYLOAD, msgIndex, frame, action: ACTION.ADD_COIN, roleIndex: 0, id: coins };
}

/**
 * Offers the core time for so many steps and returns the frame it reached. The two differ whenever
 * the core refuses to go on, and that is what the callers check.
 */
function run(core: GameCore, steps: number): number {
  for (let i = 0; i < steps; i++) core.update(FRAME_INTERVAL);
  return core.frame;
}

test('the core steps only while it plays, below the server’s frame, and with every announced action at hand', () => {
  const { core } = match(DORM);
  const { stream } = core;
  stream.serverFrame = 1;
  stream.file([gift(0, 0, 1), gift(1, 1, 10)]);
  // Of five steps offered only the one for frame 0 runs, since the server is at frame 1. The gift
  // for frame 1 has to wait.
  expect([run(core, 5), core.mine?.coin]).toEqual([1, 1]);

  stream.serverFrame = 100;
  // Four actions are announced, but number 2 is absent. The core stays at frame 1 although the
  // server is far ahead and number 3 has already arrived.
  stream.serverAction = 4;
  stream.file([gift(3, 2, 1000)]);
  expect(run(core, 5)).toBe(1);
  stream.file([gift(2, 1, 100)]);
  // With the gap filled all five steps run, and 1 + 10 + 100 + 1000 shows that each gift was
  // applied once, although the third came last.
  expect([run(core, 5), core.mine?.coin]).toEqual([6, 1111]);

  core.isPlay = false;
  expect(run(core, 5)).toBe(6);
});

test('a second copy of an action is ignored, and one for a frame that is past is counted but never applied', () => {
  const { core } = match(DORM).steps(2);
  // The number alone decides what is a copy, so the third gift is dropped although it names
  // another frame. The last one is for frame 1, already past, yet it must count, or the core would
  // wait for it for ever.
  core.stream.file([gift(0, 2, 1), gift(0, 2, 10), gift(0, 3, 100), gift(1, 1, 1000)]);
  run(core, 5);
  expect([core.mine?.coin, core.curaction]).toEqual([1, 2]);
});

test('a flood of actions for one frame is filed in no time, and the step that meets it goes on', () => {
  const { core } = match(DORM);
  const flood = Array.from({ length: 20_000 }, (_, i) => ({ ...gift(i, 3, 0), action: ACTION.BUILD }));
  const start = process.cpuUsage();
  core.stream.file(flood);
  run(core, 5);
  // The limit is one second of processor time, given in microseconds. Time spent waiting on a busy
  // machine doesn't count towards it.
  expect([process.cpuUsage(start).user < 1_000_000, core.frame, core.curaction]).toEqual([true, 5, flood.length]);
});

test("the debug panel's actions do nothing in a room for players", () => {
  const game = match(DORM, { isDebug: false }).act(ACTION.ADD_COIN, { id: 100 }).act(ACTION.ADD_LEVEL, { id: 10 });
  expect([game.role().coin, game.role().energy, game.core.getWave]).toEqual([0, 0, 0]);
});

test('a step runs the timers, the actions, the waves and the actors, in this order', () => {
  const tables = { monsterConfigsList: [[waveRow()]] };
  // Each stage is marked by one event. The timer adds a buff, the action changes the speed, the
  // table brings a wave, and the moving sleeper reports the cell he is in. A delay of 0 makes the
  // timer due in the very next step.
  const game = match(DORM, { tables }).arrange((core) => core.timer.delay(0, () => core.addBuff(GameBuff.slow, 1)));
  game.act(ACTION.MOVE, { vx: 300 });
  const stages = [GameEvent.GAME_BUFF, GameEvent.ROLE_V, GameEvent.NEXT_WAVE, GameEvent.CONTECT_BEDOFF] as const;
  expect(game.order(...stages)).toEqual(stages);
});

test('a vote counts up to the step that starts at frame 703', () => {
  // At 64 steps a second, frame 704 is the end of the eleventh second. The vote of 2048 counts in
  // the step before it, and after that the value stays at 1024.
  const voteAt = (frame: number): number => match(DORM).steps(frame).act(ACTION.HARD, { x: 2048 }).core.gameHard;
  expect([voteAt(703), voteAt(704)]).toEqual([2048, 1024]);
});

test('a buff of the match keeps the longer time and takes the newer parameters', () => {
  const game = match(DORM).arrange((core) => {
    core.addBuff(GameBuff.frozen, 1, 20);
    core.addBuff(GameBuff.frozen, 0.5, 30);
  });
  // The first call's full second outlasts the later half second, so the buff holds for 64 steps,
  // but with the parameter 30 of the second call.
  expect(game.steps(63).core.getBuffParams(GameBuff.frozen)).toEqual([30]);
  expect(game.steps(1).core.isBuffActive(GameBuff.frozen)).toBe(false);
  expect(game.heard(GameEvent.GAME_BUFF).map(([, , seconds]) => seconds)).toEqual([1, 0.5]);
});

test('who leaves hands a ghost to the computer, while a sleeper just runs on', () => {
  const game = match(DORM, { type: ROOM_TYPE.DOUBLE, users: [{}, { isMonster: 1 }] }).act(ACTION.MOVE, { vx: 100 });
  // Both leave in the same step. Only the ghost gets isAI, and the sleeper keeps the speed of his
  // last MOVE.
  game.send(ACTION.USER_EXIT, {}, 0).act(ACTION.USER_EXIT, {}, 1);
  expect([game.role().isAI, game.role().vx, game.ghost().isAI]).toEqual([false, 100, true]);
});

test.each([
  [ROOM_TYPE.NORAMLE, 84, 94],
  [ROOM_TYPE.NORAMLE, 85, 85],
  [ROOM_TYPE.SOLE, 34, 44],
  [ROOM_TYPE.SOLE, 35, 35],
  [ROOM_TYPE.DOUBLE, 1, 1],
  [ROOM_TYPE.BOSS, 1, 1],
])('in a room of type %i, skipping ten waves from %i leads to %i', (type, from, to) => {
  const game = match(DORM, { type }).arrange((core) => {
    core._wave = from;
  });
  // Near the top the skip is refused as a whole and not cut short: from 84 it leads to 94, but
  // from 85 nothing moves.
  expect(game.act(ACTION.ADD_LEVEL, { id: 10 }).core.getWave).toBe(to);
});

test('a reset empties the match for good', () => {
  const tables = { monsterConfigsList: [[waveRow({ boss_num: 20 })]] };
  // Twenty ghosts come one after another, so a second later some are on the map and the rest still
  // wait. The reset has to empty both lists.
  const game = match(DORM, { tables, users: [{ petid: 1 }] }).sleep();
  const { core } = game.build(BUILD.CANNON, game.cell('_')).seconds(1);
  // The pet is kept here because the role can no longer be reached through the core after the
  // reset.
  const { pet } = game.role();
  core.reset();
  const lists = [core.roles, core.monsters, core.buildings, core.pets, core.board.rooms, core.stream.actions];
  expect([...lists, core.spawning.monsterWaitingList].map(({ length }) => length)).toEqual([0, 0, 0, 0, 0, 0, 0]);
  expect([pet?.isKilled, core.getUser(0), core.playTime, run(core, 3)]).toEqual([true, undefined, 0, 0]);
});

test('a reset in the middle of a step waits for the end of that step', () => {
  const { map } = match(DORM);
  const tables = matchTables({ monsterConfigsList: [[waveRow({ boss_num: 2 })]] });
  // This listener calls reset from within the step that brings the first ghost, while the core is
  // still working on its lists.
  const audience: Audience = { fire: (...[event]) => event === GameEvent.ADD_GHOST && core.reset() };
  const core: GameCore = new GameCore({ seed: 1, map, tables, filterAI: true }, audience);
  core.initUsers(usersOf([{}]), 0);
  core.stream.serverFrame = 100;
  core.isPlay = true;
  // Carried out at once, the reset would be followed by the rest of the step, which could fill the
  // lists or move the frame again. All three are 0, and the updates that remain start nothing.
  expect([run(core, 100), core.monsters.length, core.roles.length]).toEqual([0, 0, 0]);
});
