import type { BrowserContext, Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { useBrowser } from './open';

const browser = useBrowser();

/** Opens the game with its clock stopped: no tick saves unless the test lets time pass. */
async function open(script = '', context?: BrowserContext): Promise<Page> {
  const { page } = await browser.open('?renderer=canvas', (blank) => blank.addInitScript(script), context);
  await page.waitForFunction('Boolean(window.game?.node("Canvas/game"))');
  await page.evaluate('game.step(0)');
  return page;
}

const setKeys = (page: Page, keys: number): Promise<void> => page.evaluate(`DataMgr.inst.setValue('power', ${keys})`);
const keysOf = (page: Page): Promise<number> => page.evaluate(`DataMgr.inst.getValue('power')`);
const savedKeys = (page: Page): Promise<number> => page.evaluate('JSON.parse(localStorage.tekrpulo).power');

test('a change just before the page is left is there at the next start', async () => {
  const page = await open();
  await setKeys(page, 1);
  expect(await savedKeys(page)).toBe(5);
  await page.reload();
  await page.waitForFunction('Boolean(window.game?.node("Canvas/game"))');
  expect(await keysOf(page)).toBe(1);
});

test("an older tab leaves a newer one's progress alone, and goes on from it at the first touch", async () => {
  const older = await open();
  const newer = await open('', older.context());
  await setKeys(newer, 2);
  await newer.evaluate('game.step(2)');
  await expect.poll(() => savedKeys(older), { timeout: 20_000 }).toBe(2);
  await older.evaluate('game.step(3)');
  expect(await savedKeys(older)).toBe(2);

  await older.mouse.click(5, 640);
  expect(await keysOf(older)).toBe(2);
  await setKeys(older, 3);
  await older.evaluate('game.step(2)');
  expect(await savedKeys(older)).toBe(3);
});

test.each([
  [
    'full',
    `for (let size = 2 ** 23, i = 0; size >= 1; i++) {
      try { localStorage.setItem(i, 'x'.repeat(size)); } catch { size /= 2; }
    }`,
  ],
  ['forbidden', `Object.defineProperty(window, 'localStorage', { get() { throw new Error('forbidden'); } })`],
  ['unreadable', `Storage.prototype.getItem = () => { throw new Error('unreadable'); }`],
])('with a store that is %s the game starts, and one toast says so', async (_, script) => {
  const page = await open(script);
  const toast = 'game.node("max_layer/FlashTextView/RichText")?.components.find((part) => "text" in part).text';
  expect(await (await page.waitForFunction(toast)).jsonValue()).toContain('进度无法保存');
  await page.evaluate('game.step(10)');
  expect(await page.evaluate(toast)).toBeUndefined();
});
