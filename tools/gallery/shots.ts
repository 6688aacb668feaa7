/*
 * Photographs prefabs in a browser, with a Vite server that runs only as long as the pictures
 * take. The command line is read once into constants, and if it can't be understood, the usage is
 * printed and nothing starts. Otherwise each shape gets a page of its own, on which one prefab
 * after another is shown and the game is stepped to each wanted moment before the picture. Errors
 * on the page are reported without stopping the run.
 */
import { parseArgs } from 'node:util';
import type { Browser } from 'playwright-core';
import { createServer } from 'vite';
import { openBrowser } from '../browser.mjs';
import { isShape, SHAPES, type Shape } from './shapes';

const USAGE = `npm run shots -- [name or part of it]… [options]
  --shape phone,long,tablet   the screens to show it on (phone)
  --at 0.1,0.5,2              the seconds that have passed, a picture for each (1)
  --renderer webgl|canvas     the second is faster where there is no graphics card (webgl)
  --hidden                    with the nodes that are inactive`;

const FOLDER = 'out/shots';

const { values: options, positionals: wanted } = parseArgs({
  // Behind Node, the runner of tools and this file.
  args: process.argv.slice(3),
  allowPositionals: true,
  options: {
    shape: { type: 'string', default: 'phone' },
    at: { type: 'string' },
    renderer: { type: 'string', default: 'webgl' },
    hidden: { type: 'boolean', default: false },
    help: { type: 'boolean', default: false },
  },
});
const shapes = options.shape.split(',');
/**
 * In rising order, because a prefab is shown once and then only stepped forward from picture to
 * picture.
 */
const moments = (options.at ?? '1')
  .split(',')
  .map(Number)
  .sort((a, b) => a - b);
/**
 * What isn't a number becomes NaN, which fails this comparison just as a negative number does.
 */
const understood = moments.every((seconds) => seconds >= 0) && ['canvas', 'webgl'].includes(options.renderer);

if (options.help) console.log(USAGE);
else if (understood && shapes.every(isShape)) await shootAll(shapes);
else complain(USAGE);

async function shootAll(all: readonly Shape[]): Promise<void> {
  // A file that is saved meanwhile must not load the page anew.
  const server = await createServer({ logLevel: 'error', server: { port: 0, hmr: false, watch: null } });
  let browser: Browser | undefined;
  try {
    // The server has no resolved address before it listens, so the loop must come after both.
    [browser] = await Promise.all([openBrowser(), server.listen()]);
    for (const shape of all) await shoot(browser, `${server.resolvedUrls?.local[0]}gallery.html`, shape);
  } finally {
    await browser?.close();
    await server.close();
  }
}

async function shoot(browser: Browser, address: string, shape: Shape): Promise<void> {
  const page = await browser.newPage({ viewport: SHAPES[shape] });
  let showing = 'the gallery';
  page.on('pageerror', (error) => complain(`${showing}: ${error.stack}`));
  page.on('console', (message) => message.type() === 'error' && complain(`${showing}: ${message.text()}`));
  await page.goto(`${address}?bare&shape=${shape}&renderer=${options.renderer}`);
  await page.waitForFunction('window.gallery');
  // The loop assigns the variable that both handlers read, so an error is reported under the
  // prefab then on show.
  for (showing of chosen(await page.evaluate<string[]>('gallery.prefabs'))) {
    await page.evaluate(`game.step(0); gallery.show(${JSON.stringify(showing)}, ${options.hidden})`);
    for (const [i, seconds] of moments.entries()) {
      // Steps by the difference to the moment before: 0.1,0.5,2 gives steps of 0.1, 0.4 and 1.5.
      await page.evaluate(`game.step(${seconds - (moments[i - 1] ?? 0)})`);
      const path = fileOf(showing, shape, seconds);
      await page.screenshot({ path });
      console.log(path);
    }
  }
  await page.close();
}

/**
 * A prefab that fits several parts is taken once. If parts were given and none fits, the result is
 * empty, not the whole list.
 */
function chosen(prefabs: readonly string[]): readonly string[] {
  const found = wanted.flatMap((part) => {
    const fitting = prefabs.filter((name) => name.toLowerCase().includes(part.toLowerCase()));
    if (!fitting.length) complain(`no prefab has "${part}" in its name`);
    return fitting;
  });
  return wanted.length ? [...new Set(found)] : prefabs;
}

/** No two bundles have a prefab of the same path. What isn't as usual is added to the name. */
function fileOf(prefab: string, shape: Shape, seconds: number): string {
  // Seconds are marked only if they were asked for: a/b/c on the tablet at 0.5 becomes
  // b-c-tablet-0.5s.png, and b-c-tablet.png without that option.
  const marks = [
    shape !== 'phone' && shape,
    options.renderer !== 'webgl' && options.renderer,
    options.hidden && 'hidden',
    options.at && `${seconds}s`,
  ];
  return `${FOLDER}/${[...prefab.split('/').slice(1), ...marks.filter(Boolean)].join('-')}.png`;
}

/**
 * Sets the exit code instead of exiting, so the remaining pictures are still taken and the browser
 * and server are closed.
 */
function complain(problem: string): void {
  console.error(problem);
  process.exitCode = 1;
}
