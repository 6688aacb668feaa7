import { setTimeout as sleep } from 'node:timers/promises';
import { expect, test } from 'vitest';
import { Directory } from './Directory';
import { GameServer } from './GameServer';
import { MemoryStore } from './Store';

const server = new GameServer();

async function ask(path: string, fields: unknown, token = '') {
  const { status, json } = await server.answer({
    path,
    body: JSON.stringify(fields),
    authorization: `bearer ${token}`,
  });
  return { status, ...json } as { status: number; code?: number; token: string; userid: number; user: object };
}

test('a browser with two tabs is one player, with one record, and another browser is another player', async () => {
  const [tab, other, stranger] = await Promise.all(['a', 'a', 'b'].map((openid) => ask('enter', { openid })));
  await ask('setData', { str: '{"power":3}' }, tab?.token);
  await ask('setuserinfo', { nickName: '🌙'.repeat(50), avatarUrl: 'a.png' }, other?.token);
  expect(await ask('enter', { openid: 'a' })).toMatchObject({
    userid: tab?.userid,
    user: { nickName: '🌙'.repeat(20), data: '{"power":3}' },
  });
  expect(other?.userid).toBe(tab?.userid);
  expect(stranger?.userid).not.toBe(tab?.userid);
  expect((await ask('enter', { openid: 'b' })).user).toEqual({
    nickName: expect.stringMatching(/./),
    avatarUrl: '',
    version: 0,
  });
});

test('a name can neither turn round nor break the lines that others read', async () => {
  const { token } = await ask('enter', { openid: 'd' });
  await ask('setuserinfo', { nickName: ' \u202e小\n夜\u0000👩‍🚀\u2028 ' }, token);
  expect((await ask('enter', { openid: 'd' })).user).toMatchObject({ nickName: '小夜👩‍🚀' });
  await ask('setuserinfo', { nickName: '\u202e ' }, token);
  expect((await ask('enter', { openid: 'd' })).user).toMatchObject({ nickName: '小夜👩‍🚀' });
});

test.each([undefined, '', null, {}, 'x'.repeat(1000)])(
  'who has no id of his own does not become somebody: %j',
  async (openid) => {
    expect(await ask('enter', { openid })).toMatchObject({ status: 200, code: 1 });
  },
);

test('strangers, other formats and debug data for a players server are refused', async () => {
  const { token } = await ask('enter', { openid: 'c' });
  expect((await ask('setData', { str: '{}' }, 'guessed')).status).toBe(401);
  expect((await ask('setData', { str: { power: 3 } }, token)).code).toBe(1);
  expect((await ask('setplay', { data: '{}' }, token)).code).toBe(1);
  expect((await ask('unknown', {}, token)).status).toBe(404);
  for (const body of ['{', '[', '"text"', 'null', '7'])
    expect((await server.answer({ path: 'enter', body })).status, body).toBe(400);
});

test('who asks a full server for a room reads so, or is sent to another one', async () => {
  const directory = new Directory();
  const full = new GameServer({ directory });
  const { token } = (await full.answer({ path: 'enter', body: '{"openid":"a"}' })).json as { token: string };
  const askForRoom = async () => (await full.answer({ path: 'serverinfo', authorization: `bearer ${token}` })).json;
  directory.isFull = true;
  expect(await askForRoom()).toEqual({ code: 1, content: { msg: '联机宿舍住满啦，请稍后再来' } });
  directory.others = new Map([[12, { ...new Directory().notice, address: 'wss://two.example' }]]);
  expect(await askForRoom()).toEqual({ server: { url: 'wss://two.example/rooms' } });
  directory.isFull = false;
  directory.others = new Map();
  expect(await askForRoom()).toEqual({ server: { url: '/rooms' } });
});

/** Whatever is asked at once is answered at once, a while later. */
class BusyStore extends MemoryStore {
  waits = 0;
  private answers: Promise<void> | undefined;

  private wait(): Promise<void> {
    this.answers ??= sleep(1).then(() => {
      this.waits++;
      this.answers = undefined;
    });
    return this.answers;
  }

  override get = (key: string) => this.wait().then(() => super.get(key));
  override add = (key: string, text: string) => this.wait().then(() => super.add(key, text));
  override now = () => this.wait().then(() => super.now());
}

test('a busy store holds up a login only once, and the first one three times', async () => {
  const store = new BusyStore();
  const busy = new GameServer({ store });
  const waitsOf = async (asks: () => Promise<unknown>): Promise<number> => {
    store.waits = 0;
    await asks();
    return store.waits;
  };
  const enter = () => busy.answer({ path: 'enter', body: '{"openid":"a"}' });
  expect(await waitsOf(enter)).toBe(3);
  expect(await waitsOf(enter)).toBe(1);
  const { token } = (await enter()).json as { token: string };
  expect(await waitsOf(() => busy.loginOf(token))).toBe(1);
});
