/*
 * Builds the settings anew for one channel after another and compares them with what that channel
 * should have. `App` is made while its module loads, so each build sets the environment first and
 * then imports a fresh copy. The cases cover the values of each channel, where the game server's
 * address comes from, and the tables that a profile replaces.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { Channel } from './Channel';

/** The settings of a build for this channel. */
async function build(channel: keyof typeof Channel) {
  vi.stubEnv('CHANNEL', channel);
  // Without this the import would give the module already loaded, with the settings of the channel
  // before.
  vi.resetModules();
  return (await import('./App')).App;
}

const size = (table: object) => Object.keys(table).length;

beforeEach(() => {
  vi.stubEnv('VITE_SERVER_HOST', 'https://games.example');
  // A second host shows that only the Huawei build takes its server from there.
  vi.stubEnv('VITE_HW_SERVER_HOST', 'https://huawei.example');
  vi.stubEnv('VITE_HW_APP_ID', '012345678');
});
// Takes back variables only; a stubbed global has to be removed by the test that set it.
afterEach(() => vi.unstubAllEnvs());

test.each([
  // build, channel, the app's name, its game server, how many switches have a value, whether a debug build
  ['WEB', 'WEB', 'nelq', 'https://games.example/gameserver/', 12, true],
  ['OPPO_APK', 'WEB', 'nelq', 'https://games.example/gameserver/', 12, true],
  ['QQ', 'WEB', 'nelq', 'https://games.example/gameserver/', 12, true],
  ['WX', 'WX', 'nelq', 'https://games.example/gameserver/', 13, false],
  ['BYTE', 'BYTE', 'nelqzj', 'https://games.example/roomserverv23/', 8, false],
  ['OPPO', 'OPPO', 'nelqoppo', 'https://games.example/roomserverv21/', 10, true],
  ['VIVO', 'VIVO', 'nelqvivo', 'https://games.example/roomserverv21/', 12, true],
  ['IOS', 'IOS', 'nelvios', 'https://games.example/gameserver/', 6, true],
  ['OVX', 'OVX', 'nelv', 'https://games.example/roomserverv15/', 10, true],
  ['KS_M', 'KS_M', 'nelqks', 'https://games.example/roomserverv21/', 6, false],
  ['GF', 'GF', 'nelvgb', 'https://games.example/gameserver/', 6, true],
  ['XM', 'XM', 'nelqxmkyx', 'https://games.example/roomserverv19/', 8, true],
  ['TEST', 'TEST', 'nelq', '', 12, true],
  ['HW', 'HW', 'nelqhw', 'https://huawei.example/roomserver/', 8, true],
] as const)('a build for %s', async (name, channel, appName, server, limits, debug) => {
  const app = await build(name);
  // The fresh `App` has its own copy of the `Channel` enum, but members are plain numbers and
  // compare equal.
  expect(app).toMatchObject({ CHANNEL: Channel[channel], APPNAME: appName, SERVER_URL: server, DEBUG: debug });
  expect(size(app.LIMIT_CONFIG)).toBe(limits);
  // The id stays a string, or its leading zero would be lost.
  expect(app.GAME_APP_ID).toBe(name === 'HW' ? '012345678' : undefined);
});

test('a build that names no host has no game server, unless it is a page that names where it came from', async () => {
  const textContent = '"gameserver/"';
  // The element holds JSON, hence the quotes inside the string.
  vi.stubGlobal('document', { getElementById: (id: string) => (id === 'gameServer' ? { textContent } : null) });
  // The page is asked only when the settings gave no address, so the configured host wins here.
  expect((await build('WX')).SERVER_URL).toBe('https://games.example/gameserver/');
  vi.stubEnv('VITE_SERVER_HOST', undefined);
  expect((await build('WX')).SERVER_URL).toBe('gameserver/');
  // With the page gone too, neither source is left for the builds below.
  vi.unstubAllGlobals();
  for (const channel of ['WX', 'BYTE'] as const) expect((await build(channel)).SERVER_URL).toBe('');
});

test('a slash at the end of the host does no harm', async () => {
  vi.stubEnv('VITE_SERVER_HOST', 'https://games.example/');
  // One slash is cut from the host, as the path brings its own.
  expect((await build('BYTE')).SERVER_URL).toBe('https://games.example/roomserverv23/');
});

describe('what the channels replace', () => {
  test('the switches of a channel are its own: what it leaves out is absent, not the usual value', async () => {
    expect((await build('GF')).LIMIT_CONFIG).toEqual({
      intonoff: 60,
      intcount: 30,
      intrvonoff: 120,
      intrvcount: 120,
      turnoffcount: 10,
      wzyc: 1,
    });
    // `in` also tells a missing key from one whose value is undefined, which `toEqual` does not.
    expect('netgameopen' in (await build('WX')).LIMIT_CONFIG).toBe(false);
  });

  test.each([
    ['WEB', [12, 0, 0, 0]],
    ['WX', [38, 6, 12, 0]],
    ['BYTE', [24, 0, 0, 1]],
  ] as const)('%s has ads on its own screens', async (name, sizes) => {
    const app = await build(name);
    // The sizes above follow this order; the 12 of WEB is the length of the usual banner list in
    // `BaseConfig`.
    const tables = [app.BANNER_UI, app.BANNER_1x5_UI, app.CLOSE_UI_INSERT, app.OPEN_UI_INSERT];
    expect(tables.map(size)).toEqual(sizes);
  });
});
