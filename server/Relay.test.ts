import { expect, test } from 'vitest';
import { ACTION } from '../src/net/protocol/MsgDefine';
import { type Action, NO_PAYLOAD } from '../src/net/protocol/messages';
import { Relay, type RelayMessage } from './Relay';

/** A match of two, and what both and a stranger have heard. */
function room(isDebug = false) {
  const heard: RelayMessage[][] = [[], [], []];
  const send = (members: readonly number[], message: RelayMessage): void => {
    for (const member of members) heard[member]?.push(message);
  };
  return { relay: new Relay({ members: [0, 1], isDebug, send }), heard };
}

function action(fields: Partial<Action> = {}): Action {
  return { ...NO_PAYLOAD, msgIndex: 77, frame: 6, action: ACTION.MOVE, roleIndex: 9, ...fields };
}

test('actions get one order and their real sender, and a late one is moved up to the announced frame', () => {
  const { relay, heard } = room();
  relay.userAction(1, action({ vx: -300 }));
  relay.update(1000);
  relay.userAction(0, { ...action({ frame: 10 }), smuggled: 1 } as Action);
  relay.userAction(0, action({ frame: 70 }));
  relay.update(1100);
  const actions = [
    action({ msgIndex: 0, roleIndex: 1, vx: -300 }),
    action({ msgIndex: 1, roleIndex: 0, frame: 64 }),
    action({ msgIndex: 2, roleIndex: 0, frame: 70 }),
  ];
  expect(heard[0]).toEqual([
    { type: 'USER_ACTION', body: { frame: 64, actions: actions.slice(0, 1) } },
    { type: 'USER_ACTION', body: { frame: 70, actions: actions.slice(1) } },
  ]);
  expect(heard[1]).toEqual(heard[0]);
});

test('quiet frames are announced with the count of actions, never with an empty pack, and never backwards', () => {
  const { relay, heard } = room();
  relay.userAction(0, action());
  relay.update(40);
  for (const now of [48, 63, 80, 500, 100]) relay.update(now);
  expect(heard[0]?.slice(1)).toEqual([5, 32].map((frame) => ({ type: 'FRAME_INFO', body: { frame, actionIndex: 1 } })));
});

test('a member who asks gets all actions from a start on, and nobody else hears of it', () => {
  const { relay, heard } = room();
  for (const x of [1, 2, 3]) relay.userAction(0, action({ x }));
  relay.update(1000);
  for (const messages of heard) messages.length = 0;
  for (const start of [1, -1, 0.5, Number.NaN]) relay.frameCheck(1, start);
  relay.frameCheck(2, 0);
  expect(heard).toEqual([[], [{ type: 'FRAME_CHECK', body: { frame: 64, actions: relay.actions.slice(1) } }], []]);
  // What isn't announced yet comes with the next announcement, and a client drops a pack that repeats something.
  relay.userAction(0, action());
  relay.frameCheck(1, 3);
  expect(heard[1]?.[1]).toEqual({ type: 'FRAME_CHECK', body: { frame: 64, actions: [] } });
});

test('who leaves is announced once, and neither hears nor says anything afterwards', () => {
  const { relay, heard } = room();
  relay.update(1000);
  relay.leave(1);
  relay.leave(1);
  relay.userAction(1, action());
  relay.userAction(2, action());
  expect(relay.actions).toEqual([action({ msgIndex: 0, frame: 64, action: ACTION.USER_EXIT, roleIndex: 1 })]);
  relay.update(2000);
  expect(heard.map((messages) => messages.length)).toEqual([2, 1, 0]);
});

test('who floods the room is held back, while the others get through and he himself may go on later', () => {
  const { relay, heard } = room();
  for (let i = 0; i < 20_000; i++) relay.userAction(0, action());
  const allowed = relay.actions.length;
  expect(allowed).toBeLessThan(1000);
  relay.userAction(1, action());
  expect(relay.actions).toHaveLength(allowed + 1);
  relay.update(1000);
  for (let i = 0; i < 20_000; i++) relay.userAction(0, action());
  expect(relay.actions.length - allowed).toBeGreaterThan(40);
  expect(relay.actions.length - allowed).toBeLessThan(100);
  for (const messages of heard) messages.length = 0;
  for (let i = 0; i < 1000; i++) relay.frameCheck(1, 0);
  expect(heard[1]?.length).toBeLessThan(100);
});

test('a line that was stuck for half a minute loses no tap, and the finger ends where it was lifted', () => {
  const { relay } = room();
  for (let i = 0; i < 1200; i++) relay.userAction(0, action({ vx: i % 300 }));
  relay.userAction(0, action());
  for (const x of [1, 2]) relay.userAction(0, action({ action: ACTION.UPGRADE, x }));
  relay.update(1000);
  expect(relay.actions.length).toBeLessThan(400);
  expect(relay.actions.slice(-3).map(({ action, vx, x }) => [action, vx, x])).toEqual([
    [ACTION.MOVE, 0, 0],
    [ACTION.UPGRADE, 0, 1],
    [ACTION.UPGRADE, 0, 2],
  ]);
});

test('who misses a little all the time is answered each time, while others flood the room', () => {
  const { relay, heard } = room();
  for (let second = 1; second <= 60; second++) {
    relay.update(1000 * second);
    for (let i = 0; i < 60; i++) relay.userAction(0, action({ action: ACTION.UPGRADE }));
    for (let gap = 1; gap <= 5; gap++) relay.frameCheck(1, relay.actions.length - 10);
  }
  expect(heard[1]?.filter(({ type }) => type === 'FRAME_CHECK')).toHaveLength(300);
});

test('actions are moved no farther ahead than a client can stamp them, so that they never pile up in one frame', () => {
  const { relay } = room();
  relay.userAction(0, action({ frame: 1_000_000 }));
  expect(relay.actions[0]?.frame).toBeLessThan(64);
});

test.each<[string, object]>([
  ['a fraction', { x: 1.5 }],
  ['NaN', { y: Number.NaN }],
  ['an endless frame', { frame: Number.POSITIVE_INFINITY }],
  ['a number beyond 32 bits', { id: 2 ** 31 }],
  ['a text', { param1: '1' }],
  ['a missing number', { vx: undefined }],
  ['too fast', { vx: 301 }],
  ['too fast backwards', { action: ACTION.MONSTER_MOVE, vy: -301 }],
  ['a vote of its own', { action: ACTION.HARD, x: 1 }],
  ['an exit', { action: ACTION.USER_EXIT }],
  ['a code without a sender', { action: ACTION.REPAIR }],
  ['an unknown code', { action: 27 }],
  ['coins', { action: ACTION.ADD_COIN, id: 1000 }],
  ['waves', { action: ACTION.ADD_LEVEL, id: 10 }],
])('what no sender makes is dropped: %s', (_, fields) => {
  const { relay, heard } = room();
  relay.userAction(0, action(fields));
  expect([relay.actions, heard.flat()]).toEqual([[], []]);
});

test.each([null, undefined, 'MOVE', 7, [], {}])('a message that is no action harms nobody: %j', (sent) => {
  const { relay, heard } = room();
  relay.userAction(0, sent as unknown as Action);
  expect([relay.actions, heard.flat()]).toEqual([[], []]);
});

test("a real vote passes, and so do the debug panel's actions in a room for debugging", () => {
  const { relay } = room(true);
  const codes = [ACTION.HARD, ACTION.ADD_COIN, ACTION.ADD_LEVEL];
  for (const code of codes) relay.userAction(0, action({ action: code, x: 768 }));
  expect(relay.actions.map((relayed) => relayed.action)).toEqual(codes);
});
