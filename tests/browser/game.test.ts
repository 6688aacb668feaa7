import { readFileSync } from 'node:fs';
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import type { Manifest } from '../../src/engine/assets/Manifest';
import { reach, useBrowser } from './open';

const browser = useBrowser();

const sees = (page: Page, path: string): Promise<unknown> =>
  page.waitForFunction(`Boolean(window.game?.node("${path}"))`);
const textOf = (page: Page, path: string): Promise<string> =>
  page.evaluate(`game.node("${path}").components.find((part) => 'text' in part).text`);

/** A real click on a node, slower than the throttle of the buttons. The page has the size of the design. */
async function click(page: Page, path: string): Promise<void> {
  const { x, y } = await reach(page, path);
  await page.mouse.click(x, y, { delay: 60 });
}

test('the game starts by itself, and a drag steers the player with the camera behind him', async () => {
  const { page, errors } = await browser.open('');
  await sees(page, 'Canvas/game');
  await page.evaluate('game.play("double").then(() => game.step(0))');
  const before = await page.evaluate<number>('MapMgr.inst.mine.x');
  // Where he begins there may be a wall on one side: half a cell ahead of where the drag takes him.
  const way = await page.evaluate<number>(`[1, -1].find((side) => {
    const map = MapMgr.inst;
    return !map.mine.isBlockedBy(map.indexX(map.mine.x + side * 80), map.indexY(map.mine.y));
  })`);
  await page.mouse.move(360, 900);
  await page.mouse.down();
  // The browser passes a move on when it finds the time.
  await page.evaluate(
    'window.moved = new Promise((done) => addEventListener("pointermove", () => done(), { once: true })); 0',
  );
  await page.mouse.move(360 + 60 * way, 900);
  await page.evaluate('window.moved');
  await page.evaluate('game.step(0.1)');
  await page.mouse.up();
  await page.evaluate('game.step(1)');
  const after = before + 30 * way;
  expect(await page.evaluate('[MapMgr.inst.mine.x, -game.node("field").x]')).toEqual([after, after]);
  expect(errors).toEqual([]);
});

test("a screen opens over its mask, plays WeChat's video and closes by its late button", async () => {
  const { page, errors } = await browser.open('?renderer=canvas');
  await sees(page, 'GuideGameTipsView');
  await page.evaluate(`import('/hosts/WeChatStandIn.ts').then((made) => { window.wx = new made.WeChatStandIn(); })`);
  await page.evaluate(`import('/tests/browser/screens.fixture.ts').then((made) => made.openDialog())`);
  await sees(page, 'SampleDialog/nodeGrayBg');
  expect(await page.evaluate('game.screens()')).toEqual(['GuideGameTipsView', 'SampleDialog']);
  await expect(page.evaluate('game.tap("Canvas/game")')).rejects.toThrow('is covered');
  await click(page, '#row/btnVideo');
  await page.waitForFunction('wx.videos.at(-1)?.isPlaying');
  await page.evaluate('wx.video.finish()');
  expect(await textOf(page, 'labText')).toBe('true');
  await click(page, 'btnClose');
  expect([await page.evaluate('game.screens()'), errors]).toEqual([['GuideGameTipsView'], []]);
});

test("the start doesn't wait for a skin, and its figure shows when the line is back", async () => {
  const { pages } = JSON.parse(readFileSync('generated/public/bundles/spine/manifest.json', 'utf8')) as Manifest;
  const skins = new RegExp(pages.flatMap(({ later, file }) => (later ? file : [])).join('|'));
  const { page } = await browser.open('?renderer=canvas', (blank) => blank.route(skins, (route) => route.abort()));
  await sees(page, 'Canvas/game');
  await page.evaluate(`import('/tests/browser/screens.fixture.ts').then((made) => made.showSleeper())`);
  const figure = 'lateSleeper/_figure';
  await sees(page, figure);
  expect(await page.evaluate(`game.node("${figure}").opacity`)).toBe(0);
  await page.unroute(skins);
  await page.waitForFunction(`game.node("${figure}").opacity === 255`);
});

test.each([
  ['a bundle', 'spine', (page: Page) => click(page, 'btnRetry')],
  ['the loading page itself', 'start', (page: Page) => page.click('#splash button')],
])("the player can try again when %s doesn't come", async (_, bundle, retry) => {
  const files = `**/bundles/${bundle}/*`;
  const { page } = await browser.open('?renderer=canvas', (blank) => blank.route(files, (route) => route.abort()));
  await page.waitForFunction('Boolean(window.game?.node("btnRetry") ?? document.querySelector("[data-state=failed]"))');
  await page.unroute(files);
  await retry(page);
  await sees(page, 'Canvas/game');
});
