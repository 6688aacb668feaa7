import { createServer, type ViteDevServer } from 'vite';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { onlinePlay } from '../../server/plugin';
import { Friend } from './Friend';
import { useBrowser } from './open';

const browser = useBrowser('commit');
const FIXTURE = `import('/tests/browser/wholeMatch.fixture.ts')`;
const FRIENDS = 4;
const SECONDS_AT_A_TIME = 0.125;
const MOST_SECONDS = 600;
const SECONDS_TO_LOOK = 0.5;
const SECONDS_UNTIL_DOUBT = 2;
const MOST_TRIES = 8;
const COINS = 10_000;
/** Of these waves, no ghost minds a young cannon. */
const WAVES_SKIPPED = 30;

let server: ViteDevServer;
let friends: Friend[];
/** The servers' clock. It goes on with those of the pages, so nothing depends on how fast the machine is. */
let now = 0;

beforeAll(async () => {
  const plugins = [onlinePlay({ isDebug: true, clock: () => now })];
  server = await createServer({ logLevel: 'error', server: { port: 0, host: 'localhost', watch: null }, plugins });
  await server.listen();
});
afterAll(() => server.close());

async function pass(): Promise<void> {
  now += 1000 * SECONDS_AT_A_TIME;
  await all(`live(${SECONDS_AT_A_TIME})`);
}

/** A dialog over the game doesn't hear a finger that was there before it. */
async function look(): Promise<void> {
  for (let seconds = 0; seconds < SECONDS_TO_LOOK; seconds += SECONDS_AT_A_TIME) await pass();
}

function all<T>(script: string, who = friends): Promise<T[]> {
  return Promise.all(who.map(({ page }) => page.evaluate<T>(script)));
}

async function until(holds: string, who = friends): Promise<void> {
  for (let seconds = 0; seconds < MOST_SECONDS; seconds += SECONDS_AT_A_TIME) {
    if ((await all(`Boolean(${holds})`, who)).every(Boolean)) return;
    await pass();
  }
  throw new Error(`in vain: ${holds}`);
}

/** The bad line loses an order now and then. Then the player gives it again, as anybody would. */
async function insist(friend: Friend, order: () => Promise<unknown>, holds: string): Promise<void> {
  for (let tries = 0; tries < MOST_TRIES; tries++) {
    await order();
    for (let seconds = 0; seconds < SECONDS_UNTIL_DOUBT; seconds += SECONDS_AT_A_TIME) {
      if (await friend.page.evaluate(holds)) return;
      await pass();
    }
  }
  throw new Error(`in vain: ${holds}`);
}

test('four friends play a match by touching the screen, one of them over a bad line, and the next is two taps away', {
  timeout: 900_000,
}, async () => {
  const address = server.resolvedUrls?.local[0] ?? '';
  const come = async (): Promise<Friend> => {
    const friend = await Friend.come((prepare) => browser.open(address, prepare), pass);
    await friend.page.evaluate(`${FIXTURE}.then((made) => Object.assign(window, made).stopTime())`);
    return friend;
  };
  friends = await Promise.all(Array.from({ length: FRIENDS }, come));
  const [anna, ben, cleo, dan] = friends as [Friend, Friend, Friend, Friend];
  const room = await anna.openRoom();
  for (const friend of [ben, cleo, dan]) await friend.join(room);
  const userid = await ben.page.evaluate('NetMgr.inst.userid');
  await fetch(new URL(`/lines?userid=${userid}&delayMs=150&jitterMs=50&loss=0.05`, address));

  await anna.tap('RoomView', 'btnOp');
  await until('LogicMgr.inst.isNet');
  await all('window.seen = watchMatch(), 0');
  await look();
  for (const friend of friends) await friend.tap('HardSelectView', '_choice0');
  await all('goToBed()');
  await until('LogicMgr.inst.realityCore.mine.isSleep');

  // In turn: friends who share a room would choose the same cell.
  for (const friend of friends) {
    const { page } = friend;
    const becomeRich = (): Promise<unknown> => page.evaluate(`LogicMgr.inst.addCoin(${COINS})`);
    await insist(friend, becomeRich, `LogicMgr.inst.realityCore.mine.coin > ${COINS}`);
    const standing = await page.evaluate<number>('LogicMgr.inst.realityCore.buildings.count');
    const build = async (): Promise<void> => {
      await friend.until('tapFreeCell()');
      await look();
      await friend.tap('BuildingView', 'btnBuilding');
    };
    await insist(friend, build, `LogicMgr.inst.realityCore.buildings.count > ${standing}`);
  }

  await anna.page.evaluate(`LogicMgr.inst.addLevel(${WAVES_SKIPPED})`);
  await until('game.node("ResultsView")');
  const seen = await all<Record<number, string>>('seen');
  // Each plays until his own sleeper falls, and may have begun a little later.
  const together = Object.assign({}, ...seen);
  for (const digests of seen) {
    expect(Object.keys(digests).length).toBeGreaterThan(30);
    expect(together).toMatchObject(digests);
  }

  const lonePlayers = [anna, cleo];
  await anna.tap('ResultsView', 'btnAgain');
  // She looks for company. A friend who comes ends that, and the two begin when she wants to.
  await anna.tap('RoomView', 'btnOp');
  await cleo.tap('ResultsView', 'btnAgain');
  await until('game.node("RoomView")', lonePlayers);
  await look();
  await anna.tap('RoomView', 'btnOp');
  await until('LogicMgr.inst.isPlay', lonePlayers);
  const [next, same] = await all('NetMgr.inst.roomid', lonePlayers);
  expect([next === same, next === room]).toEqual([true, false]);
  // The menu may tell the operator of a player whom it doesn't know yet.
  const errors = friends.flatMap((friend) => friend.errors).filter((error) => !error.endsWith('/operator/registered'));
  expect(errors).toEqual([]);
});
