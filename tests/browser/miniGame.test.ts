import { mkdirSync, writeFileSync } from 'node:fs';
import type { Page } from 'playwright-core';
import { build, createServer, type InlineConfig, mergeConfig, type ViteDevServer } from 'vite';
import { afterAll, expect, test, vi } from 'vitest';
import { measurePackage } from '../../hosts/mini/measurePackage';
import { miniServer } from '../../hosts/mini/server';
import { packageConfig } from '../../tools/miniGame/config';
import { furnishFirstRoom } from './firstRoom';
import { Newcomer, PHONE, until } from './Newcomer';
import { useBrowser } from './open';

const FOLDER = 'out/miniGame';
const BEFORE_PLAY = 'now';
const MB = 1e6;
const BREAK = 'the line broke';

/** With the developer's console and a pair of eyes: nothing can be imported into a package later. */
const WATCHED: InlineConfig = {
  define: { 'import.meta.env.DEV': 'true' },
  build: {
    emptyOutDir: true,
    rolldownOptions: { input: { program: 'tests/browser/miniGame.fixture.ts' } },
  },
};

const browser = useBrowser();
const servers: ViteDevServer[] = [];
afterAll(() => Promise.all(servers.map((server) => server.close())));

async function buildPackage(channel: string, outDir: string): Promise<void> {
  vi.stubEnv('NODE_ENV', 'production');
  await build(mergeConfig(mergeConfig(packageConfig(channel), WATCHED), { build: { outDir } }));
  vi.unstubAllEnvs();
}

/** Serves the phone with the package of a folder on it, and gives its address. */
async function phoneWith(folder: string, channel = 'WX'): Promise<string> {
  const config = mergeConfig(miniServer(folder, channel), {
    logLevel: 'error',
    server: { port: 0, hmr: false, watch: null },
  });
  const server = await createServer(config);
  servers.push(server);
  await server.listen();
  return `${server.resolvedUrls?.local[0]}?bare&speed=1e9`;
}

const inGame =
  (page: Page) =>
  <Answer>(script: string): Promise<Answer> =>
    page.evaluate(`run(${JSON.stringify(script)})`);

/** From now on the line breaks while these subpackages come. */
async function breakLine(page: Page, packages: readonly string[]): Promise<void> {
  await page.evaluate(
    ([failing]) => {
      const field = document.querySelector('[name=failing]') as HTMLSelectElement;
      field.add(new Option(failing, failing, true, true));
      field.dispatchEvent(new Event('change', { bubbles: true }));
    },
    [packages.join(' ')],
  );
}

test('the WeChat package fits, and is played from the loading page into the first room over a line that breaks', {
  timeout: 600_000,
}, async () => {
  await buildPackage('WX', FOLDER);
  const { parts, refused } = await measurePackage(FOLDER);
  const weigh = (...names: string[]): number =>
    parts.reduce((sum, { name, bytes }) => sum + (names.includes(name) ? bytes : 0), 0);
  const names = parts.map(({ name }) => name);
  expect(refused).toEqual([]);
  expect(weigh('main')).toBeLessThan(4 * MB);
  expect(weigh('main', BEFORE_PLAY)).toBeLessThan(5 * MB);
  expect(weigh(...names)).toBeLessThan(15 * MB);

  const { page, errors } = await browser.open(`${await phoneWith(FOLDER)}&failing=${BEFORE_PLAY}`, (blank) =>
    blank.setViewportSize(PHONE),
  );
  const player = await Newcomer.at(page, inGame(page));
  await player.waitFor('btnRetry');
  await breakLine(
    page,
    names.filter((name) => name !== BEFORE_PLAY),
  );
  await player.tap('btnRetry');
  // Nobody wants to play a sleeper that can't be seen.
  const isSeen = `game.draw(), game.node('player1/spine/1/_figure')?.opacity === 255`;
  await until(inGame(page), `eyes.pass(1 / 60).then(() => (${isSeen}))`);
  await furnishFirstRoom(player);
  expect(errors.filter((error) => !error.includes(BREAK))).toEqual([]);
});

test('the OPPO package starts without a page, and begins the first game once the player has agreed', {
  timeout: 600_000,
}, async () => {
  const folder = 'out/quickGame';
  await buildPackage('OPPO', folder);
  const { page, errors } = await browser.open(await phoneWith(folder, 'OPPO'), (blank) => blank.setViewportSize(PHONE));
  const player = await Newcomer.at(page, inGame(page));
  await player.tap('btnYes');
  await until(inGame(page), `eyes.pass(1 / 60).then(() => Boolean(game.node('player1')))`);
  expect(errors).toEqual([]);
});

test('the phone gives a game what hosts promise, and nothing else', async () => {
  const folder = 'out/miniHost';
  mkdirSync(`${folder}/packages/more`, { recursive: true });
  const files = {
    'game.json': JSON.stringify({ subpackages: [{ name: 'more', root: 'packages/more/' }] }),
    'game.js': `GameGlobal.heard = []; GameGlobal.frames = 0; (function count() { frames++; requestAnimationFrame(count); })()`,
    'packages/more/game.js': `heard.push(require('./words.js').hello);`,
    'packages/more/words.js': `exports.hello = 'hello';`,
    'packages/more/data.json': '"data"',
  };
  for (const [name, text] of Object.entries(files)) writeFileSync(`${folder}/${name}`, text);
  const { page } = await browser.open(await phoneWith(folder));
  const ask = inGame(page);
  const tell = (call: string, options: object): Promise<unknown> => {
    const answers = 'success, fail: ({ errMsg }) => success(errMsg)';
    return ask(`new Promise((success) => ${call}({ ...${JSON.stringify(options)}, ${answers} }))`);
  };
  await until(ask, `typeof heard === 'object'`);

  const noPage = [
    'document',
    'window',
    'self',
    'navigator',
    'localStorage',
    'fetch',
    'Image',
    'TextDecoder',
    'WebAssembly',
  ];
  expect(await ask(`'${noPage}'.split(',').filter((name) => GameGlobal[name] !== undefined)`)).toEqual([]);
  await ask('void setTimeout(() => document.title)');
  await page.waitForFunction(`document.querySelector('.missing')?.textContent.includes('"document"')`);
  expect(
    await ask(`(() => {
      const [canvas, sound] = [wx.createCanvas(), wx.createWebAudioContext()];
      return [canvas.getContext('webgl2'), canvas.getContext('webgl') !== null, sound.createGain().connect(sound.destination)];
    })()`),
  ).toEqual([null, true, undefined]);

  const read = () =>
    tell('wx.getFileSystemManager().readFile', { filePath: 'packages/more/data.json', encoding: 'utf8' });
  const load = () => tell('wx.loadSubpackage', { name: 'more' });
  expect(await read()).toContain('"more"');
  await breakLine(page, ['more']);
  expect(await load()).toContain(BREAK);
  await breakLine(page, []);
  expect([await load(), await ask('heard'), await read()]).toEqual([{}, ['hello'], { data: '"data"' }]);

  await ask(`(() => {
    wx.onKeyboardInput(({ value }) => heard.push(value));
    wx.onKeyboardConfirm(({ value }) => heard.push('confirmed ' + value));
    wx.onKeyboardComplete(({ value }) => heard.push('closed ' + value));
    heard.length = 0;
    wx.showKeyboard({ defaultValue: '梦', maxLength: 2, success() {} });
  })()`);
  await page.locator('#keyboard input').pressSequentially('醒了');
  await page.keyboard.press('Enter');
  await until(ask, 'heard.length > 2');
  expect(await ask('heard')).toEqual(['梦醒', 'confirmed 梦醒', 'closed 梦醒']);

  await ask(`(() => {
    heard.length = 0;
    wx.onAudioInterruptionBegin(() => heard.push('interrupted'));
    wx.onHide(() => heard.push('hidden after ' + frames));
  })()`);
  await page.evaluate(
    `[...document.querySelectorAll('#interruptions button')].find((it) => it.textContent === 'A call').click()`,
  );
  await until(ask, 'heard.length > 1');
  await page.evaluate('new Promise((shown) => requestAnimationFrame(() => requestAnimationFrame(shown)))');
  expect(await ask('heard')).toEqual(['interrupted', `hidden after ${await ask('frames')}`]);
  await page.click('#sheet button');
  await until(ask, `!heard.includes('hidden after ' + frames)`);

  const store = (key: string, size: number): Promise<string> =>
    ask(
      `(() => { try { wx.setStorageSync('${key}', 'x'.repeat(${size})); return 'kept'; } catch { return 'refused'; } })()`,
    );
  expect(await store('large', 1024 ** 2)).toBe('refused');
  const kept = [];
  for (let i = 0; i < 11; i++) kept.push(await store(`key${i}`, 0.95 * 1024 ** 2));
  expect(kept).toEqual([...Array(10).fill('kept'), 'refused']);
});
