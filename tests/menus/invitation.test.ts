import { afterEach, expect, test, vi } from 'vitest';
import { FAILED } from '../../src/foundation/http/HttpResult';
import { ROOM_TYPE } from '../../src/net/protocol/MsgDefine';
import { OnlineEvening } from '../support/OnlineEvening';
import { textsIn } from '../support/reading';

// The whole program starts in each.
vi.setConfig({ testTimeout: 180_000, hookTimeout: 180_000 });

const WEEKS_LATER_MS = 15 * 24 * 3600 * 1000;

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

/** The menu is open long before the game server has answered the login. */
async function followLink(login: () => Promise<void>): Promise<OnlineEvening> {
  const evening = new OnlineEvening();
  evening.games.line = (path, moment) => (path === 'enter' && moment === 'sent' ? login() : undefined);
  await evening.open(evening.anna.opensRoom(ROOM_TYPE.BOSS));
  expect(evening.page.HttpMgr.inst.loggedInAs).toBe('');
  evening.page.PlatMgr.inst.userInfo = { nickName: '小困', avatarUrl: 'face.png' };
  return evening;
}

test("a friend's link is followed as soon as the game server knows the player, who keeps his name", async () => {
  let answer = (): void => {};
  const evening = await followLink(() => new Promise((resolve) => (answer = resolve)));
  await evening.live(0.5);
  answer();
  await evening.until(() => evening.anna.room?.users.length === 2);
  expect(evening.anna.room?.users[1]?.nickName).toBe('小困');
});

test('who can not log in hears that the link leads nowhere', async () => {
  const evening = await followLink(() => new Promise(() => {}));
  const { game } = evening.page;
  await evening.until(() => textsIn(game.node('FlashTextView')).join().includes(FAILED.timeout.msg));
});

test('who has been away until the game server has forgotten him gets into a room all the same', async () => {
  const evening = new OnlineEvening();
  await evening.open();
  await evening.live(1);
  const { openNewRoom } = await import('../../src/net/rooms/roomRoads');
  vi.setSystemTime(Date.now() + WEEKS_LATER_MS);
  openNewRoom(ROOM_TYPE.NORAMLE);
  await evening.until(() => evening.page.game.node('RoomView'), 5);
});

test('who follows a link to a game with other rules is offered the latest version', async () => {
  const evening = new OnlineEvening();
  const reload = vi.fn();
  Object.assign(location, { reload });
  evening.rules = 'new';
  const roomid = evening.anna.opensRoom(ROOM_TYPE.BOSS);
  await evening.open(roomid);
  const { game, NetMgr } = evening.page;
  await evening.until(() => game.node('OldVersionView'));
  await evening.live(1);
  expect([NetMgr.inst.roomid, evening.anna.room?.users.length]).toEqual([0, 1]);
  game.tap('btnOk');
  expect(reload).toHaveBeenCalledOnce();
  // There the link is followed once more.
  expect(location.search).toBe(`?roomId=${roomid}`);
});
