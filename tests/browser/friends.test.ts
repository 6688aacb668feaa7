import type { Page } from 'playwright-core';
import { createServer, type ViteDevServer } from 'vite';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { onlinePlay } from '../../server/plugin';
import { useBrowser } from './open';

const browser = useBrowser();
const MILLISECONDS_BETWEEN_TAPS = 100;
const FIXTURE = `import('/tests/browser/friends.fixture.ts')`;
const PAST_THE_TUTORIAL = `localStorage.tekrpulo ??= '{"guide":{"state":3}}'`;

let server: ViteDevServer;

beforeAll(async () => {
  const plugins = [onlinePlay({ isDebug: true })];
  server = await createServer({ logLevel: 'error', server: { port: 0, host: 'localhost', watch: null }, plugins });
  await server.listen();
});
afterAll(() => server.close());

class Friend {
  private constructor(
    readonly page: Page,
    readonly errors: string[],
  ) {}

  static async come(): Promise<Friend> {
    const address = server.resolvedUrls?.local[0] ?? '';
    const { page, errors } = await browser.open(address, (blank) => blank.addInitScript(PAST_THE_TUTORIAL));
    await page.waitForFunction('Boolean(window.game?.node("MainView"))');
    await page.evaluate(`${FIXTURE}.then((made) => Object.assign(window, made))`);
    return new Friend(page, errors);
  }

  /** As soon as nothing covers it. */
  async tap(screen: string, button: string): Promise<void> {
    const isTapped = `(() => { try { game.tap(pathIn('${screen}', '${button}')); return true; } catch { return false; } })()`;
    await this.page.waitForFunction(isTapped, null, { polling: 300 });
    // A button drops a tap that follows another one too quickly.
    await this.page.waitForTimeout(MILLISECONDS_BETWEEN_TAPS);
  }

  sees(path: string): Promise<unknown> {
    return this.page.waitForFunction(`Boolean(game.node('${path}'))`);
  }

  async openModes(): Promise<void> {
    await this.tap('MainView', 'btnNet');
    await this.tap('FreeADView', 'btnClose');
  }
}

test('a friend types the number of a room, and the same match runs for both, over a bad line too', {
  timeout: 600_000,
}, async () => {
  const [anna, ben] = [await Friend.come(), await Friend.come()];
  await anna.openModes();
  await anna.tap('SelectNetModeView', 'btnSingle');
  await anna.sees('RoomView');
  const room = await anna.page.evaluate<number>('NetMgr.inst.roomid');

  await ben.openModes();
  await ben.tap('SelectNetModeView', 'btnJoin');
  for (const digit of String(room)) await ben.tap('JoinRoomView', `btn${digit}`);
  await ben.tap('JoinRoomView', 'btnJoin');
  await ben.sees('RoomView');
  await ben.tap('RoomView', 'btnChat');
  await ben.tap('RoomView', 'item');
  await Promise.all([anna, ben].map((friend) => friend.sees('BulletChat')));

  const userid = await ben.page.evaluate('NetMgr.inst.userid');
  await fetch(new URL(`/lines?userid=${userid}&delayMs=150&jitterMs=50&loss=0.05`, server.resolvedUrls?.local[0]));
  await anna.tap('RoomView', 'btnOp');
  const seen = await Promise.all(
    [anna, ben].map(async ({ page }) => {
      await page.waitForFunction('LogicMgr.inst.isPlay && LogicMgr.inst.realityCore.frame < 64 * 20');
      await page.evaluate('window.seen = watchMatch(), 0');
      await page.waitForFunction('LogicMgr.inst.realityCore.frame > 64 * 25');
      return page.evaluate<Record<number, string>>('seen');
    }),
  );
  const common = Object.keys(seen[0] ?? {}).filter((frame) => Number(frame) in (seen[1] ?? {}));
  expect(common.length).toBeGreaterThan(3);
  for (const frame of common) expect(seen[1]?.[Number(frame)], frame).toBe(seen[0]?.[Number(frame)]);
  expect([...anna.errors, ...ben.errors]).toEqual([]);
});
