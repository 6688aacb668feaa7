import { once } from 'node:events';
import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterEach, beforeEach, expect, test } from 'vitest';
import { ACTION, ERR, MSG, ROOM_TYPE } from '../src/net/protocol/MsgDefine';
import { NO_PAYLOAD } from '../src/net/protocol/messages';
import { RoomClient } from '../tests/support/RoomClient';
import { type OnlineServers, onlineServers } from './onlineServers';

let http: Server;
let servers: OnlineServers;
let address: string;

beforeEach(async () => {
  servers = onlineServers({ rooms: 2 });
  http = createServer((request, response) => servers.handle(request, response, () => response.writeHead(404).end()));
  servers.listenAt(http);
  http.listen(0, '127.0.0.1');
  await once(http, 'listening');
  address = `http://127.0.0.1:${(http.address() as AddressInfo).port}/`;
});

afterEach(() => {
  servers.stop();
  http.closeAllConnections();
  http.close();
});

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
});

test("the game server and the operator's know the same path, each its own", async () => {
  const enter = async (server: string): Promise<unknown> => {
    const body = JSON.stringify({ openid: 'a', account: 'b' });
    return (await fetch(`${address}${server}/enter`, { method: 'POST', body })).json();
  };
  expect([await enter('gameserver'), await enter('operator')]).toEqual([
    expect.objectContaining({ openid: 'a', userid: 1 }),
    expect.objectContaining({ openid: 'b', newUser: true }),
  ]);
});
