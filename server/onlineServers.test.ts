import { once } from 'node:events';
import { createServer, type Server } from 'node:http';
import { type AddressInfo, connect } from 'node:net';
import { afterEach, beforeAll, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { WebSocket } from 'ws';
import { writeChat, writeCreateRoom, writeEnterRoom, writeFrameAsync, writeLoginRoom } from '../generated/msg';
import type { GameCore } from '../src/lockstep/GameCore';
import { LogicMgr } from '../src/lockstep/LogicMgr';
import { chooseMap, setUpMatch } from '../src/net/matchStart';
import { NetMgr } from '../src/net/NetMgr';
import { ACTION, ERR, MSG, ROOM_TYPE } from '../src/net/protocol/MsgDefine';
import { type Action, NO_PAYLOAD, type Response, type Room } from '../src/net/protocol/messages';
import { RoomClient } from '../tests/support/RoomClient';
import { loadOnlineMap, loadTables, startAfresh } from '../tools/headless/headless';
import { digest } from '../tools/matches/digest';
import { takeSteps } from '../tools/matches/replay';
import { Directory } from './Directory';
import type { LineFaults } from './Line';
import { LIMITS, type Limits } from './limits';
import { Neighbours } from './Neighbours';
import { type OnlineServers, onlineServers } from './onlineServers';
import { PATIENCE_SECONDS } from './SlowReaders';
import { MemoryStore } from './Store';
import { Tokens } from './Tokens';

/** In frames. */
const SOME_SECONDS = 64 * 10;
const MORE_THAN_FITS_A_LINE = 50_000_000;

type Four = [RoomClient, RoomClient, RoomClient, RoomClient];

let http: Server;
/** So many milliseconds the machine has stood still. */
let asleep: number;
let servers: OnlineServers;
let address: string;

// The tables are files, and the servers are asked over the network.
beforeAll(async () => {
  const { fetch } = globalThis;
  await loadTables();
  const read = globalThis.fetch;
  vi.stubGlobal('fetch', (url: string, request?: RequestInit) => (/^http/.test(url) ? fetch : read)(url, request));
});

async function start(limits: Partial<Limits> = {}): Promise<void> {
  asleep = 0;
  servers = onlineServers({ clock: () => performance.now() + asleep, limits: { ...LIMITS, ...limits } });
  http = createServer((request, response) => servers.handle(request, response, () => response.writeHead(404).end()));
  servers.listenAt(http);
  http.listen(0, '127.0.0.1');
  await once(http, 'listening');
  address = `http://127.0.0.1:${(http.address() as AddressInfo).port}/`;
}

function end(): void {
  servers.stop();
  http.closeAllConnections();
  http.close();
}

beforeEach(() => start());

afterEach(end);

test.each([
  ['coop', ROOM_TYPE.NORAMLE, 4],
  ['ghost', ROOM_TYPE.DOUBLE, 7],
  ['duel', ROOM_TYPE.SOLE, 2],
  ['boss', ROOM_TYPE.BOSS, 4],
])('friends fill a %s room, and their match starts and runs for all of them at once', async (_, type, places) => {
  const friends = await Promise.all(Array.from({ length: places }, (_, n) => RoomClient.logIn(address, `friend${n}`)));
  const [owner, ...guests] = friends as [RoomClient, ...RoomClient[]];
  const roomid = await owner.createRoom(type);
  for (const guest of guests) await guest.enterRoom(roomid);
  const late = await RoomClient.logIn(address, 'late');
  await expect(late.enterRoom(roomid)).rejects.toThrow(ERR[ERR.ROOM_FULL]);

  // The last one's line breaks in the room, and once more in the match.
  const last = friends[places - 1] as RoomClient;
  const url = String((await last.ask('getroominfo', { roomid })).ws);
  await cut(last);
  expect((await last.comeBack(url)).room?.users).toHaveLength(places);

  owner.say(MSG.START_GAME);
  const rooms = await Promise.all(friends.map((friend) => friend.hear(MSG.START_GAME)));
  for (const { room } of rooms) expect(room).toEqual(rooms[0]?.room);
  expect(rooms[0]?.room?.users).toHaveLength(places);
  await expect(late.enterRoom(roomid)).rejects.toThrow(ERR[ERR.ROOM_STARTED]);

  for (const friend of friends) friend.act({ ...NO_PAYLOAD, frame: 20, action: ACTION.MOVE, vx: 300 });
  await Promise.all(friends.map((friend) => friend.until(() => friend.actions.length === places && friend.frame > 20)));
  const senders = owner.actions.map(({ roleIndex }) => roleIndex).sort();
  expect(senders).toEqual(friends.map((_, index) => index));
  for (const friend of friends) expect(friend.actions).toEqual(owner.actions);

  await cut(last);
  const back = await last.comeBack(url);
  const ends = [rooms[0] as Response, back].map(({ room }) => playOn(room as Room, owner.actions));
  const [first, second] = await Promise.all(ends);
  expect(second).toBe(first);
});

async function cut(player: RoomClient): Promise<void> {
  servers.rooms.cut(player.account.userid);
  await player.until(() => player.isClosed);
}

/** What a client makes of the match after some seconds, with what it was told of it. */
async function playOn(room: Room, actions: readonly Action[]): Promise<string> {
  startAfresh(1);
  const front = new LogicMgr({ link: NetMgr.inst, fire() {}, after() {} });
  setUpMatch(front, room, await loadOnlineMap(chooseMap(room).path), room.users[0]?.userid ?? 0);
  const core = front.realityCore as GameCore;
  core.isPlay = true;
  front.userAction({ frame: SOME_SECONDS, actions });
  takeSteps(core, SOME_SECONDS);
  expect(core.frame).toBe(SOME_SECONDS);
  return digest(core);
}

test('on each of two servers, either version of the game finds rooms and company of its own', async () => {
  const shared = { store: new MemoryStore(), tokens: new Tokens() };
  const starting = [1, 2].map(async () => {
    const directory = new Directory();
    const both = onlineServers({ ...shared, directory });
    const server = createServer((request, response) => both.handle(request, response, () => {}));
    both.listenAt(server);
    server.listen(0, '127.0.0.1');
    await once(server, 'listening');
    const place = `127.0.0.1:${(server.address() as AddressInfo).port}`;
    const neighbours = new Neighbours(shared.store, directory);
    await neighbours.join(`ws://${place}`);
    onTestFinished(async () => {
      both.stop();
      server.closeAllConnections();
      server.close();
      await neighbours.leave();
    });
    return { address: `http://${place}/`, directory };
  });
  const two = await Promise.all(starting);
  await vi.waitUntil(() => two.every(({ directory }) => directory.others.size), { timeout: 10_000 });

  const players = await Promise.all(
    ['old', 'new', 'new', 'old'].map(async (rules, n) =>
      Object.assign(await RoomClient.logIn(String(two[n % 2]?.address), `player ${n}`), { rules }),
    ),
  );
  const [anna, ben, , dora] = players as Four;
  const roomid = await anna.createRoom(ROOM_TYPE.SOLE);
  await expect(ben.enterRoom(roomid)).rejects.toThrow(ERR[ERR.ROOM_MODE_ERR]);
  expect(await dora.enterRoom(roomid)).toBe(roomid);

  const meet = async (player: RoomClient): Promise<number[]> => {
    await player.createRoom(ROOM_TYPE.SOLE);
    player.say(MSG.START_GAME);
    player.hear(MSG.MATHCED_ROOM).then(({ room }) => player.enterRoom(room?.roomid ?? 0));
    const { room } = await player.hear(MSG.START_GAME);
    return room?.users.map(({ userid }) => players.findIndex(({ account }) => account.userid === userid)).sort() ?? [];
  };
  expect(await Promise.all(players.map(meet))).toEqual([
    [0, 3],
    [1, 2],
    [1, 2],
    [0, 3],
  ]);
});

test('only who brings the token of his own login is let in', async () => {
  const [anna, ben] = [await RoomClient.logIn(address, 'anna'), await RoomClient.logIn(address, 'ben')];
  const { server } = (await anna.ask('serverinfo')) as { server: { url: string } };
  const { userid } = anna.account;
  for (const token of ['', 'guessed', ben.account.token]) {
    await expect(ben.connect(server.url, { userid, token })).rejects.toThrow(ERR[ERR.NO_USER]);
    ben.say(MSG.CREATE_ROOM, writeCreateRoom, { type: ROOM_TYPE.NORAMLE });
  }
  // What he has said before the login is dropped, and a good one on the same line still counts.
  ben.say(MSG.LOGIN, writeLoginRoom, ben.account);
  await ben.hear(MSG.LOGIN);
  ben.say(MSG.HEART);
  await ben.hear(MSG.HEART);
  expect(ben.unread).toEqual([]);
});

test('a player comes back to the match after a cut line, and misses nothing on a bad one', async () => {
  const [anna, ben] = [await RoomClient.logIn(address, 'anna'), await RoomClient.logIn(address, 'ben')];
  const roomid = await anna.createRoom(ROOM_TYPE.BOSS);
  const url = String((await ben.ask('getroominfo', { roomid })).ws);
  await ben.enterRoom(roomid);
  anna.say(MSG.START_GAME);
  const { room } = await ben.hear(MSG.START_GAME);
  const spoil = (faults?: LineFaults): void => servers.rooms.spoil(ben.account.userid, faults);

  spoil({ loss: 1 });
  const { messages } = ben;
  anna.act({ action: ACTION.UPGRADE, x: 5 });
  await anna.until(() => anna.actions.length === 1);
  expect(ben.messages).toBe(messages);
  spoil();
  await ben.until(() => ben.messages > messages);
  ben.say(MSG.FRAME_CHECK, writeFrameAsync, { start: 0 });
  expect((await ben.hear(MSG.FRAME_CHECK)).actions).toEqual(anna.actions);

  servers.rooms.cut(ben.account.userid);
  await ben.until(() => ben.isClosed);
  const back = await ben.comeBack(url, { skin: 9 });
  expect(back).toMatchObject({ room, actions: anna.actions });
  expect(back.frame).toBeGreaterThan(0);
  await ben.until(() => ben.frame > back.frame);
});

test('who floods the servers loses his line and waits outside, while friends play on', async () => {
  const [anna, ben, flooder] = await Promise.all(
    ['anna', 'ben', 'flooder'].map((name) => RoomClient.logIn(address, name)),
  );
  const roomid = await (anna as RoomClient).createRoom(ROOM_TYPE.BOSS);
  await ben?.enterRoom(roomid);
  anna?.say(MSG.START_GAME);
  await ben?.hear(MSG.START_GAME);

  await flooder?.createRoom(ROOM_TYPE.BOSS);
  for (let n = 0; n < 2 * LIMITS.MESSAGES.atOnce; n++) flooder?.say(MSG.HEART);
  await flooder?.until(() => flooder.isClosed);
  await expect(flooder?.createRoom(ROOM_TYPE.BOSS)).rejects.toThrow(ERR[ERR.NO_USER]);
  const frame = Number(ben?.frame);
  await ben?.until(() => ben.frame > frame);
  // Somebody else at his address.
  expect(await (await RoomClient.logIn(address, 'carl')).createRoom(ROOM_TYPE.BOSS)).toBeGreaterThan(0);
});

test('nobody finds a room by trying codes with many accounts, while others at his address do', async () => {
  end();
  await start({ CODES_OF_ADDRESS: { perSecond: 0.001, atOnce: 4 } });
  const names = ['friend', 'guest', 'thief', 'his second account'];
  const players = await Promise.all(names.map((name) => RoomClient.logIn(address, name)));
  const [friend, guest, ...thieves] = players as Four;
  const roomid = await friend.createRoom(ROOM_TYPE.BOSS);
  const tryAtRooms = (thief: RoomClient, code: number): Promise<Response> => {
    thief.say(MSG.ENTER_ROOM, writeEnterRoom, { roomid: code });
    return thief.hear(MSG.ENTER_ROOM);
  };
  for (const thief of thieves) {
    await thief.connect(`${address.replace('http', 'ws')}rooms`);
    await expect(thief.ask('getroominfo', { roomid: 12 })).rejects.toThrow('房间不存在');
    await expect(tryAtRooms(thief, 12)).rejects.toThrow(ERR[ERR.ROOM_MISS]);
  }
  for (const thief of thieves) {
    await expect(thief.ask('getroominfo', { roomid })).rejects.toThrow('房号错太多次');
    await expect(tryAtRooms(thief, roomid)).rejects.toThrow(ERR[ERR.ROOM_MISS]);
  }
  expect(await guest.enterRoom(roomid)).toBe(roomid);
});

test('a player with many lines takes no place from others: only the last ones stay', async () => {
  const player = await RoomClient.logIn(address, 'player');
  const { server } = (await player.ask('serverinfo')) as { server: { url: string } };
  const pages: RoomClient[] = [];
  for (let n = 0; n <= LIMITS.LINES_OF_PLAYER; n++) {
    pages.push(await RoomClient.logIn(address, 'player'));
    await pages.at(-1)?.connect(server.url);
  }
  await pages[0]?.until(() => pages[0]?.isClosed ?? false);
  expect(pages.slice(1).some(({ isClosed }) => isClosed)).toBe(false);
});

test('lines that never log in or lead to no room take no place from players, and silent connections are soon refused', async () => {
  end();
  await start({ LINES: 3, REQUESTS: { perSecond: 0.001, atOnce: 60 } });
  const lines = Array.from({ length: 5 }, () => new WebSocket(`${address.replace('http', 'ws')}rooms`));
  await Promise.all(lines.map((line) => once(line, 'open')));
  const idler = await RoomClient.logIn(address, 'idler');
  await idler.connect(`${address.replace('http', 'ws')}rooms`);
  const names = ['anna', 'ben', 'carl'];
  const friends = (await Promise.all(names.map((name) => RoomClient.logIn(address, name)))) as Four;
  for (const friend of friends) expect(await friend.createRoom(ROOM_TYPE.BOSS)).toBeGreaterThan(0);
  expect(friends.some(({ isClosed }) => isClosed)).toBe(false);
  const dora = await RoomClient.logIn(address, 'dora');
  await expect(dora.createRoom(ROOM_TYPE.BOSS)).rejects.toThrow('503');

  const silent = Array.from({ length: 60 }, () => connect(Number(new URL(address).port), '127.0.0.1').resume());
  await Promise.race(silent.map((line) => once(line, 'close')));
  expect(friends.some(({ isClosed }) => isClosed)).toBe(false);
});

test('who asks for a file and does not read it is cut, while who plays on is not', async () => {
  end();
  vi.useFakeTimers({ toFake: ['setInterval'] });
  await start();
  const player = await RoomClient.logIn(address, 'player');
  await player.createRoom(ROOM_TYPE.BOSS);
  http.removeAllListeners('request').on('request', (_, response) => response.end(Buffer.alloc(MORE_THAN_FITS_A_LINE)));
  const stranger = connect(Number(new URL(address).port), '127.0.0.1').on('error', () => {});
  stranger.write('GET /file HTTP/1.1\r\nHost: a\r\n\r\n');
  const [[connection]] = await Promise.all([once(http, 'connection'), once(http, 'request')]);
  vi.advanceTimersByTime((PATIENCE_SECONDS + 10) * 1000);
  expect(connection.destroyed).toBe(true);
  expect(player.isClosed).toBe(false);
  stranger.destroy();
  vi.useRealTimers();
});

test('a line to nowhere and one that breaks while it is opened end nothing', async () => {
  const { port } = new URL(address);
  for (const path of ['/nowhere', '/rooms', 'http://[/']) {
    const socket = connect(Number(port), '127.0.0.1').on('error', () => {});
    const key = 'Sec-WebSocket-Key: dGhlIHNhbXBsZSBub25jZQ==\r\nSec-WebSocket-Version: 13';
    socket.write(`GET ${path} HTTP/1.1\r\nHost: a\r\nConnection: Upgrade\r\nUpgrade: websocket\r\n${key}\r\n\r\n`);
    await once(socket, 'data');
    socket.resetAndDestroy();
  }
  const player = await RoomClient.logIn(address, 'player');
  expect(await player.createRoom(ROOM_TYPE.BOSS)).toBeGreaterThan(0);
  // No game can write this number.
  player.say(MSG.CHAT, writeChat, { msgid: -1, roleIndex: 0 });
  player.say(MSG.HEART);
  await player.hear(MSG.HEART);
});

test('nobody is thrown out of his room or falls behind in his match because the server stood still', async () => {
  const names = ['anna', 'ben', 'carl', 'dora'];
  const [anna, ben, carl, dora] = (await Promise.all(names.map((name) => RoomClient.logIn(address, name)))) as Four;
  await ben.enterRoom(await anna.createRoom(ROOM_TYPE.BOSS));
  await dora.enterRoom(await carl.createRoom(ROOM_TYPE.BOSS));
  carl.say(MSG.START_GAME);
  await dora.until(() => dora.frame > 0);
  const { frame } = dora;
  asleep = 3_600_000;
  await dora.until(() => dora.frame > frame + 64);
  expect(dora.frame).toBeLessThan(frame + 1000);
  anna.say(MSG.START_GAME);
  expect((await ben.hear(MSG.START_GAME)).room?.users).toHaveLength(2);
});

test('the addresses are those by which the player has come', async () => {
  const anna = await RoomClient.logIn(address, 'anna');
  const ben = await RoomClient.logIn(address.replace('127.0.0.1', 'localhost'), 'ben');
  const roomid = await anna.createRoom(ROOM_TYPE.NORAMLE);
  const { port } = new URL(address);
  expect(await ben.ask('getroominfo', { roomid: String(roomid) })).toEqual({ ws: `ws://localhost:${port}/rooms` });
  expect(await ben.ask('serverinfo')).toEqual({ server: { url: `ws://localhost:${port}/rooms` } });
  await expect(ben.ask('getroominfo', { roomid: 12 })).rejects.toThrow('房间不存在或已解散');
});

test("the game server and the operator's know the same path, each its own", async () => {
  const enter = async (server: string): Promise<unknown> => {
    const body = JSON.stringify({ openid: 'a', account: 'b' });
    return (await fetch(`${address}${server}/enter`, { method: 'POST', body })).json();
  };
  expect([await enter('gameserver'), await enter('operator')]).toEqual([
    expect.objectContaining({ openid: 'a', userid: expect.any(Number) }),
    expect.objectContaining({ openid: 'b', newUser: true }),
  ]);
});
