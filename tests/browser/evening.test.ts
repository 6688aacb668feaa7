import type { BrowserContext, Page } from 'playwright-core';
import { createServer, type ViteDevServer } from 'vite';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { onlinePlay } from '../../server/plugin';
import { useBrowser } from './open';

const browser = useBrowser();

let server: ViteDevServer;

beforeAll(async () => {
  server = await createServer({
    logLevel: 'error',
    server: { port: 0, host: 'localhost', watch: null },
    plugins: [onlinePlay()],
  });
  await server.listen();
});
afterAll(() => server.close());

/** Anna's game in a browser that knows her from last time. */
async function open(context?: BrowserContext): Promise<Page> {
  const { page } = await browser.open(
    server.resolvedUrls?.local[0] ?? '',
    (blank) => blank.addInitScript(`localStorage.Account = 'anna'; localStorage.tekrpulo ??= '{"guide":{"state":3}}'`),
    context,
  );
  await page.waitForFunction('Boolean(window.game?.node("Canvas/game"))');
  await page.waitForFunction('Boolean(DataMgr.inst.getValue("origin")?.owner)');
  return page;
}

const earn = (page: Page, coins: number, skin: number): Promise<void> =>
  page.evaluate(`{
    const { inst } = DataMgr;
    inst.setValue('currency', 'coin', (inst.getValue('currency', 'coin') ?? 0) + ${coins});
    inst.setValue('dress', [...inst.getValue('dress'), ${skin}]);
  }`);

/** The page is closed at once, as players do. Its browser stays. */
async function leave(page: Page): Promise<BrowserContext> {
  const context = page.context();
  await context.newPage();
  await page.close({ runBeforeUnload: true });
  return context;
}

const owned = (page: Page): Promise<unknown> =>
  page.evaluate(`[DataMgr.inst.getValue('currency', 'coin'), [...DataMgr.inst.getValue('dress')].sort()]`);

test('what was earned on a tablet without a line, and on the phone the same evening, is there on both the next day', async () => {
  const tablet = await open();
  const phone = await open();
  await tablet.context().setOffline(true);
  await earn(tablet, 50, 3);
  const tabletAtNight = await leave(tablet);
  await earn(phone, 30, 5);
  const phoneAtNight = await leave(phone);

  await tabletAtNight.setOffline(false);
  const both = [80, [0, 3, 5]];
  const next = await open(tabletAtNight);
  await expect.poll(() => owned(next), { timeout: 30_000 }).toEqual(both);
  await next.screenshot({ path: 'out/evening-tablet.png' });
  await leave(next);
  const last = await open(phoneAtNight);
  await expect.poll(() => owned(last), { timeout: 30_000 }).toEqual(both);
  await last.screenshot({ path: 'out/evening-phone.png' });
}, 600_000);
