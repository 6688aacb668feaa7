/*
 * Starts a Vite server and a browser, loads the page's script into an empty page, and times the
 * engine's side of each scene against Pixi's, giving one result per scene.
 */
import { createServer } from 'vite';
import { openBrowser } from '../tools/browser.mjs';
import { type Result, result } from './Result';
import { takeTurns, WATCH_CONTEXTS } from './takeTurns';

/**
 * The keys must match those of the page's `sides`, as they are pasted into the script. Times of
 * 2.6 and 2 ms give 1.3: within the limit for `actors`, over it for `scene`.
 */
const LIMITS = { scene: 1, actors: 1.4 };
const FRAMES_OF_BLOCK = 100;

/** Measures in a real browser: the page's script does the work. */
export async function drawing(): Promise<Result[]> {
  const server = await createServer({ configFile: false, logLevel: 'error', server: { port: 5400 } });
  await server.listen();
  const browser = await openBrowser();
  try {
    const page = await browser.newPage();
    // Init scripts run only in documents loaded afterwards, so this has to precede `goto`.
    await page.addInitScript(WATCH_CONTEXTS);
    await page.goto(`${server.resolvedUrls?.local[0]}tests/browser/empty.html`);
    await page.evaluate(`import('/bench/drawing.page.ts').then(({ sides }) => { window.sides = sides; })`);
    const results: Result[] = [];
    for (const [name, limit] of Object.entries(LIMITS)) {
      const [ours, theirs] = await takeTurns(
        { page, frame: `sides.${name}.ours()`, framesOfBlock: FRAMES_OF_BLOCK },
        { page, frame: `sides.${name}.theirs()`, framesOfBlock: FRAMES_OF_BLOCK },
      );
      results.push(result(name, ours, 'ms a frame', theirs, limit));
    }
    return results;
  } finally {
    await browser.close();
    await server.close();
  }
}
