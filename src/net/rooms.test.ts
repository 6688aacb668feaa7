/*
 * Plays a client against a room server that lives in the test: `RoomLine` takes the place of
 * WebSocket, and `RoomLine.hear` decides how a message is answered. `beforeEach` resets the
 * singletons and fakes the screens and toasts; `enter` then brings the player into `ROOM`, and
 * `wait` moves the time on. Between these steps the tests break, open or silence lines, and
 * compare `shown`, `toasts`, `net.roomid` and what a line has heard. Answers come within the call
 * that causes them, so the order of the steps is the order of events.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { readLoginRoom } from '../../generated/msg';
import { RoomLine } from '../../tests/support/roomLine';
import { startAfresh } from '../../tools/headless/headless';
import { Lg } from '../foundation/define/Language';
import { UI } from '../foundation/define/UIDefine';
import { EventMgr } from '../foundation/events/EventMgr';
import { Evt } from '../foundation/events/Evt';
import { HttpMgr } from '../foundation/http/HttpMgr';
import { FAILED, HttpCode } from '../foundation/http/HttpResult';
import { LoadMgr } from '../foundation/loading/LoadMgr';
import { TimerMgr } from '../foundation/time/TimerMgr';
import { connectLockstep } from '../lockstep/above';
import { LogicMgr } from '../lockstep/LogicMgr';
import { FileMgr } from '../menus/debug/FileMgr';
import { MapMgr } from '../offline/map/MapMgr';
import { SkinMgr } from '../progression/skins/SkinMgr';
import { FlashTextMgr } from '../ui/toasts/FlashTextMgr';
import { ViewMgr } from '../ui/views/ViewMgr';
import { MsgMgr } from './MsgMgr';
import { NetMgr } from './NetMgr';
import { decode } from './protocol/CmdPacket';
import { ERR, MSG, ROOM_TYPE } from './protocol/MsgDefine';
import { enterRoomOf, openNewRoom } from './rooms/roomRoads';
import { roomToShow } from './rooms/roomScreens';

const ME = 7;
const ROOM = {
  roomid: 123_456,
  type: ROOM_TYPE.NORAMLE,
  users: [
    { userid: ME, owner: 1 },
    { userid: 8, index: 1 },
  ],
};
const net = NetMgr.inst;
/**
 * Looked up at each call, because a reconnect makes a new `RoomLine`. A test that needs the
 * replaced one has to keep it in a variable first.
 */
const line = () => RoomLine.last;

let shown: UI[];
let toasts: string[];

beforeEach(() => {
  vi.restoreAllMocks();
  vi.useFakeTimers({ toFake: ['Date'] });
  vi.stubGlobal('WebSocket', RoomLine);
  startAfresh(1);
  connectLockstep({ NetMgr: net, FileMgr: FileMgr.inst, FlashTextMgr, SkinMgr: SkinMgr.inst });
  LogicMgr.inst.reset();
  LogicMgr.inst.realityCore = undefined;
  net.closeConnect();
  MsgMgr.inst.init();
  shown = [];
  toasts = [];
  const views = ViewMgr.inst;
  vi.spyOn(views, 'show').mockImplementation((...[key]) => void shown.push(key));
  vi.spyOn(views, 'isShow').mockImplementation((key) => shown.includes(key));
  vi.spyOn(views, 'getShowRecords').mockImplementation(() => shown);
  vi.spyOn(views, 'getView').mockImplementation((key) => (shown.includes(key) ? ({} as never) : undefined));
  // `filter` makes a new array, so a caller that closes screens while it walks through the result
  // of `getShowRecords` skips none.
  vi.spyOn(views, 'close').mockImplementation((key) => {
    shown = shown.filter((each) => each !== key);
  });
  vi.spyOn(FlashTextMgr, 'show').mockImplementation((text) => void toasts.push(text));
  RoomLine.lines = [];
  RoomLine.hear = (from, type, body) => {
    if (type === MSG.LOGIN) from.reply(MSG.LOGIN);
    if (type === MSG.CREATE_ROOM || type === MSG.ENTER_ROOM) from.reply(type, { room: ROOM });
    // Frame 0 would tell a client in a match that its match runs nowhere, and bring up the error
    // screen. So a client in a match hears 1, and one that still waits in the room hears 0.
    if (type === MSG.CONNECT_SUCCESS) from.reply(type, { room: ROOM, frame: LogicMgr.inst.isNet ? 1 : 0 });
    if (type === MSG.HEART) from.onmessage?.({ data: new Uint8Array([0, MSG.HEART, ...body]).buffer });
  };
  vi.spyOn(HttpMgr.inst, 'hasServer', 'get').mockReturnValue(true);
  HttpMgr.inst.loggedInAs = 'me';
  Object.assign(net, { userid: ME, openid: 'me' });
});

/** On a server that answers as it should, unless `RoomLine.hear` says otherwise. */
function enter(): void {
  // The line stays unopened until `open()`. Within that call login and room are asked for and
  // answered, so the player is in `ROOM` when `enter` returns.
  net.connectRoom({ url: 'ws://a' }, 'me', () => net.createRoom('me', ROOM.type));
  line().open();
}

/**
 * Goes in steps of a tenth of a second: `wait(3.3)` makes 33 updates. The clock moves before the
 * update, so a timer that fires already reads the new time. Without both, what is measured with
 * `Date` and what is counted by `TimerMgr` would drift apart.
 */
function wait(seconds: number): void {
  for (let left = seconds * 10; left > 0; left--) {
    vi.setSystemTime(Date.now() + 100);
    TimerMgr.inst.update(0.1);
  }
}

describe('the line', () => {
  test('logs in with the token of the game server, and opens the screen of its room', () => {
    HttpMgr.inst.token = 'secret';
    const logins: unknown[] = [];
    const { hear } = RoomLine;
    RoomLine.hear = (from, type, body) => {
      if (type === MSG.LOGIN) logins.push(decode(readLoginRoom, body));
      hear(from, type, body);
    };
    enter();
    expect([logins, net.roomid, shown]).toEqual([[{ userid: ME, token: 'secret' }], ROOM.roomid, [UI.ROOM_VIEW]]);
    expect(roomToShow(UI.ROOM_VIEW)).toMatchObject(ROOM);
  });

  test('a silent server is left after five seconds, and the time-outs of its line harm no other', () => {
    enter();
    const { hear } = RoomLine;
    RoomLine.hear = () => {};
    wait(8.8);
    // For a WebSocket, 2 means CLOSING and 1 OPEN. After 8.8 silent seconds the client has closed
    // the line but has no other yet. The next second brings it, although the test has not called
    // `break()` on the first.
    expect([line().readyState, RoomLine.lines.length]).toEqual([2, 1]);
    wait(1);
    RoomLine.hear = hear;
    line().open();
    wait(20);
    expect([RoomLine.lines.length, line().readyState, line().count(MSG.CONNECT_SUCCESS)]).toEqual([2, 1, 1]);
  });

  test('a new line that never opens is given up for another one', () => {
    enter();
    line().break();
    wait(3.3);
    expect(RoomLine.lines.length).toBe(2);
    // The second line is neither opened nor broken, so nothing but a time-out can replace it. The
    // third one then lives through another 14 seconds, which shows that the time-out ends with the
    // opening.
    wait(14);
    line().open();
    wait(14);
    expect(RoomLine.lines.map((each) => each.count(MSG.CONNECT_SUCCESS))).toEqual([0, 0, 1]);
  });

  test('who waits for the start is back at once after his line was cut, and misses nothing of it', () => {
    enter();
    wait(4);
    line().break();
    // There is no `wait` before this, unlike in the next test: the new line must exist as soon as
    // the old one breaks, or `open()` would reach the broken one.
    line().open();
    expect(RoomLine.lines.map((each) => each.count(MSG.CONNECT_SUCCESS))).toEqual([0, 1]);
  });

  test('however soon a line is lost again, each new one asks how the room is', () => {
    enter();
    for (let loss = 0; loss < 2; loss++) {
      line().break();
      wait(3.3);
      line().open();
    }
    expect(RoomLine.lines.map((each) => each.count(MSG.CONNECT_SUCCESS))).toEqual([0, 1, 1]);
  });

  test.each([
    ['login', MSG.LOGIN],
    ['question', MSG.CONNECT_SUCCESS],
  ])('a server that has missed the %s of a new line gets another one', (_, missed) => {
    enter();
    const { hear } = RoomLine;
    // The missed message is swallowed and the others are answered, so the line itself stays open.
    // Ten seconds later there must be a third line all the same.
    RoomLine.hear = (from, type, body) => type !== missed && hear(from, type, body);
    line().break();
    wait(3.3);
    line().open();
    wait(10);
    expect(RoomLine.lines.length).toBe(3);
    RoomLine.hear = hear;
    line().open();
    wait(20);
    expect([RoomLine.lines.length, line().count(MSG.CONNECT_SUCCESS)]).toEqual([3, 1]);
  });

  test('what a replaced line still brings is not heard, but its close is', () => {
    enter();
    const old = line();
    const closed = vi.fn();
    EventMgr.inst.on(Evt.SOCKET_CLOSE, closed);
    net.connectByServer({ url: 'ws://b' }, () => {});
    // The replaced line tries three things: a kick that would show a toast, an opening that would
    // log in a second time, and its close. Just the close may get through, because `MatchedRoom`
    // waits for `SOCKET_CLOSE` before it goes on to the next room.
    old.reply(MSG.KICK_USER, { err: ERR.ROOM_MISS });
    old.open();
    old.break();
    expect([toasts, old.count(MSG.LOGIN), closed.mock.calls.length]).toEqual([[], 1, 1]);
  });

  test.each([
    ['an open', () => {}, [MSG.EXIT_ROOM]],
    ['a lost', () => line().break(), []],
    ['a connecting', () => net.connectByServer({ url: 'ws://a' }, () => net.checkStart()), []],
  ])('who leaves on %s line stays out', (_, before, last) => {
    enter();
    before();
    net.exitRoom();
    line().reply(MSG.ENTER_ROOM, { room: ROOM });
    wait(20);
    // Keeps the last message of the newest line if it is EXIT_ROOM, and gives an empty list
    // otherwise. A goodbye is expected where the line was open; a lost or connecting line carries
    // none.
    expect([
      net.roomid,
      RoomLine.lines
        .at(-1)
        ?.heard.slice(-1)
        .filter((type) => type === MSG.EXIT_ROOM),
    ]).toEqual([0, last]);
    expect(line().count(MSG.CONNECT_SUCCESS)).toBe(0);
  });

  test.each([
    ['never opens', () => line().break()],
    ['never answers', () => line().open()],
  ])('a server that %s is given up with a word', (_, happens) => {
    RoomLine.hear = () => {};
    net.connectRoom({ url: 'ws://a' }, 'me', () => net.createRoom('me', ROOM.type));
    happens();
    wait(9);
    // A line that the client closed itself waits in CLOSING until this delivers the close. The
    // count of 1 below shows that time-out and close together give one word, not two.
    if (line().readyState === 2) line().break();
    expect([toasts.length, net.roomid]).toEqual([1, 0]);
  });
});

describe('a room server that never comes back', () => {
  test.each([
    ['is looked for as long as nobody knows anything', { ...FAILED.error }, 'ws://a', [], 2],
    ['is followed where its room is now', { err: 0, ws: 'ws://b' }, 'ws://b', [], 2],
    [
      'is looked for again when the player has asked too much',
      { err: HttpCode.kTryLater, msg: '请稍后再试' },
      'ws://a',
      [],
      2,
    ],
    ['has taken the match with it', { err: 1, msg: '房间不存在或已解散' }, 'ws://a', [UI.CONNECT_ERROR], 1],
  ])('%s', (_, answer, url, screens, questions) => {
    const ask = vi.spyOn(HttpMgr.inst, 'getRoomInfo').mockImplementation((_roomid, cb) => cb?.(answer));
    enter();
    shown = [];
    LogicMgr.inst.isNet = true;
    // Four losses in a row, and no new line is opened. The check at the top runs before each of
    // them, so three losses must not lead to a question, and the fourth must. The fifth, after the
    // loop, asks again unless the first answer has ended the match.
    for (let tries = 0; tries < 4; tries++) {
      expect(ask).not.toHaveBeenCalled();
      line().break();
      wait(3.3);
    }
    expect(ask).toHaveBeenCalledExactlyOnceWith(ROOM.roomid, expect.anything());
    line().break();
    wait(3.3);
    expect([line().url, shown, ask.mock.calls.length]).toEqual([url, screens, questions]);
  });

  test('is asked about no more once it has answered', () => {
    const ask = vi.spyOn(HttpMgr.inst, 'getRoomInfo');
    enter();
    for (let tries = 0; tries < 8; tries++) {
      line().break();
      wait(3.3);
      // Every second new line opens, so two losses at most follow each other. Even eight losses in
      // total then lead to no question, because an opened line starts the count anew.
      if (tries % 2) line().open();
    }
    expect(ask).not.toHaveBeenCalled();
  });
});

describe('a refused login on a lost line', () => {
  test.each([
    ['is tried once more', false, []],
    ['ends the match when it is refused again', true, [UI.CONNECT_ERROR]],
  ])('%s', (_, again, screens) => {
    const login = vi.spyOn(HttpMgr.inst, 'sendLogin').mockImplementation((_id, cb) => cb?.({ err: 0 }));
    enter();
    shown = [];
    LogicMgr.inst.isNet = true;
    const { hear } = RoomLine;
    let refused = 0;
    RoomLine.hear = (from, type, body) => {
      // Without `again`, `refused` is 0 at the first login of the new line, which is refused, and
      // 1 at the next, which reaches the normal server. With `again`, each login is refused. In
      // both cases the client asks the game server for one fresh login, not more.
      if (type === MSG.LOGIN && (again || !refused++)) from.reply(MSG.LOGIN, { err: ERR.NO_USER });
      else hear(from, type, body);
    };
    line().break();
    wait(3.3);
    line().open();
    line().open();
    expect([login.mock.calls, shown, line().count(MSG.CONNECT_SUCCESS)]).toEqual([
      [['me', expect.anything()]],
      screens,
      again ? 0 : 1,
    ]);
  });
});

describe('the room', () => {
  test.each([
    ['in a match, it is lost', true, [UI.CONNECT_ERROR]],
    ['before one, it is shown', false, [UI.ROOM_VIEW]],
  ])('whose match runs nowhere: %s', (_, isNet, screens) => {
    enter();
    shown = [];
    LogicMgr.inst.isNet = isNet;
    line().reply(MSG.CONNECT_SUCCESS, { room: ROOM, frame: 0 });
    expect(shown).toEqual(screens);
  });

  test.each([
    ['a game alone', () => vi.spyOn(MapMgr.inst, 'hasStarted', 'get').mockReturnValue(true)],
    ['a match without a server', () => (LogicMgr.inst.isNet = net.isSingle = true)],
  ])('an answer that comes when the player has begun %s opens nothing, and takes him out again', (_, begin) => {
    begin();
    enter();
    expect([shown, net.roomid, line().heard.at(-1)]).toEqual([[], 0, MSG.EXIT_ROOM]);
  });

  test('is left for a game alone that the player has paid for meanwhile', () => {
    enter();
    shown.push(UI.MATCH_VIEW);
    // The mocked `show` just notes the key, so the event that tells of a new screen has to be
    // fired by hand.
    EventMgr.inst.fire(Evt.VIEW_SHOW, UI.MATCH_VIEW);
    expect([shown, net.roomid, line().heard.at(-1)]).toEqual([[UI.MATCH_VIEW], 0, MSG.EXIT_ROOM]);
  });

  test('a screen that was still loading shows who has come and gone meanwhile', () => {
    enter();
    const [owner] = ROOM.users;
    // The owner, who is the player himself, remains, so user 8 is the one who has gone.
    // `roomToShow` has to give the room as it is now, not as it was when the screen was opened.
    line().reply(MSG.EXIT_ROOM, { room: { ...ROOM, users: [owner ?? {}] } });
    expect(roomToShow(UI.ROOM_VIEW)?.users).toHaveLength(1);
  });

  test.each([
    ['left', () => net.exitRoom()],
    ['changed it for one of another kind', () => line().reply(MSG.CONNECT_SUCCESS, { room: { ...ROOM, type: 3 } })],
    ['begun a game alone', () => vi.spyOn(MapMgr.inst, 'hasStarted', 'get').mockReturnValue(true)],
  ])('a screen that was still loading has nothing to show when the player has %s', (_, happens) => {
    enter();
    happens();
    expect(roomToShow(UI.ROOM_VIEW)).toBeUndefined();
  });
});

describe('a way into a room', () => {
  type Answer = Parameters<typeof HttpMgr.inst.getRoomInfo>[1];
  const FOUND = { err: 0, ws: 'ws://b' };
  const TIMED_OUT = [Lg.CONNECTING, FAILED.timeout.msg];
  let answer: Answer;

  beforeEach(() => {
    vi.spyOn(FlashTextMgr, 'toast').mockImplementation((text) => void toasts.push(text));
    // The callback is kept instead of called, so a test can answer late, twice or not at all.
    vi.spyOn(HttpMgr.inst, 'getRoomInfo').mockImplementation((_, cb) => {
      answer = cb;
    });
    enter();
  });

  const silentAfter = (last: MSG) => {
    const { hear } = RoomLine;
    RoomLine.hear = (from, type, body) => type === last || hear(from, type, body);
  };

  // `enter` has already put the player into `ROOM`. While the game server is silent he keeps that
  // room and its screen. Once it has named a server the old room is left, so each later failure
  // ends with room 0 and no screen.
  test.each([
    ['the game server stays silent', () => {}, TIMED_OUT, ROOM.roomid],
    ['the line never opens', () => answer?.(FOUND), TIMED_OUT, 0],
    ['the line breaks at once', () => [answer?.(FOUND), line().break()], [FAILED.error.msg], 0],
    ['the answer is lost', () => [silentAfter(MSG.ENTER_ROOM), answer?.(FOUND), line().open()], TIMED_OUT, 0],
    [
      'the room is full',
      () => {
        RoomLine.hear = (from, type) => from.reply(type, { err: type === MSG.ENTER_ROOM ? ERR.ROOM_FULL : 0 });
        answer?.(FOUND);
        line().open();
      },
      [Lg.ROOM.ROOM_FULL],
      0,
    ],
  ])('ends with a word when %s, and no screen stays without its room', (_, happens, words, roomid) => {
    enterRoomOf('222222');
    happens();
    wait(14);
    answer?.(FOUND);
    expect([[...new Set(toasts)], net.roomid, shown]).toEqual([words, roomid, roomid ? [UI.ROOM_VIEW] : []]);
  });

  const refuses: typeof RoomLine.hear = (from, type) =>
    from.reply(type, { err: type === MSG.CREATE_ROOM ? ERR.ROOM_FULL : 0 });
  const isFull = () => {
    const { hear } = RoomLine;
    // The refusal holds just while `open()` runs, which is enough because the answers come within
    // it. Then the usual server is back for the next line.
    RoomLine.hear = refuses;
    line().open();
    RoomLine.hear = hear;
  };
  const opens = () => line().open();
  const breaks = () => line().break();

  test.each([
    ['is full or about to end', [isFull, opens], [Lg.CONNECTING], ROOM.roomid],
    ['has ended', [breaks, opens], [Lg.CONNECTING], ROOM.roomid],
    ['is full, as are all others', [isFull, isFull], [Lg.CONNECTING, Lg.ROOM.ROOM_FULL], 0],
    ['is full, and all others are known to be', [isFull], [Lg.CONNECTING, 'no place'], 0],
  ])('leads to another room server when the first one %s', (_, servers, words, roomid) => {
    net.exitRoom();
    shown = [];
    const asked = vi.spyOn(HttpMgr.inst, 'getServerInfo').mockImplementation((cb) => {
      const n = asked.mock.calls.length;
      cb?.(servers[n - 1] ? { err: 0, server: { url: `ws://${n}` } } : { err: 1, msg: 'no place' });
    });
    openNewRoom(ROOM.type);
    for (const [n, answers] of servers.entries()) {
      expect(line().url).toBe(`ws://${n + 1}`);
      answers();
      wait(3);
    }
    expect([[...new Set(toasts)], net.roomid, shown]).toEqual([words, roomid, roomid ? [UI.ROOM_VIEW] : []]);
    expect(asked).toHaveBeenCalledTimes(2);
  });

  test('is left for the one that is chosen after it', () => {
    enterRoomOf('222222');
    const first = answer;
    enterRoomOf('333333');
    answer?.({ err: 0, ws: 'ws://c' });
    first?.(FOUND);
    expect(RoomLine.lines.map(({ url }) => url)).toEqual(['ws://a', 'ws://c']);
  });
});

describe('a room that was found for a lone player', () => {
  const FOUND = { ...ROOM, roomid: 222_222 };

  function find(ask: 'found' | 'gone'): void {
    vi.spyOn(HttpMgr.inst, 'getRoomInfo').mockImplementation((_, cb) =>
      cb?.(ask === 'found' ? { err: 0, ws: 'ws://b' } : { err: 1, msg: 'gone' }),
    );
    enter();
    line().reply(MSG.MATHCED_ROOM, { room: FOUND });
  }

  test.each([
    ['as soon as the old line is closed', () => line().break()],
    ['at once when the old line is gone', () => line().break()],
  ])('is entered %s', (when, close) => {
    find('found');
    if (when.startsWith('at once')) close();
    // The first half second covers the 0.2 seconds that `MatchedRoom` leaves for the goodbye, the
    // second one the 0.05 seconds after the close. If the line is closed late, `SOCKET_CLOSE`
    // leads on; if it is gone before the first wait, no such event is to come, and `MatchedRoom`
    // has to go on by itself.
    wait(0.5);
    if (when.startsWith('as soon')) close();
    wait(0.5);
    expect([vi.mocked(HttpMgr.inst.getRoomInfo).mock.lastCall?.[0], line().url]).toEqual([FOUND.roomid, 'ws://b']);
    line().open();
    expect(line().heard).toEqual([MSG.LOGIN, MSG.ENTER_ROOM]);
  });

  test('leaves nobody waiting in none: when it is gone, full, or the player has closed the screen', () => {
    find('gone');
    wait(0.5);
    line().break();
    wait(0.5);
    expect([shown, toasts]).toEqual([[], ['gone']]);

    find('found');
    wait(0.5);
    line().break();
    wait(0.5);
    RoomLine.hear = (from, type) => from.reply(type, { err: type === MSG.ENTER_ROOM ? ERR.ROOM_FULL : 0 });
    line().open();
    expect(shown).toEqual([]);

    const lines = RoomLine.lines.length;
    RoomLine.hear = (from, type) => from.reply(type, { room: ROOM });
    find('found');
    ViewMgr.inst.close(UI.ROOM_VIEW);
    net.exitRoom();
    wait(1);
    expect(RoomLine.lines.length).toBe(lines + 1);
  });
});

describe('a match', () => {
  /** Gives what brings the map. */
  function start(): () => void {
    let arrive = (): void => {};
    vi.spyOn(LoadMgr.inst, 'loadAssetFromBundle').mockImplementation((_bundle, _path, cb) => {
      arrive = () => cb(null, {} as never);
    });
    enter();
    line().reply(MSG.START_GAME, { room: ROOM });
    return () => arrive();
  }

  test.each([
    ['has left', () => net.exitRoom()],
    ['was kicked', () => net.reset()],
  ])('takes nobody along who %s while its map was loaded', (_, happens) => {
    const init = vi.spyOn(LogicMgr.inst, 'init');
    const arrive = start();
    happens();
    arrive();
    expect([init.mock.calls, LogicMgr.inst.isNet]).toEqual([[], false]);
  });

  test('leaves no menu open, though the player was choosing a game alone when his room came', () => {
    enter();
    shown.push(UI.MAIN_VIEW, UI.SELECT_MAP, UI.SKIN_DEMO_VIEW);
    line().reply(MSG.CHECK_START);
    expect(shown).toEqual([]);
  });

  /** Up to half a second before it runs. Its first question is open already. */
  function setUp(...open: UI[]): void {
    for (const step of ['initMode', 'initRole'] as const) vi.spyOn(LogicMgr.inst, step).mockImplementation(() => {});
    // `init` is replaced by the one effect these tests need: a question that the match opens
    // itself.
    vi.spyOn(LogicMgr.inst, 'init').mockImplementation(() => void shown.push(UI.HARD_SELECT));
    const arrive = start();
    shown.unshift(...open);
    arrive();
  }

  test('closes what else was open before it, and none of its own questions, when its scene is there', () => {
    const before = [UI.MAIN_VIEW, UI.DREAM_VIEW, UI.LIMIT];
    setUp(...before);
    wait(1);
    expect(shown).toEqual(expect.arrayContaining(before));
    // An open `UI.GAME` is the sign that the scene is there. Until then the old screens stay, even
    // for a whole second; then one update closes them, the room's screen included. HARD_SELECT
    // stays, because the match itself has opened it.
    shown.push(UI.GAME);
    wait(0.1);
    expect(shown).toEqual([UI.HARD_SELECT, UI.GAME]);
  });

  test('ends before it runs for who is thrown out while its scene is built', () => {
    setUp(UI.MAIN_VIEW);
    wait(1);
    net.reset();
    shown.push(UI.GAME);
    wait(0.1);
    expect([LogicMgr.inst.isNet, shown.includes(UI.MAIN_VIEW)]).toEqual([false, true]);
  });

  test('ends before it runs for who has just paid for a game alone', () => {
    setUp(UI.MAIN_VIEW);
    EventMgr.inst.fire(Evt.VIEW_SHOW, UI.MATCH_VIEW);
    wait(1);
    expect([LogicMgr.inst.isNet, net.roomid, shown.includes(UI.MAIN_VIEW)]).toEqual([false, 0, true]);
  });

  test('starts once, however often its start is told, and not for the only one in the room', () => {
    start();
    line().reply(MSG.START_GAME, { room: ROOM });
    // Frame 5 says that the match is running, which would be another reason to start. The map is
    // still loading since the first START_GAME, so neither message may load it again.
    line().reply(MSG.CONNECT_SUCCESS, { room: ROOM, frame: 5 });
    expect(LoadMgr.inst.loadAssetFromBundle).toHaveBeenCalledOnce();
    line().reply(MSG.START_GAME, { room: { ...ROOM, users: [{ userid: ME }] } });
    expect([net.roomid, net.isRoomConnectOK()]).toEqual([0, false]);
  });
});
