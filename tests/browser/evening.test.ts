import type { BrowserContext, Page } from 'playwright-core';
import { createServer, type ViteDevServer } from 'vite';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { onlinePlay } from '../../server/plugin';
import { MemoryStore } from '../../server/Store';
import { useBrowser } from './open';

const browser = useBrowser();

const store = new MemoryStore();
let server: ViteDevServer;

beforeAll(async () => {
  server = await createServer({
    logLevel: 'error',
    server: { port: 0, host: 'localhost', watch: null },
    plugins: [onlinePlay({ store })],
  });
  await server.listen();
});
afterAll(() => server.close());

const OWNER = 'DataMgr.inst.getValue("origin")?.owner';

/** The game in a browser that already has these entries, as soon as the player is logged in. */
async function open(entries: object, context?: BrowserContext): Promise<Page> {
  const { page } = await browser.open(
    server.resolvedUrls?.local[0] ?? '',
    (blank) =>
      blank.addInitScript(
        `for (const [key, text] of Object.entries(${JSON.stringify(entries)})) localStorage[key] ??= text`,
      ),
    context,
  );
  await page.waitForFunction('Boolean(window.game?.node("Canvas/game"))');
  await page.waitForFunction(`(${OWNER} ?? 'guest') !== 'guest'`);
  return page;
}

const PAST_THE_TUTORIAL = { tekrpulo: '{"guide":{"state":3}}' };

/** What tells the servers who the player is. */
async function loginOf(page: Page): Promise<object> {
  const store = await page.evaluate<Record<string, string>>('({ ...localStorage })');
  return Object.fromEntries(Object.entries(store).filter(([key]) => !key.startsWith('tekrpulo')));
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
  const tablet = await open(PAST_THE_TUTORIAL);
  const [login, owner] = [await loginOf(tablet), await tablet.evaluate(OWNER)];
  await tablet.context().setOffline(true);
  await earn(tablet, 50, 3);
  const tabletAtNight = await leave(tablet);
  const phone = await open({ ...login, ...PAST_THE_TUTORIAL });
  expect(await phone.evaluate(OWNER)).toBe(owner);
  await earn(phone, 30, 5);
  const phoneAtNight = await leave(phone);
  const records = (): string[] => [...store.texts].flatMap(([key, text]) => (key.startsWith('record ') ? text : []));
  await expect.poll(() => records().some((text) => text.includes('"coin":30')), { timeout: 60_000 }).toBe(true);

  await tabletAtNight.setOffline(false);
  const both = [80, [0, 3, 5]];
  const next = await open({}, tabletAtNight);
  await expect.poll(() => owned(next), { timeout: 60_000 }).toEqual(both);
  await leave(next);
  const last = await open({}, phoneAtNight);
  await expect.poll(() => owned(last), { timeout: 60_000 }).toEqual(both);
}, 600_000);
