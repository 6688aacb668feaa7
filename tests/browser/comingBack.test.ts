/*
 * Runs two pages against a server of its own and checks that both saw the same match, although one
 * was reloaded on a bad line and both missed a long stretch of time. Once stopTime has run in a
 * page, time moves through pass: it advances the servers' clock and then lets the pages live for
 * the same span. What watchMatch gives is kept as seen in each page, and the two records are
 * compared at the end.
 */
import { createServer, type ViteDevServer } from 'vite';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { onlinePlay } from '../../server/plugin';
import { Friend } from './Friend';
import { useBrowser } from './open';

const browser = useBrowser('commit');
const FIXTURE = `import('/tests/browser/wholeMatch.fixture.ts')`;
const SECONDS_AT_A_TIME = 0.125;
const MOST_SECONDS = 120;
const SECONDS_HIDDEN = 130;
/** The messages of his way back may be lost several times, and he must still find a match. */
const SECONDS_TO_GHOSTS = 90;
const FRAMES_PER_SECOND = 64;

let server: ViteDevServer;
let friends: Friend[] = [];
/** The servers' clock. It goes on with those of the pages, so nothing depends on how fast the machine is. */
let now = 0;

beforeAll(async () => {
  const plugins = [onlinePlay({ isDebug: true, clock: () => now })];
  server = await createServer({ logLevel: 'error', server: { port: 0, host: 'localhost', watch: null }, plugins });
  await server.listen();
});
afterAll(() => server.close());

/**
 * The default is read at each call, so a Friend who was given pass earlier also moves friends who
 * joined the list since.
 */
async function pass(who = friends): Promise<void> {
  now += 1000 * SECONDS_AT_A_TIME;
  await Promise.all(who.map(({ page }) => page.evaluate(`live(${SECONDS_AT_A_TIME})`)));
}

async function until(holds: string, who = friends): Promise<void> {
  // That is 120 / 0.125 = 960 looks at most, the first before any time has passed. Those in who
  // are asked, but time passes for all friends.
  for (let seconds = 0; seconds < MOST_SECONDS; seconds += SECONDS_AT_A_TIME) {
    const answers = await Promise.all(who.map(({ page }) => page.evaluate(`Boolean(${holds})`)));
    if (answers.every(Boolean)) return;
    await pass();
  }
  throw new Error(`in vain: ${holds}`);
}

/** From now on, time and the ghosts wait for the test. */
const stopTime = ({ page }: Friend): Promise<unknown> =>
  page.evaluate(`${FIXTURE}.then((made) => {
    const { initMode } = LogicMgr.inst;
    LogicMgr.inst.initMode = function (type) {
      this.realityCore.ghostStartTime = ${SECONDS_TO_GHOSTS};
      initMode.call(this, type);
    };
    Object.assign(window, made).stopTime();
  })`);

test.each([
  ['btnSingle', 'RoomView'],
  ['btnCommon', 'RoomMatchView'],
])(
  'whose page is loaded anew or hidden for two minutes plays the same match as his friend (%s)',
  {
    timeout: 900_000,
  },
  async (button, screen) => {
    const address = server.resolvedUrls?.local[0] ?? '';
    friends = [];
    for (let n = 0; n < 2; n++) {
      const friend = await Friend.come((prepare) => browser.open(address, prepare), pass);
      await stopTime(friend);
      friends.push(friend);
    }
    const [anna, ben] = friends as [Friend, Friend];
    // The argument comes first: anna opens the room, and ben joins by its number.
    await ben.join(await anna.openRoom(button, screen), screen);
    const userid = await ben.page.evaluate('NetMgr.inst.userid');
    await fetch(new URL(`/lines?userid=${userid}&delayMs=150&jitterMs=50&loss=0.15`, address));
    await anna.tap(screen, 'btnOp');
    await until('LogicMgr.inst.isPlay');
    // The comma makes the script's value 0, so what watchMatch gives isn't sent back to the test.
    await anna.page.evaluate('window.seen = watchMatch(), 0');

    await ben.loadAnew();
    // The reload has taken stopTime's changes with it.
    await stopTime(ben);
    await until('LogicMgr.inst.isPlay');
    await ben.page.evaluate('window.seen = watchMatch(), 0');
    const { frame } = await anna.page.evaluate<{ frame: number }>('({ frame: LogicMgr.inst.realityCore.frame })');
    await until(`LogicMgr.inst.realityCore.frame > ${frame + 2 * FRAMES_PER_SECOND}`);

    // Both have a call.
    now += 1000 * SECONDS_HIDDEN;
    // Either the match is over, or it has come 130 × 64 = 8320 frames past the noted one.
    await until(
      `!LogicMgr.inst.isPlay || LogicMgr.inst.realityCore.frame > ${frame + SECONDS_HIDDEN * FRAMES_PER_SECOND}`,
    );
    const [seen = {}, again = {}] = await Promise.all(
      friends.map(({ page }) => page.evaluate<Record<number, string>>('seen')),
    );
    // The record of ben's page begins after his reload, so only the keys that both have are
    // compared.
    const common = Object.keys(again).filter((each) => each in seen);
    expect(common.length).toBeGreaterThan(10);
    for (const each of common) expect(again[Number(each)], each).toBe(seen[Number(each)]);
    expect(friends.flatMap(({ errors }) => errors).filter((error) => !error.endsWith('/operator/registered'))).toEqual(
      [],
    );
  },
);
