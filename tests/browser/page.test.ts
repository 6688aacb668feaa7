import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { reach, useBrowser } from './open';

const browser = useBrowser();

const PAST_THE_TUTORIAL = `if (location.host) localStorage.tekrpulo ??= '{"guide":{"state":3},"lastLogin":${Date.now()}}'`;

/** Waits until exactly these screens are open. */
const shows = (page: Page, screens: string) =>
  page.waitForFunction(`game.step(0.1), game.screens().join() === '${screens}'`, null, { polling: 20 });

async function click(page: Page, path: string): Promise<void> {
  await reach(page, path, 'game.step(0.6)');
  const { x, y } = await reach(page, path);
  await page.mouse.click(x, y, { delay: 60 });
}

/** Waits for the history, too: the game has gone forward again. */
async function goBack(page: Page): Promise<void> {
  const place = await page.evaluate('history.state');
  await page.goBack();
  await page.waitForFunction((before) => history.state === before, place);
}

/** The browser's own button, which waits for no page. */
async function goBackTwice(page: Page): Promise<void> {
  const browser = await page.context().newCDPSession(page);
  for (let press = 0; press < 2; press++) {
    const { entries, currentIndex } = await browser.send('Page.getNavigationHistory');
    const entryId = entries[currentIndex - 1]?.id ?? 0;
    browser.send('Page.navigateToHistoryEntry', { entryId }).catch(() => {});
  }
}

test('"back" closes the dialog or leads to the pause, and leaves from the menu alone', {
  timeout: 200_000,
}, async () => {
  const { page, errors } = await browser.open('?renderer=canvas', (blank) => blank.addInitScript(PAST_THE_TUTORIAL));
  await page.waitForFunction('Boolean(window.game?.node("MainView"))');
  await click(page, 'btnSetting');
  const entries = await page.evaluate('history.length');
  await shows(page, 'game/MainView,SettingView');
  await goBack(page);
  await shows(page, 'game/MainView');

  await page.evaluate(`game.play('double')`);
  await goBack(page);
  await shows(page, 'game/PauseView');
  expect(await page.evaluate('MapMgr.inst.isRunning')).toBe(false);
  await goBack(page);
  await shows(page, '');
  expect(await page.evaluate('MapMgr.inst.isRunning')).toBe(true);

  // A phone that is busy hears of both at once: the pause opens and closes again.
  await page.evaluate(`{
    window.place = history.state;
    window.timesBack = 0;
    addEventListener('popstate', () => timesBack++);
    setTimeout(() => { for (const end = Date.now() + 1000; Date.now() < end; ); }, 50);
  }`);
  await page.waitForTimeout(100);
  await goBackTwice(page);
  await page.waitForFunction('timesBack > 1 && history.state === place');
  await shows(page, '');
  expect(await page.evaluate('history.length')).toBe(entries);

  // The guards are in the history already, and behind them the address as it was.
  await page.evaluate(`import('/src/engine/host/page.ts').then((made) => made.dropPageSetting('renderer'))`);
  await page.reload();
  await page.waitForFunction('Boolean(window.game?.node("MainView"))');
  await click(page, 'btnSetting');
  await shows(page, 'game/MainView,SettingView');
  await goBack(page);
  await shows(page, 'game/MainView');
  expect(await page.evaluate('[history.length, location.search]')).toEqual([entries, '']);
  await page.goBack();
  await page.waitForURL('about:blank');
  await page.goForward();
  expect(await page.evaluate('location.search')).toBe('');
  expect(errors).toEqual([]);
});

const STAGE = `import('/src/engine/Stage.ts').then(({ stage }) => stage)`;

test('buttons keep off a notch as far as it reaches into the game, whenever the phone tells of it', async () => {
  const { page } = await browser.open('?renderer=canvas');
  await page.waitForFunction('Boolean(window.game)');
  const phone = await page.context().newCDPSession(page);
  const turn = async (width: number, height: number, insets: object): Promise<unknown> => {
    await page.setViewportSize({ width, height });
    await page.evaluate('new Promise((drawn) => requestAnimationFrame(() => requestAnimationFrame(drawn)))');
    // The types of the protocol don't know it yet.
    await phone.send('Emulation.setSafeAreaInsetsOverride' as 'Emulation.clearIdleOverride', { insets } as object);
    await page.evaluate('new Promise((drawn) => requestAnimationFrame(() => requestAnimationFrame(drawn)))');
    return page.evaluate(`${STAGE}.then(({ insets, scale }) =>
      ['top', 'right', 'bottom', 'left'].map((side) => Math.round(insets[side] * scale)))`);
  };
  expect(await turn(390, 844, { top: 47, bottom: 34 })).toEqual([47, 0, 34, 0]);
  // The frame begins 24 pixels from the edge.
  expect(await turn(844, 390, { left: 47, right: 47, bottom: 30 })).toEqual([0, 0, 6, 0]);
  expect(await turn(600, 620, { left: 47 })).toEqual([0, 0, 0, 47]);
  expect(await turn(600, 620, { right: 47 })).toEqual([0, 47, 0, 0]);
});

test("a thumb that stays where it is doesn't move when the browser's bar comes", async () => {
  const { page } = await browser.open('?renderer=canvas');
  await page.waitForFunction('Boolean(window.game)');
  await page.evaluate(
    `${STAGE}.then((stage) => { window.heightOfGame = () => Math.round(stage.height * stage.scale); })`,
  );
  const resize = async (height: number): Promise<void> => {
    await page.setViewportSize({ width: 360, height });
    await page.waitForFunction(`heightOfGame() === ${height}`);
  };
  await resize(700);
  const screen = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove', x: number) =>
    screen.send('Input.dispatchTouchEvent', { type, touchPoints: [{ x, y: 500 }] });
  await page.evaluate(`${STAGE}.then(({ root, scale }) => {
    window.ways = [];
    root.on('touchmove', ({ x, y, startX, startY }) => ways.push([x - startX, y - startY].map((way) => Math.round(way * scale))));
  })`);
  await touch('touchStart', 100);
  await touch('touchMove', 140);
  await page.waitForFunction('ways.length === 1');
  await resize(640);
  await touch('touchMove', 141);
  await touch('touchMove', 160);
  await page.waitForFunction('ways.length > 1');
  expect(await page.evaluate('ways')).toEqual([
    [40, 0],
    [59, 0],
  ]);
});
