import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { build, createServer, mergeConfig, type ViteDevServer } from 'vite';
import { afterAll, expect, test, vi } from 'vitest';
import { measurePackage } from '../../hosts/mini/measurePackage';
import { miniServer } from '../../hosts/mini/server';
import { codeConfigs } from '../../tools/miniGame/code';
import { HOSTS } from '../../tools/miniGame/hosts';
import { buildPackage } from '../../tools/miniGame/package';
import { furnishFirstRoom } from './firstRoom';
import { Newcomer, PHONE } from './Newcomer';
import { useBrowser } from './open';

const ROOT = join(import.meta.dirname, '../..');
const FOLDER = join(ROOT, 'out/miniGame');
const MB = 1e6;

const browser = useBrowser();
const servers: ViteDevServer[] = [];
afterAll(() => Promise.all(servers.map((server) => server.close())));

/** Serves the phone with the package of a folder on it, and gives its address. */
async function phoneWith(folder: string): Promise<string> {
  const config = mergeConfig(miniServer(folder), { logLevel: 'error', server: { port: 0, hmr: false, watch: null } });
  const server = await createServer(config);
  servers.push(server);
  await server.listen();
  return `${server.resolvedUrls?.local[0]}hosts/mini/?bare&speed=1e9`;
}

const inGame =
  (page: Page) =>
  <Answer>(script: string): Promise<Answer> =>
    page.evaluate(`run(${JSON.stringify(script)})`);

test('the WeChat package fits, and is played from the loading page into the first room over a line that breaks', {
  timeout: 600_000,
}, async () => {
  const { WX } = HOSTS;
  if (!WX) throw new Error('WeChat takes no package');
  vi.stubEnv('NODE_ENV', 'production');
  await buildPackage(ROOT, 'WX', WX, FOLDER);

  const { parts, refused } = await measurePackage(FOLDER);
  const sizes = Object.fromEntries(parts.map(({ name, bytes }) => [name, bytes]));
  expect(refused).toEqual([]);
  expect(sizes.main).toBeLessThan(4 * MB);
  expect(parts.reduce((sum, { bytes }) => sum + bytes, 0)).toBeLessThan(15 * MB);

  // The same game once more, with the developer's console in it.
  const code = codeConfigs(WX, 'WX', FOLDER).at(-1);
  await build(
    mergeConfig(code ?? {}, {
      logLevel: 'error',
      define: { 'import.meta.env.DEV': 'true' },
      build: { rolldownOptions: { input: { main: 'tests/browser/miniGame.fixture.ts' } } },
    }),
  );
  const { page, errors } = await browser.open(`${await phoneWith(FOLDER)}&failing=now`, (blank) =>
    blank.setViewportSize(PHONE),
  );
  const player = await Newcomer.at(page, inGame(page));
  await player.waitFor('btnRetry');
  await page.selectOption('[name=failing]', '', { force: true });
  await player.tap('btnRetry');
  await furnishFirstRoom(player);
  expect(errors).toEqual([]);
});
