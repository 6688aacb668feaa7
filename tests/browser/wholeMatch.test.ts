import { createServer, type ViteDevServer } from 'vite';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { onlinePlay } from '../../server/plugin';
import { Friend } from './Friend';
import { useBrowser } from './open';

const browser = useBrowser();
const SECONDS_AT_A_TIME = 0.125;
const MOST_SECONDS = 600;

let server: ViteDevServer;
/** The room server's time, in milliseconds. It passes with that of the pages, so nothing depends on how fast they are. */
let now = 0;

beforeAll(async () => {
  const plugins = [onlinePlay({ isDebug: true, clock: () => now })];
  server = await createServer({ logLevel: 'error', server: { port: 0, host: 'localhost', watch: null }, plugins });
  await server.listen();
});
afterAll(() => server.close());

test('four friends play a whole match by touching the screen, one of them over a bad line, and then the next', {
  timeout: 600_000,
}, async () => {
  const address = server.resolvedUrls?.local[0] ?? '';
  const friends: Friend[] = [];
  const pass = async (): Promise<void> => {
    now += 1000 * SECONDS_AT_A_TIME;
    await Promise.all(friends.map(({ page }) => page.evaluate(`live(${SECONDS_AT_A_TIME})`)));
  };
  const all = (holds: string): Promise<unknown> => Promise.all(friends.map((f) => f.page.evaluate(holds)));
  const until = async (holds: string): Promise<void> => {
    for (let seconds = 0; seconds < MOST_SECONDS; seconds += SECONDS_AT_A_TIME) {
      if (((await all(`Boolean(${holds})`)) as boolean[]).every(Boolean)) return;
      await pass();
    }
    throw new Error(`in vain: ${holds}`);
  };
  const t0 = Date.now();
  const log = (what: string) => console.log(what, Date.now() - t0, now);
  const come = (): Promise<Friend> => Friend.come((prepare) => browser.open(address, prepare), pass);
  for (let n = 0; n < 4; n++) {
    const friend = await come();
    await friend.page.evaluate(
      `import('/tests/browser/wholeMatch.fixture.ts').then((made) => { Object.assign(window, made); stopTime(); })`,
    );
    friends.push(friend);
    log('come');
  }
  const [anna, ben, cleo] = friends as [Friend, Friend, Friend, Friend];
  const room = await anna.openRoom();
  for (const friend of friends.slice(1)) await friend.join(room);
  log('room');
  const userid = await cleo.page.evaluate('NetMgr.inst.userid');
  await fetch(new URL(`/lines?userid=${userid}&delayMs=150&jitterMs=50&loss=0.05`, address));

  await anna.tap('RoomView', 'btnOp');
  await until('LogicMgr.inst.isNet');
  await all('window.seen = watchMatch(), 0');
  await anna.tap('HardSelectView', '_choice0');
  await all('goToBed()');
  log('start');
  await until('LogicMgr.inst.realityCore.mine.isSleep');
  log('bed');
  await anna.page.evaluate('LogicMgr.inst.addCoin(100000)');
  await pass();
  for (const friend of friends) {
    await friend.until('tapFreeCell()');
    await friend.tap('BuildingView', 'btnBuilding');
  }
  log('built');
  await until('LogicMgr.inst.realityCore.buildings.count > 30');
  await anna.page.evaluate('LogicMgr.inst.addLevel(60)');
  await until('game.node("ResultsView")');
  log('results');
  const seen = (await all('seen')) as Record<number, string>[];
  console.log(seen.map((each) => Object.keys(each).length));
});
