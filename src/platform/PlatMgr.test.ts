import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { App } from '../foundation/channels/App';
import { Channel } from '../foundation/channels/Channel';
import { EventMgr } from '../foundation/events/EventMgr';
import { Evt } from '../foundation/events/Evt';
import { HttpMgr } from '../foundation/http/HttpMgr';
import { PlatMgr } from './PlatMgr';

/** What the game server has got, as path and body. */
let sent: [string, Record<string, string>][];
let status: number;
let stored: Map<string, string>;

beforeEach(() => {
  [sent, status, stored] = [[], 200, new Map()];
  vi.stubGlobal('localStorage', { getItem: stored.get.bind(stored), setItem: stored.set.bind(stored) });
  vi.stubGlobal('fetch', async (url: string, { body }: { body: string }) => {
    sent.push([url, JSON.parse(body)]);
    return new Response('{}', { status });
  });
  vi.spyOn(App, 'SERVER_URL', 'get').mockReturnValue('/');
  HttpMgr.inst.init('/');
  EventMgr.inst.init();
});

afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

test.each([
  ['WXMgr', [Channel.WX]],
  ['ByteMgr', [Channel.BYTE]],
  ['KSPlatMgr', [Channel.KS_M]],
  ['HWMgr', [Channel.HW]],
  ['XMMgr', [Channel.XM]],
  ['OSPlatMgr', [Channel.IOS, Channel.GF, Channel.OVX]],
  ['PlatMgr', [Channel.WEB, Channel.OPPO, Channel.VIVO, Channel.OPPO_APK, Channel.TEST, Channel.QQ]],
])('one %s serves its channels', (name, channels) => {
  const managers = channels.map((channel) => {
    vi.spyOn(App, 'CHANNEL', 'get').mockReturnValue(channel);
    return PlatMgr.inst;
  });
  expect([...new Set([...managers, PlatMgr.inst])].map((manager) => manager.constructor.name)).toEqual([name]);
});

test('two starts without the operator log in as the same player', () => {
  new PlatMgr().login();
  const openid = stored.get('Account');
  new PlatMgr().login();
  expect(openid).toMatch(/^[\da-f-]{36}$/);
  expect(sent).toEqual([
    ['/enter', { openid }],
    ['/enter', { openid }],
  ]);
});

test('once the operator has named the player, no second id is presented', () => {
  const plat = new PlatMgr();
  const done = vi.fn();
  plat.openId = 'operator';
  plat.login(done);
  expect(sent).toEqual([]);
  expect(done).toHaveBeenCalledExactlyOnceWith(true);
});

test('a player whom the server has forgotten comes back under the same id', () => {
  const plat = new PlatMgr();
  plat.init();
  EventMgr.inst.fire(Evt.RELOGIN);
  plat.openId = 'operator';
  EventMgr.inst.fire(Evt.RELOGIN);
  expect(sent.map(([, body]) => body.openid)).toEqual([stored.get('Account'), 'operator']);
});

test('a login tells whether it worked', async () => {
  const login = () => new Promise((done) => new PlatMgr().login(done));
  expect(await login()).toBe(true);
  status = 500;
  expect(await login()).toBe(false);
});

test('only a text or a number is an open id', () => {
  const plat = new PlatMgr();
  for (const nothing of [0, '', null, undefined, {}]) plat.openId = nothing;
  expect(plat.openId).toBe('-1');
  plat.openId = 42;
  expect(plat.openId).toBe('42');
});

test('a profile keeps what is not told anew, and is uploaded whenever it is whole', () => {
  const plat = new PlatMgr();
  const profile = plat.userInfo;
  plat.userInfo = { nickName: '小眠' };
  expect(sent).toEqual([]);
  plat.userInfo = { avatarUrl: 'a.png' };
  plat.userInfo = { nickName: '大眠', avatarUrl: '' };
  plat.userInfo = null;
  expect(profile).toEqual({ nickName: '大眠', avatarUrl: 'a.png' });
  expect(sent).toEqual(['小眠', '大眠', '大眠'].map((nickName) => ['/setuserinfo', { nickName, avatarUrl: 'a.png' }]));
});

test.each([
  [123456, '123456'],
  ['000', undefined],
  ['12a', undefined],
])('%j copied is pasted as %j, even where the page may not copy', (copied, pasted) => {
  const writeText = vi.fn().mockRejectedValue(new Error('not allowed'));
  vi.stubGlobal('navigator', { clipboard: { writeText } });
  const plat = new PlatMgr();
  const paste = vi.fn();
  plat.setClipboardData(copied);
  expect(writeText).toHaveBeenCalledWith(String(copied));
  expect(plat.getClipboardData(paste)).toBe(pasted);
  expect(paste.mock.calls).toEqual(pasted ? [[pasted]] : []);
});
