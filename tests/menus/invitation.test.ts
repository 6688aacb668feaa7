/*
 * Follows invitation links through the whole program, against a simulated evening with a game
 * server and two friends. Anna or Ben opens a room, the player's page is opened with or without
 * its number, and the test then lets time pass until a screen, a message or the list of users
 * shows the outcome. What the friends' rooms contain is the proof that the player has really come
 * or gone, since his own screen could claim either.
 */
import { afterEach, expect, test, vi } from 'vitest';
import * as msg from '../../generated/msg';
import { Lg } from '../../src/foundation/define/Language';
import { FAILED } from '../../src/foundation/http/HttpResult';
import { fmt } from '../../src/foundation/utils/texts';
import { MSG, ROOM_TYPE } from '../../src/net/protocol/MsgDefine';
import { OnlineEvening } from '../support/OnlineEvening';
import { textsIn } from '../support/reading';

// The whole program starts in each.
vi.setConfig({ testTimeout: 180_000, hookTimeout: 180_000 });

/**
 * 15 days, or 1,296,000,000 milliseconds.
 */
const WEEKS_LATER_MS = 15 * 24 * 3600 * 1000;

// The clock and the globals belong to the whole worker and would leak into the next test.
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

/** The menu is open long before the game server has answered the login. */
async function followLink(login: () => Promise<void>): Promise<OnlineEvening> {
  const evening = new OnlineEvening();
  // Holds back the login request after it was sent and lets any other request pass. The hook must
  // be in place before the page opens.
  evening.games.line = (path, moment) => (path === 'enter' && moment === 'sent' ? login() : undefined);
  await evening.open(evening.anna.opensRoom(ROOM_TYPE.BOSS));
  // Makes sure that the menu is really ahead of the login. Otherwise the tests would prove nothing
  // about waiting.
  expect(evening.page.HttpMgr.inst.loggedInAs).toBe('');
  // The name is set after the link was opened and before the login is answered, so it has to be
  // read at the moment of entering.
  evening.page.PlatMgr.inst.userInfo = { nickName: '小困', avatarUrl: 'face.png' };
  return evening;
}

test("a friend's link is followed as soon as the game server knows the player, who keeps his name", async () => {
  // The promise puts its resolve function in here once the login is asked for. Calling it later is
  // the server's answer.
  let answer = (): void => {};
  const evening = await followLink(() => new Promise((resolve) => (answer = resolve)));
  await evening.live(0.5);
  answer();
  await evening.until(() => evening.anna.room?.users.length === 2);
  expect(evening.anna.room?.users[1]?.nickName).toBe('小困');
});

test('who can not log in hears that the link leads nowhere', async () => {
  // A promise that never settles stands for a server that keeps silent, so that the request ends
  // with the timeout message.
  const evening = await followLink(() => new Promise(() => {}));
  const { game } = evening.page;
  await evening.until(() => textsIn(game.node('FlashTextView')).join().includes(FAILED.timeout.msg));
});

test('who has been away until the game server has forgotten him gets into a room all the same', async () => {
  const evening = new OnlineEvening();
  await evening.open();
  await evening.live(1);
  const { openNewRoom } = await import('../../src/net/rooms/roomRoads');
  // Moves the clock without running the time between, so the page still believes in its old login
  // when it asks for a room.
  vi.setSystemTime(Date.now() + WEEKS_LATER_MS);
  openNewRoom(ROOM_TYPE.NORAMLE);
  await evening.until(() => evening.page.game.node('RoomView'), 5);
});

test('who follows a link to a game with other rules is offered the latest version', async () => {
  const evening = new OnlineEvening();
  const reload = vi.fn();
  Object.assign(location, { reload });
  // Set before the page opens, so that it meets the other rules at its first attempt.
  evening.rules = 'new';
  const roomid = evening.anna.opensRoom(ROOM_TYPE.BOSS);
  await evening.open(roomid);
  const { game, NetMgr } = evening.page;
  await evening.until(() => game.node('OldVersionView'));
  await evening.live(1);
  // The room was not entered on either side: the page has no room number, and Anna is still alone.
  expect([NetMgr.inst.roomid, evening.anna.room?.users.length]).toEqual([0, 1]);
  game.tap('btnOk');
  expect(reload).toHaveBeenCalledOnce();
  // There the link is followed once more.
  expect(location.search).toBe(`?roomId=${roomid}`);
});

test('who has never played reads that his friends wait, and comes to them once he has learned it', async () => {
  const evening = new OnlineEvening();
  const { anna, store } = evening;
  store.clear();
  // He has no menu yet.
  vi.spyOn(evening, 'until').mockImplementationOnce(async () => {});
  // Opening waits for the menu, which does not come for a new player. That single wait is skipped,
  // and later calls are real again.
  await evening.open(anna.opensRoom(ROOM_TYPE.NORAMLE));
  const { game, MapMgr } = evening.page;
  await evening.until(() => textsIn(game.node('FlashTextView')).join().includes(Lg.ROOM.FRIENDS_WAIT));
  await evening.until(() => MapMgr.inst.isRunning);
  // While he is learning he is not in the room yet. He enters after the results of that first game
  // are closed.
  expect(anna.room?.users).toHaveLength(1);
  MapMgr.inst.rules.end('won');
  await evening.until(() => game.node('ResultsView'));
  await evening.live(3);
  game.tap('layout/btnGet');
  await evening.until(() => game.node('RoomView'));
  expect(anna.room?.users).toHaveLength(2);
});

test('who was sent out of a room and follows its link again reads why it is closed to him', async () => {
  const evening = new OnlineEvening();
  const { anna } = evening;
  const roomid = anna.opensRoom(ROOM_TYPE.NORAMLE);
  await evening.open(roomid);
  const { game, NetMgr } = evening.page;
  await evening.until(() => game.node('RoomView'));
  anna.says(MSG.KICK_USER, msg.writeKickUser, { userid: NetMgr.inst.userid });
  // The room must be gone from the screen first, so that what follows is the answer to the second
  // attempt.
  await evening.until(() => !game.node('RoomView'));
  await evening.live(3);
  const { enterRoomOf } = await import('../../src/net/rooms/roomRoads');
  enterRoomOf(roomid);
  const word = fmt(Lg.ROOM.USER_BE_KICKED, Lg.ME);
  await evening.until(() => textsIn(game.node('FlashTextView')).join().includes(word), 5);
});

test('who leaves his room on a lost line, for one that is closed to him, keeps no friends waiting', async () => {
  const evening = new OnlineEvening();
  const { anna, ben } = evening;
  const roomid = anna.opensRoom(ROOM_TYPE.NORAMLE);
  await evening.open(roomid);
  await evening.until(() => evening.page.game.node('RoomView'));
  const closed = ben.opensRoom(ROOM_TYPE.SOLE);
  // It looks for strangers.
  ben.says(MSG.START_GAME);
  const { enterRoomOf } = await import('../../src/net/rooms/roomRoads');
  // The line is cut before he moves on, so the old room can't simply be told over it that he
  // leaves.
  evening.cutLines();
  enterRoomOf(closed);
  await evening.until(() => !evening.page.game.node('RoomView'));
  await evening.live(3);
  // Ben goes into Anna's room to see who is in it. Had the player been kept there, his name would
  // make a third entry.
  ben.says(MSG.ENTER_ROOM, msg.writeEnterRoom, { roomid });
  expect(ben.room?.users.map(({ nickName }) => nickName)).toEqual(['mate 1000', 'mate 1001']);
});
