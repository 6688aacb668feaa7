import { setTimeout as sleep } from 'node:timers/promises';
import { createServer, type ViteDevServer } from 'vite';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { onlinePlay } from '../../server/plugin';
import { Friend } from './Friend';
import { useBrowser } from './open';

const browser = useBrowser('commit');
const MOMENT_MS = 300;

let server: ViteDevServer;

beforeAll(async () => {
  const plugins = [onlinePlay({ isDebug: true })];
  server = await createServer({ logLevel: 'error', server: { port: 0, host: 'localhost', watch: null }, plugins });
  await server.listen();
});
afterAll(() => server.close());

function come(): Promise<Friend> {
  const address = server.resolvedUrls?.local[0] ?? '';
  return Friend.come(
    (prepare) => browser.open(address, prepare),
    () => sleep(MOMENT_MS),
  );
}

test('a friend types the number of a room, and the same match runs for both, over a bad line too', {
  timeout: 600_000,
}, async () => {
  const [anna, ben] = [await come(), await come()];
  await ben.join(await anna.openRoom());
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
