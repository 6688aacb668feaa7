/*
 * Alters the start page and two modules on their way to the browser, so that one server can pose
 * as several channels, then clicks through the loading page and checks which ad manager came up. A
 * route touches only requests made after it is set, so enterHost runs in open's preparing
 * callback.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import type { HostName } from '../../hosts/standIns';
import { reach, useBrowser } from './open';

const browser = useBrowser();

/** Makes the page that of another channel, in a stand-in for its host. A server of its own would take a minute to warm up. */
async function enterHost(page: Page, channel: string, standIn: HostName): Promise<void> {
  const changes = [
    ['/', '<body>', '<body><script type="module" src="/hosts/page/main.ts"></script>'],
    ['/hosts/page/main.ts', 'import.meta.env.STAND_IN', `"${standIn}"`],
    ['/src/foundation/channels/App.ts', 'import.meta.env.CHANNEL', `"${channel}"`],
  ] as const;
  for (const [path, old, changed] of changes) {
    await page.route(
      ({ pathname }) => pathname === path,
      async (route) => {
        const response = await route.fetch();
        const text = await response.text();
        // replace gives the text back unchanged when it finds nothing, and the test would go on
        // without the channel.
        if (!text.includes(old)) throw new Error(`${path} has no ${old}`);
        await route.fulfill({ response, body: text.replace(old, changed) });
      },
    );
  }
}

async function click(page: Page, button: string): Promise<void> {
  const { x, y } = await reach(page, button);
  await page.mouse.click(x, y, { delay: 60 });
}

test.each([
  ['OPPO', 'oppo', 'OppoAdMgr'],
  ['HW', 'huawei', 'HwAdMgr'],
  ['XM', 'xiaomi', 'XmAdsMgr'],
] as const)('on %s a player who agrees gets past the loading page', async (channel, standIn, ads) => {
  const { page, errors } = await browser.open('?renderer=canvas', (blank) => enterHost(blank, channel, standIn));
  await click(page, 'btnYes');
  // This channel asks once more, in an HTML dialog outside the canvas, so a selector finds the
  // button.
  if (channel === 'HW') await page.click('dialog button');
  await page.waitForFunction(`Boolean(window.game?.node('Canvas/game'))`);
  expect([await page.evaluate('AdMgr.inst.constructor.name'), errors]).toEqual([ads, []]);
});
