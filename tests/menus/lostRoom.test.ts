/*
 * Checks what a page knows of its room after it was loaded anew or hidden. The player first waits
 * in a room of his own on a scripted line, and whatever is stored goes into a map that the test
 * keeps. A second launch with the same map is the reloaded page, and the room it asks the server
 * about shows what it has remembered.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { UI } from '../../src/foundation/define/UIDefine';
import { Evt } from '../../src/foundation/events/Evt';
import { MSG, ROOM_TYPE } from '../../src/net/protocol/MsgDefine';
import { launch } from '../support/launch';
import { onScreen } from '../support/onScreen';
import { RoomLine } from '../support/roomLine';

const ROOM = { roomid: 123_456, type: ROOM_TYPE.NORAMLE, users: [{ userid: 7, owner: 1 }] };
const MINUTE_MS = 60_000;

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

/** The player waits in a room of his own. */
async function waitForFriends() {
  const store = new Map([['tekrpulo', '{"guide":{"state":3}}']]);
  vi.stubGlobal('WebSocket', RoomLine);
  // Must be set before the connection opens, as the login is answered at once. Requests other than
  // the login get the room.
  RoomLine.hear = (line, type) => line.reply(type, type === MSG.LOGIN ? {} : { room: ROOM });
  const program = await onScreen({ store });
  const { until, NetMgr, ViewMgr } = program;
  // The room is created in the callback, once the connection stands.
  NetMgr.inst.connectRoom({ url: 'ws://a' }, 'me', () => NetMgr.inst.createRoom('me', ROOM.type));
  RoomLine.last.open();
  await until(() => ViewMgr.inst.getView(UI.ROOM_VIEW)?.node.active);
  return { ...program, store };
}

// Each row has the end of the title, the minutes until the reload, what happens before it, and the
// rooms that the new page asks about.
test.each([
  ['leads back into it', 1, () => {}, [ROOM.roomid]],
  ['knows that after a quarter of an hour it is gone', 15, () => {}, []],
  ['stays in the menu when he has left the room', 1, (game: { tap(path: string): void }) => game.tap('btnClose'), []],
  [
    'stays in the menu when the room is closed to all',
    1,
    () => RoomLine.last.reply(MSG.START_MATCH, { room: ROOM }),
    [],
  ],
])('a page that is loaded anew while its player waits for friends %s', async (_, minutes, happens, rooms) => {
  const address = new URL('http://localhost/?renderer=canvas&roomId=999999');
  vi.stubGlobal('location', address);
  // Assigning href makes the URL object parse it again, so address.search follows as it would in a
  // browser.
  vi.stubGlobal('history', {
    replaceState: (_: unknown, __: string, href: string) => Object.assign(address, { href }),
  });
  const { game, store } = await waitForFriends();
  // The number from the link that was followed is taken out of the address, and the other
  // parameter stays. A reload must go by the stored room, not by an old link.
  expect(address.search).toBe('?renderer=canvas');
  happens(game);

  // Only Date is replaced, so real timers keep running. The rows move it by 60,000 or 900,000
  // milliseconds.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + minutes * MINUTE_MS });
  const next = await launch({ store });
  // Both spies are in place before the menu appears, which is awaited next.
  vi.spyOn(next.HttpMgr.inst, 'hasServer', 'get').mockReturnValue(true);
  const ask = vi.spyOn(next.HttpMgr.inst, 'getRoomInfo').mockReturnValue();
  await next.until(() => next.game.node('MainView'));
  expect(ask.mock.calls.map(([roomid]) => roomid)).toEqual(rooms);
});

test('a page that was hidden asks at once how its room is, before its player starts what is no longer his', async () => {
  const { EventMgr } = await waitForFriends();
  EventMgr.inst.fire(Evt.GAME_SHOW);
  // There is no wait between the event and this line: the question must go out in the same call.
  expect(RoomLine.last.heard.at(-1)).toBe(MSG.CONNECT_SUCCESS);
});
