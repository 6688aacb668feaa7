import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import type { Manifest } from '../../src/engine/assets/Manifest';
import { oldestPhone } from '../support/oldestPhone';
import { furnishFirstRoom } from './firstRoom';
import { Newcomer, PHONE } from './Newcomer';
import { useBrowser } from './open';

const browser = useBrowser();

/** The pages that his first game begins without. */
function soonPages(): RegExp {
  const files = ['common', 'game', 'spine', 'home'].flatMap((bundle) => {
    const { pages } = JSON.parse(readFileSync(`generated/public/bundles/${bundle}/manifest.json`, 'utf8')) as Manifest;
    return pages.flatMap(({ soon, file }) => (soon ? file : []));
  });
  return new RegExp(files.join('|'));
}

test('a new player with an old phone follows the tutorial to its results, and starts a second game', {
  timeout: 300_000,
}, async () => {
  const asked: string[] = [];
  let release = (): void => {};
  const late = new Promise<void>((resolve) => {
    release = resolve;
  });
  const { page, errors } = await browser.open('', async (blank) => {
    await blank.setViewportSize(PHONE);
    await blank.addInitScript(oldestPhone());
    await blank.route(soonPages(), async (route) => {
      asked.push(route.request().url());
      await late;
      await route.continue();
    });
  });
  const player = await Newcomer.at(page);
  await player.waitFor('GuideGameTipsView');
  // On a slow line the other pictures come while he looks for a bed.
  await page.waitForFunction('game.draw(), eyes.incomplete().length === 0', null, { polling: 200 }).catch(() => {});
  expect(await page.evaluate('eyes.incomplete()')).toEqual([]);
  expect(asked).not.toEqual([]);
  release();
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
