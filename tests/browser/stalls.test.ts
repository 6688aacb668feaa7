import type { Page, Route } from 'playwright-core';
import { expect, test } from 'vitest';
import { useBrowser } from './open';

const browser = useBrowser('commit');

const MAIN_SCRIPT = '**/src/main.ts*';
/** All that the page asks for by itself. What came beside the main script would put the offer off. */
const ALL_FILES = /\.ts|@vite|\.woff2/;

const inGame = (page: Page): Promise<unknown> => page.waitForFunction('Boolean(window.game?.node("Canvas/game"))');

test.each([
  ['fails', MAIN_SCRIPT],
  ['stalls', ALL_FILES],
])('the page shows its own picture, and offers the retry when the main script %s', async (fault, files) => {
  const { page } = await browser.open('?renderer=canvas', async (blank) => {
    await blank.clock.install();
    await blank.route(files, (route) => (fault === 'fails' ? route.abort() : undefined));
  });
  await page.waitForFunction('document.readyState !== "loading"');
  expect(await page.isVisible('#splash svg')).toBe(true);
  if (fault === 'stalls') {
    await page.clock.fastForward(12_000);
    // Whatever comes shows that the line lives.
    await page.evaluate(`fetch('tests/browser/empty.html').then((file) => file.text())`);
    await page.clock.fastForward(12_000);
    expect(await page.isVisible('#splash button')).toBe(false);
    await page.clock.fastForward(12_000);
  }
  await page.waitForSelector('#splash button', { timeout: 10_000 });
  await page.route(files, (route) => route.continue());
  await page.click('#splash button');
  await inGame(page);
  expect(await page.locator('#splash').count()).toBe(0);
  await page.close();
});

test("the game starts without its font and the operator's script, and its texts take the font when it comes at last", async () => {
  const held: Route[] = [];
  const { page } = await browser.open('?renderer=canvas', async (blank) => {
    await blank.clock.install();
    await blank.route(/\.woff2|kavosdk\/main/, (route) => void held.push(route));
  });
  await inGame(page);
  await page.evaluate(
    `import('/tests/browser/stalls.fixture.ts').then((made) => { window.sample = made.addSample(); })`,
  );
  const before = await page.evaluate<number>('sample.width');
  // This browser has inherited our fonts as its system's, so other letters must come for the change to show.
  await page.route('**/*.woff2', (route) => route.continue({ url: route.request().url().replace('lilita', 'kuaile') }));
  for (const route of held) await route.abort();
  while ((await page.evaluate('sample.width')) === before) await page.clock.fastForward(5000);
  await page.close();
});
