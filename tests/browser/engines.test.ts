import { join } from 'node:path';
import { getQuickJS } from 'quickjs-emscripten';
import { build, type Rolldown } from 'vite';
import { beforeAll, expect, test } from 'vitest';
import { FRAME_INTERVAL, SECOUND } from '../../src/foundation/define/LogicDefine';
import { loadTables } from '../../tools/headless/headless';
import { ROOM_NAMES, type RoomName, roomNameOf } from '../../tools/matches/drawPlan';
import { Match } from '../../tools/matches/Match';
import { planOf } from '../../tools/matches/playSeed';
import { digestsOf, type MatchRecord } from '../../tools/matches/replay';
import { useBrowser } from './open';

/** Node and Chromium share an engine. QuickJS stands for the phones that have another one. */

const SECONDS = 180;
const FRAMES = (SECONDS * SECOUND) / FRAME_INTERVAL;
const EVERY = FRAMES / 18;
/** For the client that has come farthest to be sure of the last frame. */
const SPARE_SECONDS = 30;

const browser = useBrowser();
/** Defines the global `replay`. */
let script = '';

beforeAll(async () => {
  await loadTables();
  const entry = join(import.meta.dirname, '../../tools/matches/replay.ts');
  const [{ output }] = (await build({
    configFile: false,
    logLevel: 'error',
    publicDir: false,
    define: { 'import.meta.env.CHANNEL': '"WX"' },
    build: { write: false, lib: { entry, name: 'replay', formats: ['iife'] } },
  })) as [Rolldown.RolldownOutput];
  script = output[0].code;
});

/** The first seed of this room type whose match lasts long enough, whatever the balance is today. */
async function longMatch(room: RoomName): Promise<Match> {
  for (let seed = 1; seed < 200; seed++) {
    const match = roomNameOf(seed) === room && new Match(await planOf(seed)).play(SECONDS + SPARE_SECONDS);
    if (match && match.foremost.frame >= FRAMES) return match;
  }
  throw new Error(`no ${room} match lasts ${SECONDS} seconds`);
}

test.each(ROOM_NAMES)('three minutes of a %s room are the same in Node, Chromium and QuickJS', async (room) => {
  const match = await longMatch(room);
  const record: MatchRecord = { ...match.record, frames: FRAMES };
  const played = Array.from({ length: FRAMES / EVERY }, (_, n) => match.referee.digests.get((n + 1) * EVERY));
  const program = `${script}; replay.digestsOf(${JSON.stringify(record)}, ${EVERY})`;
  const { page } = await browser.open('tests/browser/empty.html');

  expect({
    node: digestsOf(record, EVERY),
    chromium: await page.evaluate(program),
    quickjs: (await getQuickJS()).evalCode(program),
  }).toEqual({ node: played, chromium: played, quickjs: played });
});
