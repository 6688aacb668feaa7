import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import * as msg from '../../generated/msg';
import type { Node } from '../../src/engine/tree/Node';
import { Lg } from '../../src/foundation/define/Language';
import { Evt } from '../../src/foundation/events/Evt';
import { MSG, ROOM_TYPE } from '../../src/net/protocol/MsgDefine';
import { OnlineEvening } from '../support/OnlineEvening';
import { textsIn } from '../support/reading';

// The whole program starts in each.
vi.setConfig({ testTimeout: 180_000, hookTimeout: 180_000 });

/** What a match pays that ends in its first wave. */
const LEAST_COINS = 2;

let evening: OnlineEvening;

beforeEach(() => {
  evening = new OnlineEvening();
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

const coins = (): number => evening.page.GameMgr.inst.getCurrentProp().coin;

async function loseMatch(hasLine = true): Promise<void> {
  await evening.open(evening.anna.opensRoom(ROOM_TYPE.NORAMLE));
  await evening.until(() => evening.page.game.node('RoomView'));
  evening.anna.says(MSG.START_GAME);
  await evening.until(() => evening.page.LogicMgr.inst.isPlay);
  await evening.live(1);
  if (!hasLine) evening.cutLines();
  evening.page.LogicMgr.inst.realityCore?.mine?.subHP(Infinity);
}

test.each([0.05, 1, 3])(
  'a page that is gone %s seconds after the last blow has kept the coins, once',
  async (seconds) => {
    await loseMatch();
    await evening.live(seconds);
    await evening.open();
    await evening.live(1);
    const earned = coins();
    expect([earned > 0, evening.page.LogicMgr.inst.isNet]).toEqual([true, false]);
    await evening.open();
    await evening.live(1);
    expect(coins()).toBe(earned);
  },
);

test('the word that the player is out rises above the ghost that dances', async () => {
  await loseMatch();
  const { game } = evening.page;
  const toast = (): Node | undefined => game.node('FlashTextView');
  await evening.until(() => textsIn(toast()).join().includes(Lg.RESULT.ELIMINATED));
  expect(toast()?.y).toBeGreaterThan(game.node('ResultsView/imgTitle')?.y ?? Infinity);
});

/** The player has tapped a friend's link in another app, and comes back to the game. */
function openLink(roomid: number): void {
  evening.page.LogicMgr.inst.friendRoomId = String(roomid);
  evening.page.EventMgr.inst.fire(Evt.NOTIFY_ENTER_NET_ROOM);
}

test.each([
  ["during the match doesn't lead him away from the friends with whom he plays on", true, 'btnAgain', false],
  ['during the match leads to its room when he is back in the menu', true, 'btnTake', true],
  ['at the results leads to its room, and his coins come along', false, undefined, true],
])('a link that the player opens %s', async (_, isPlaying, button, leadsThere) => {
  const other = evening.ben.opensRoom(ROOM_TYPE.NORAMLE);
  await loseMatch();
  const { game, NetMgr } = evening.page;
  if (isPlaying) openLink(other);
  await evening.until(() => game.node('ResultsView'));
  await evening.live(2);
  if (button) game.tap(button);
  else openLink(other);
  await evening.until(() => game.node('RoomView'));
  await evening.live(2);
  expect([NetMgr.inst.roomid === other, coins()]).toEqual([leadsThere, LEAST_COINS]);
});

test('a match whose end is seen without a line pays once, also who follows its link again', async () => {
  await loseMatch(false);
  const roomid = evening.anna.room?.roomid;
  await evening.live(1);
  for (let times = 0; times < 2; times++) {
    await evening.open(roomid);
    await evening.live(3);
    expect([coins(), evening.page.LogicMgr.inst.isNet]).toEqual([LEAST_COINS, false]);
  }
});

test('who asks for another match before his slow phone has drawn the results gets into its room, and "back" into the menu', async () => {
  await loseMatch();
  const { game, Node } = evening.page;
  vi.spyOn(Node.prototype, 'showWhole').mockImplementation(function (this: Node) {
    if (this.name === 'ResultsView') this.wholeUntil = Infinity;
  });
  await evening.until(() => game.node('ResultsView'));
  await evening.live(2);
  game.tap('btnAgain');
  await evening.live(3);
  expect([game.node('ResultsView'), game.node('RoomView')?.live]).toEqual([undefined, true]);
  const { goBack } = await import('../../src/start/game/goBack');
  expect(goBack()).toBe(true);
  await evening.live(1);
  expect([game.node('RoomView'), game.node('MainView')?.live]).toEqual([undefined, true]);
});

test.each([
  ['a server is looked for', false],
  ['his room is on its way', true],
])('whoever takes his coins to the menu has given up the next match, also while %s', async (_, isFound) => {
  await loseMatch();
  const { game, NetMgr } = evening.page;
  await evening.until(() => game.node('ResultsView'));
  await evening.live(2);
  let answer: (() => void) | undefined;
  evening.games.line = (path, moment) =>
    path === 'serverinfo' && moment === 'answered' ? new Promise((resolve) => (answer = resolve)) : undefined;
  game.tap('btnAgain');
  await evening.until(() => answer);
  await evening.live(0.5);
  if (isFound) {
    answer?.();
    await evening.until(() => NetMgr.inst.isOnTheWay);
  }
  game.tap('btnTake');
  answer?.();
  await evening.live(2);
  expect([NetMgr.inst.roomid, Boolean(game.node('RoomView'))]).toEqual([0, false]);
});

test('who gives up his search while the way to a stranger is being looked up plays no match', async () => {
  await evening.open();
  const { game, NetMgr, LogicMgr } = evening.page;
  const { openNewRoom } = await import('../../src/net/rooms/roomRoads');
  evening.ben.opensRoom(ROOM_TYPE.NORAMLE);
  evening.ben.says(MSG.START_GAME);
  openNewRoom(ROOM_TYPE.NORAMLE);
  await evening.until(() => game.node('RoomView'));
  let answer: (() => void) | undefined;
  evening.games.line = (path, moment) =>
    path === 'getroominfo' && moment === 'answered' ? new Promise((resolve) => (answer = resolve)) : undefined;
  await evening.live(0.5);
  game.tap('RoomView/btnOp');
  await evening.until(() => answer);
  // As if he had looked for so long that he may leave.
  NetMgr.inst.startMatchTime = 0;
  game.tap('RoomView/btnClose');
  await evening.until(() => !game.node('RoomView'));
  answer?.();
  await evening.live(2);
  expect([NetMgr.inst.roomid, LogicMgr.inst.isNet]).toEqual([0, false]);
});

test('who has found a stranger plays with him, however slowly the line to the first room closes', async () => {
  await evening.open();
  const { game, LogicMgr } = evening.page;
  const { openNewRoom } = await import('../../src/net/rooms/roomRoads');
  evening.ben.opensRoom(ROOM_TYPE.NORAMLE);
  evening.ben.says(MSG.START_GAME);
  openNewRoom(ROOM_TYPE.NORAMLE);
  await evening.until(() => game.node('RoomView'));
  let close: (() => void) | undefined;
  evening.closing = () => new Promise((resolve) => (close = resolve));
  await evening.live(0.1);
  game.tap('RoomView/btnOp');
  await evening.until(() => close);
  await evening.live(1);
  close?.();
  await evening.until(() => LogicMgr.inst.isPlay, 5);
});

test.each([
  ['waits for them', false],
  ['has begun to look for strangers', true],
])('who is out first reads that his friends come, and starts with them though he %s', async (_, looks) => {
  const { anna, ben } = evening;
  const after = anna.opensRoom(ROOM_TYPE.NORAMLE);
  ben.says(MSG.ENTER_ROOM, msg.writeEnterRoom, { roomid: after });
  await evening.open(after);
  const { game, LogicMgr, KeyMgr } = evening.page;
  await evening.until(() => game.node('RoomView'));
  anna.says(MSG.START_GAME);
  await evening.until(() => LogicMgr.inst.isPlay);
  await evening.live(1);
  LogicMgr.inst.realityCore?.mine?.subHP(Infinity);
  await evening.until(() => game.node('ResultsView'));
  await evening.live(2);
  game.tap('btnAgain');
  await evening.until(() => game.node('RoomView'));
  await evening.live(1);
  const keys = KeyMgr.inst.getKeyCount();
  const button = (): string[] => ['matchIcon', 'matchingIcon', 'startIcon'].filter((icon) => game.node(icon)?.live);
  if (looks) game.tap('RoomView/btnOp');
  await evening.live(1);
  expect([button(), textsIn(game.node('labNext'))]).toEqual([
    [looks ? 'matchingIcon' : 'matchIcon'],
    [Lg.ROOM.NEXT.FRIENDS_PLAY],
  ]);

  for (const friend of [anna, ben]) {
    friend.says(MSG.EXIT_GAME);
    friend.says(MSG.CREATE_ROOM, msg.writeCreateRoom, { type: ROOM_TYPE.NORAMLE, after });
  }
  await evening.live(1);
  expect([button(), textsIn(game.node('labNext'))]).toEqual([['startIcon'], [Lg.ROOM.NEXT.READY]]);
  expect(textsIn(game.node('RoomView'))).toEqual(expect.arrayContaining(['mate 1000', 'mate 1001']));
  await evening.live(3);
  game.tap('RoomView/btnOp');
  await evening.until(() => LogicMgr.inst.isPlay);
  expect(KeyMgr.inst.getKeyCount()).toBe(keys - 1);
});
