import type { Page, Route } from 'playwright-core';
import { expect, test } from 'vitest';
import { useBrowser } from './open';

const browser = useBrowser('commit');

const MAIN_SCRIPT = '**/src/main.ts*';

const inGame = (page: Page): Promise<unknown> => page.waitForFunction('Boolean(window.game?.node("Canvas/game"))');

test.each(['fails', 'stalls'])(
  'the page shows its own picture, and offers the retry when the main script %s',
  async (fault) => {
    const { page } = await browser.open('?renderer=canvas', async (blank) => {
      await blank.clock.install();
      await blank.route(MAIN_SCRIPT, (route) => (fault === 'fails' ? route.abort() : undefined));
    });
    await page.waitForFunction('document.readyState !== "loading"');
    expect(await page.isVisible('#splash svg')).toBe(true);
    if (fault === 'stalls') {
      await page.clock.fastForward(15_000);
      // Whatever comes shows that the line lives.
      await page.evaluate(`fetch('tests/browser/empty.html').then((file) => file.text())`);
      await page.clock.fastForward(10_000);
      expect(await page.isVisible('#splash button')).toBe(false);
      await page.clock.fastForward(20_000);
    }
    await page.waitForSelector('#splash button', { timeout: 10_000 });
    await page.route(MAIN_SCRIPT, (route) => route.continue());
    await page.click('#splash button');
    await inGame(page);
    expect(await page.locator('#splash').count()).toBe(0);
    await page.close();
  },
);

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
  for (const route of held.splice(0)) await route.abort();
  while (held.length < 2) await page.clock.runFor(1000);
  // This browser has inherited our fonts as its system's, so other letters must come for the change to show.
  for (const route of held) await route.continue({ url: route.request().url().replace('lilita', 'kuaile') });
  await page.waitForFunction(`sample.width !== ${before}`);
  await page.close();
});
