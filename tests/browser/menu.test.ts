import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { GameModeType as Mode } from '../../src/foundation/define/GameDefine';
import { Lg } from '../../src/foundation/define/Language';
import { reach, useBrowser } from './open';

const browser = useBrowser();

const DAY = 24 * 60 * 60 * 1000;
const FIXTURE = `import('/tests/browser/menu.fixture.ts')`;

const textOf = (page: Page, path: string): Promise<string> =>
  page.evaluate(`game.node("${path}").components.find((part) => 'text' in part).text`);

/** A real click, when the node is there and has come to rest. The game's clock only runs in these steps. */
async function click(page: Page, ...paths: string[]): Promise<void> {
  for (const path of paths) {
    await reach(page, path, 'game.step(0.6)');
    await page.evaluate('game.step(0.6)');
    const { x, y } = await reach(page, path);
    await page.mouse.click(x, y, { delay: 60 });
  }
}

/** Starts the game anew, with the phone's clock so many days ahead. */
async function restart(page: Page, days: number): Promise<void> {
  await page.evaluate(`sessionStorage.ahead = ${days * DAY}`);
  await page.reload();
  await inMenu(page);
}

async function inMenu(page: Page): Promise<void> {
  await page.waitForFunction('Boolean(window.game?.node("MainView"))');
  await page.evaluate(`${FIXTURE}.then((made) => made.stayInMenu())`);
}

test('from the locks of a new player through every mode to the next day', { timeout: 300_000 }, async () => {
  const saved = { guide: { state: 2 }, currency: { coin: 250 }, FakeVote: { 1: 1 } };
  // The clock begins at noon, so that no run of this test passes midnight.
  const prepare = `
    const [now, noon] = [Date.now, new Date().setHours(12)];
    const shift = Number((sessionStorage.shift ??= noon - now())) + Number(sessionStorage.ahead ?? 0);
    Date.now = () => now() + shift;
    localStorage.tekrpulo ??= JSON.stringify({ ...${JSON.stringify(saved)}, lastLogin: Date.now() });`;
  const { page, errors } = await browser.open('?renderer=canvas', (blank) => blank.addInitScript(prepare));
  const counters = () => Promise.all(['labCoin', 'labPower', 'labLimitNum'].map((name) => textOf(page, name)));
  const votes = () => page.evaluate(`DataMgr.inst.getValue('FakeVote')`);
  const declineTrial = () => click(page, 'SkinDemoView/btnClose');
  await inMenu(page);

  await click(page, 'btnHunter');
  await page.evaluate('game.step(0.1)');
  expect(await textOf(page, 'max_layer/FlashTextView/RichText')).toContain(Lg.GUIDE.UNLOCK_TIPS);
  await page.evaluate(`DataMgr.inst.setValue('guide', { state: 3 })`);
  await restart(page, 0);

  await click(page, 'btnSetting', 'btnMuisc', 'btnEffect', 'btnEffect', '#panel/btnClose');
  await click(page, 'btnLimit', 'btnVideo', 'btnSel');
  await declineTrial();
  await click(page, 'btnDream', 'btnUpgrade');
  const keys: string[] = [];
  for (const button of ['Double', 'Hunter', 'Egg', 'Join', 'Insider', 'Dance', 'GhostKing']) {
    await click(page, `btn${button}`);
    if (keys.at(-1) === '0/5') await click(page, 'btnVideo');
    await declineTrial();
    keys.push(await textOf(page, 'labPower'));
  }
  expect(keys).toEqual(['4/5', '3/5', '2/5', '1/5', '0/5', '4/5', '3/5']);
  const modes = [Mode.SINGLE, Mode.DREAM, Mode.DOUBLE, Mode.HUNTER, Mode.EGG, Mode.JOIN, Mode.INSIDER, Mode.DANCE];
  expect(await page.evaluate(`${FIXTURE}.then((made) => made.starts)`)).toEqual([
    ...modes.map((mode) => `MATCH_VIEW ${mode}`),
    `MATCH_KING_VIEW ${Mode.GHOST_KING}`,
  ]);

  await restart(page, 0);
  expect([await counters(), await votes()]).toEqual([['250', '3/5', '2'], { 1: 1 }]);
  await click(page, 'btnSetting', 'settingTitle');
  const knobs = await page.evaluate(`['btnMuisc', 'btnEffect'].map((name) => game.node(name + '/_checkmark').x)`);
  expect(knobs).toEqual([-28, 28]);

  await restart(page, 1);
  expect([await counters(), await votes()]).toEqual([['250', '3/5', '3'], {}]);
  await click(page, 'btnLimit', 'btnVideo');
  await restart(page, 1);
  expect([await counters(), errors]).toEqual([['250', '3/5', '2'], []]);
});
