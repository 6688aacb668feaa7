import { expect, test } from 'vitest';
import { furnishFirstRoom } from './firstRoom';
import { Newcomer, PHONE } from './Newcomer';
import { useBrowser } from './open';

const browser = useBrowser();

test('a new player follows the tutorial to its results, and starts a second game', { timeout: 300_000 }, async () => {
  const { page, errors } = await browser.open('', (blank) => blank.setViewportSize(PHONE));
  const player = await Newcomer.at(page);
  await furnishFirstRoom(player);

  // He follows the green arrows and watches no videos. Whether that wins is up to the night.
  for (let looks = 0; looks < 100 && !(await player.sees('btnGet')); looks++) {
    if (await player.sees('FixDoorView')) await player.tap('btnNormal');
    else if (await player.sees('UpgradeView')) await player.tapIfThere('btnUpgrade');
    else await player.tapIfThere('building/upgrade');
    await player.wait(4);
  }
  await player.waitFor('ResultsView');
  const reward = await player.reads('labNum');
  await player.tap('btnGet');

  await player.waitFor('MainView');
  expect(Number(reward)).toBeGreaterThan(0);
  expect(await player.reads('labCoin')).toBe(reward);
  await player.tap('btnSingle');
  await player.tap('btnSel');
  await player.tap('SkinDemoView/btnClose');
  await player.tap('btnUpgrade');

  await player.waitFor('HudButtons');
  await player.wait(3);
  await page.evaluate('game.step(0)');
  expect(await page.evaluate('game.screens()')).toEqual([]);
  expect(await page.evaluate('[MapMgr.inst.isSingleMode, MapMgr.inst.isRunning]')).toEqual([true, true]);
  expect(await page.evaluate('JSON.parse(localStorage.tekrpulo).guide.state')).toBe(3);
  expect(errors).toEqual([]);
});
