import { execFileSync } from 'node:child_process';
import { once } from 'node:events';
import { statSync } from 'node:fs';
import { join } from 'node:path';
import { setTimeout as sleep } from 'node:timers/promises';
import { describe, expect, test } from 'vitest';
import { MSG, ROOM_TYPE } from '../../src/net/protocol/MsgDefine';
import { RoomClient } from '../support/RoomClient';
import { type RunningServer, startServer, startStore, storeProgram, temporaryFolder } from './processes';

type Three = [RunningServer, RunningServer, RunningServer];

/** Two friends in the middle of a match. */
async function play(one: RunningServer, other = one, names = ['anna', 'ben']): Promise<[RoomClient, RoomClient]> {
  const [anna, ben] = [
    await RoomClient.logIn(one.address, `${names[0]}`),
    await RoomClient.logIn(other.address, `${names[1]}`),
  ];
  await ben.enterRoom(await anna.createRoom(ROOM_TYPE.NORAMLE));
  anna.say(MSG.START_GAME);
  await Promise.all([anna, ben].map((friend) => friend.hear(MSG.START_GAME)));
  await ben.until(() => ben.frame > 0);
  return [anna, ben];
}

const goesOn = async (player: RoomClient): Promise<boolean> => {
  const { frame } = player;
  await sleep(500);
  return player.frame > frame;
};

describe('one server with a folder', () => {
  test('has lost nothing of its players after it was killed', async () => {
    const folder = ['--data', temporaryFolder()];
    const server = await startServer(folder);
    const anna = await RoomClient.logIn(server.address, 'anna');
    await anna.ask('setuserinfo', { nickName: '安娜', avatarUrl: 'a.png' });
    await anna.ask('setData', { str: '{"power":3}' });
    server.process.kill('SIGKILL');
    await once(server.process, 'exit');

    const next = await startServer(folder, {}, Number(new URL(server.address).port));
    expect(await anna.createRoom(ROOM_TYPE.BOSS)).toBeGreaterThan(0);
    const { userid, user } = await anna.ask('enter', { openid: 'anna' });
    expect(userid).toBe(anna.account.userid);
    expect(user).toMatchObject({ nickName: '安娜', avatarUrl: 'a.png', data: '{"power":3}' });
    expect(next.log()).not.toContain(anna.account.token);
  });

  test('that is told to end lets its match end first, and takes no new ones', async () => {
    const server = await startServer(['--data', temporaryFolder()]);
    const [anna, ben] = await play(server);
    server.process.kill('SIGTERM');
    await sleep(200);
    expect((await server.health()).status).toBe(503);
    await expect(anna.ask('serverinfo')).rejects.toThrow('联机服务器维护中');
    expect(await goesOn(ben)).toBe(true);
    for (const friend of [anna, ben]) friend.say(MSG.EXIT_GAME);
    await once(server.process, 'exit');
    expect(server.process.exitCode).toBe(0);
    expect(server.log().trim().split('\n')).toEqual([
      expect.stringContaining('started'),
      expect.stringContaining('takes no new rooms'),
      expect.stringContaining('ended: no rooms are left'),
    ]);
  });

  test('says that it needs an ADDRESS when it is not the only one there', async () => {
    const folder = ['--data', temporaryFolder()];
    await startServer(folder);
    const { log } = await startServer(folder);
    while (!log().includes('each needs an ADDRESS')) await sleep(50);
  });

  test('that is told twice ends at once', async () => {
    const server = await startServer(['--data', temporaryFolder()]);
    const [anna] = await play(server);
    server.process.kill('SIGTERM');
    await sleep(200);
    server.process.kill('SIGTERM');
    await Promise.all([once(server.process, 'exit'), anna.until(() => anna.isClosed)]);
  });

  test.skipIf(process.platform !== 'linux')('says that its disk is full, and its match goes on', async () => {
    const folder = temporaryFolder();
    const server = await startServer(['--data', folder]);
    const [anna, ben] = await play(server);
    const save = (): Promise<unknown> => anna.ask('setData', { str: 'x'.repeat(50_000), version: 0 });
    const limitFiles = (bytes: string): unknown =>
      execFileSync('prlimit', ['--pid', String(server.process.pid), `--fsize=${bytes}:`]);
    // Small texts still find a place.
    limitFiles(String(statSync(join(folder, 'players.db-wal')).size + 40_000));
    await expect(save()).rejects.toThrow('503');
    while (!(await server.health()).isStoreAway) await sleep(100);
    expect(await goesOn(ben)).toBe(true);
    limitFiles('unlimited');
    while ((await server.health()).isStoreAway) await sleep(100);
    expect(await save()).toEqual({ overtaken: false });
  });

  test.each([
    [[], { REDIS_URL: 'redis://127.0.0.1:1', ADDRESS: '' }, 'ADDRESS'],
    [[], { REDIS_URL: 'redis://:password@127.0.0.1:1' }, 'The store'],
    [[], { ADDRESS: 'play.example.org' }, 'ADDRESS'],
    [['--data', '/dev/null/players'], {}, 'The store'],
  ])('says why it cannot start with %j and %j', async (args, env, reason) => {
    const failure = await startServer(args, env).then(String, String);
    expect(failure).toMatch(new RegExp(`not started: .*${reason}`));
    expect(failure).not.toContain('password');
  });
});

describe.skipIf(!storeProgram)(
  `servers that share ${storeProgram ?? 'Valkey or Redis, which is not installed here'}`,
  () => {
    /** Each knows the others. */
    async function startTogether(REDIS_URL: string, ...settings: object[]): Promise<RunningServer[]> {
      const servers = await Promise.all(settings.map((env) => startServer([], { REDIS_URL, ...env })));
      for (const { health } of servers) while ((await health()).others.length < settings.length - 1) await sleep(100);
      return servers;
    }

    test('are one service, and one that dies takes only its own rooms with it', async () => {
      const [one, two, three] = (await startTogether((await startStore()).url, {}, {}, {})) as Three;
      const [anna, ben] = await play(one, two);
      const [carl] = await play(three, one, ['carl', 'dora']);
      const emil = await RoomClient.logIn(three.address, 'emil');
      await expect(emil.enterRoom(anna.roomid)).rejects.toThrow('ROOM_STARTED');

      const strangers = await Promise.all(
        [two, three].map(({ address }, n) => RoomClient.logIn(address, `stranger ${n}`)),
      );
      for (const stranger of strangers) {
        await stranger.createRoom(ROOM_TYPE.SOLE);
        stranger.say(MSG.START_GAME);
        stranger.hear(MSG.MATHCED_ROOM).then(({ room }) => stranger.enterRoom(room?.roomid ?? 0));
      }
      await Promise.all(strangers.map((stranger) => stranger.hear(MSG.START_GAME)));

      one.process.kill('SIGKILL');
      await ben.until(() => ben.isClosed);
      // He asks another server now, with the token that he has.
      const after = RoomClient.at(two.address, ben.account);
      const told = (): Promise<unknown> =>
        after.ask('getroominfo', { roomid: anna.roomid }).catch(({ message }) => message);
      while ((await told()) !== '房间不存在或已解散') await sleep(200);
      expect(await after.createRoom(ROOM_TYPE.NORAMLE)).toBeGreaterThan(0);
      expect(await goesOn(carl)).toBe(true);
    });

    test('play on while the store is away, and know everybody again when it comes back empty', async () => {
      const store = await startStore();
      const [one, two] = (await startTogether(store.url, {}, {})) as Three;
      const [anna, ben] = await play(one, two);
      await store.kill();
      while (!(await one.health()).isStoreAway) await sleep(100);
      expect(await goesOn(ben)).toBe(true);
      await expect(RoomClient.logIn(two.address, 'carl')).rejects.toThrow('503');
      await store.restart();
      while ((await one.health()).isStoreAway) await sleep(100);

      const again = await RoomClient.logIn(two.address, 'anna');
      expect(again.account.userid).toBe(anna.account.userid);
      const { ws } = await again.ask('getroominfo', { roomid: anna.roomid });
      again.roomid = anna.roomid;
      expect((await again.comeBack(String(ws))).frame).toBeGreaterThan(0);
      expect(one.log().match(/the store is (away|back)/g)).toEqual(['the store is away', 'the store is back']);
    });

    test('send nobody to one that could not start', async () => {
      const { url } = await startStore();
      const [server] = (await startTogether(url, {})) as Three;
      const anna = await RoomClient.logIn(server.address, 'anna');
      await anna.createRoom(ROOM_TYPE.BOSS);
      const port = Number(new URL(server.address).port);
      const late = await startServer([], { REDIS_URL: url, ADDRESS: 'ws://nowhere' }, port);
      await once(late.process, 'exit');
      expect(late.log()).toMatch(/not started: .*EADDRINUSE/);
      expect(await anna.ask('serverinfo')).toEqual({ server: { url: `ws://127.0.0.1:${port}/rooms` } });
    });

    test('take the tokens of one whose clock is wrong', async () => {
      const shift = encodeURIComponent(`const now = Date.now; Date.now = () => now() + ${30 * 24 * 3600 * 1000}`);
      const isAhead = { NODE_OPTIONS: `--import data:text/javascript,${shift}` };
      const [right, wrong] = (await startTogether((await startStore()).url, {}, isAhead)) as Three;
      await play(right, wrong);
      await play(wrong, right);
      const player = await RoomClient.logIn(right.address, 'player');
      const { date } = await RoomClient.at(wrong.address, player.account).ask('date');
      expect(Math.abs(Number(date) - Date.now())).toBeLessThan(5000);
    });
  },
);
