import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import type { Browser, CDPSession, Page } from 'playwright-core';
import { build, type Plugin, preview } from 'vite';
import { openBrowser } from '../tools/browser.mjs';
import { median } from './compare';
import { longestTask } from './longestTask';
import { type Result, result } from './Result';
import { processorMs } from './takeTurns';

const FOLDER = 'out/bench/newcomer';
const ROUNDS = 3;
const PHONE = { viewport: { width: 360, height: 640 }, deviceScaleFactor: 2 };
const PATIENCE_MS = 180_000;
const MS_TO_LOOK_ROUND = 3000;
const MEGABYTE = 1e6;

/** Without a graphics card, painting would take all the time. */
const DRAW_NOTHING = 'WebGL2RenderingContext.prototype.drawElements = () => {};';

/** Of the kind that the game does most: it makes many small things, and puts them in order. */
const FIXED_WORK = `{
  const things = Array.from({ length: 10_000 }, (_, i) => ({ name: String((i * 7919) % 10_007), place: i }));
  things.sort((a, b) => (a.name < b.name ? -1 : 1));
}`;

/** What waits for a file that comes before the first game. The first that fits counts. */
const WAITING = [
  ['nothing', /^fonts\/|kavosdk/],
  // It leaves the line to all that is awaited, and so comes this early on a quick line alone.
  ['music', /^bundles\/sound\//],
  ['page', /\.(html|js)$/],
  ['loading', /^bundles\/start\//],
  ['game', /./],
] as const;

/** The most that may come for each, and in all, in megabytes. */
const MOST_MB = { nothing: 0.15, music: 0.75, page: 0.5, loading: 0.25, game: 0.9 } as const;

interface Visit {
  /** Of the processor, in milliseconds. */
  readonly longestTask: number;
  readonly fixedWork: number;
  readonly files: readonly string[];
}

/**
 * The way of somebody who opens the game for the first time, up to the menu: the longest that the page stands still once it
 * shows something, and what has to come before he can play.
 */
export async function newcomer(): Promise<Result[]> {
  // The runner of the tools has set it to development, and the build would follow.
  process.env.NODE_ENV = 'production';
  const settings = { logLevel: 'error', build: { outDir: FOLDER } } as const;
  await build({ ...settings, plugins: [withNewcomer()] });
  const server = await preview(settings);
  const browser = await openBrowser();
  try {
    const visits: Visit[] = [];
    for (let round = 0; round < ROUNDS; round++) visits.push(await visit(browser, server.resolvedUrls?.local[0] ?? ''));
    const middle = (figure: (visit: Visit) => number): number => median(visits.map(figure));
    return [
      result(
        'longest-task',
        middle((of) => of.longestTask),
        'ms',
        middle((of) => of.fixedWork),
        1.5,
      ),
      ...WAITING.map(([waits]) =>
        result(
          `before-game-${waits}`,
          middle(({ files }) => weigh(files)[waits]),
          'MB',
          MOST_MB[waits],
          1,
        ),
      ),
    ];
  } finally {
    await browser.close();
    await server.close();
  }
}

function withNewcomer(): Plugin {
  return {
    name: 'newcomer',
    enforce: 'pre',
    transform: (code, file) => (file.endsWith('/src/main.ts') ? `import '/bench/newcomer.page.ts';${code}` : undefined),
  };
}

async function visit(browser: Browser, address: string): Promise<Visit> {
  const page = await browser.newPage(PHONE);
  page.setDefaultTimeout(PATIENCE_MS);
  await page.addInitScript(DRAW_NOTHING);
  let files: string[] = [];
  const longest = await longestTask(browser, page, 'first picture', async () => {
    await page.goto(address, { waitUntil: 'commit' });
    await page.waitForFunction('self.newcomer?.isPlaying()');
    files = await page.evaluate<string[]>('newcomer.files');
    await page.waitForTimeout(MS_TO_LOOK_ROUND);
    await page.evaluate('newcomer.win()');
    await page.waitForFunction(`newcomer.sees('btnGet')`);
    await page.waitForTimeout(MS_TO_LOOK_ROUND);
    await page.evaluate(`newcomer.tap('btnGet')`);
    await page.waitForFunction(`newcomer.sees('MainView')`);
    await page.waitForTimeout(MS_TO_LOOK_ROUND);
  });
  const fixedWork = await measure(page, FIXED_WORK);
  await page.close();
  const paths = files.filter((file) => file.startsWith(address)).map((file) => file.slice(address.length));
  return { longestTask: longest, fixedWork, files: ['index.html', ...new Set(paths)] };
}

/** The middle of several times: the first runs before the browser has made fast code of it. */
async function measure(page: Page, script: string): Promise<number> {
  const devTools: CDPSession = await page.context().newCDPSession(page);
  await devTools.send('Performance.enable', { timeDomain: 'threadTicks' });
  const times: number[] = [];
  for (let time = 0; time < 5; time++) {
    const before = await processorMs(devTools);
    await page.evaluate(script);
    times.push((await processorMs(devTools)) - before);
  }
  return median(times);
}

/** In megabytes, by what waits for them. Not every visitor sees the same characters, so these differ. */
function weigh(files: readonly string[]): Record<keyof typeof MOST_MB, number> {
  const sums = { nothing: 0, music: 0, page: 0, loading: 0, game: 0 };
  for (const file of files) {
    const [waits] = WAITING.find(([, kind]) => kind.test(file)) ?? ['game'];
    sums[waits] += gzipSync(readFileSync(join(FOLDER, file))).length / MEGABYTE;
  }
  return sums;
}
