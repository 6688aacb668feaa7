import type { CDPSession, Page } from 'playwright-core';
import { median } from './compare';

const BLOCKS = 14;
/** The first blocks run before the browser has made fast code of it. */
const WARM_UP = 3;

/** Keeps the page's WebGL contexts, to wait for them. Else one side would have to wait for the pictures of the other. */
export const WATCH_CONTEXTS = `{
  const contexts = new Set();
  const { clear } = WebGL2RenderingContext.prototype;
  WebGL2RenderingContext.prototype.clear = function (what) {
    contexts.add(this);
    clear.call(this, what);
  };
  window.awaitPainter = () => {
    for (const gl of contexts) gl.readPixels(0, 0, 1, 1, gl.RGBA, gl.UNSIGNED_BYTE, new Uint8Array(4));
  };
}`;

/**
 * Lets two sides draw in turns, in a page that has run `WATCH_CONTEXTS`. Each is the script for one frame.
 * Gives the milliseconds of each for a frame.
 */
export async function takeTurns(page: Page, sides: [string, string], framesOfBlock: number): Promise<[number, number]> {
  const devTools = await page.context().newCDPSession(page);
  await devTools.send('Performance.enable', { timeDomain: 'threadTicks' });
  const times: [number[], number[]] = [[], []];
  for (let block = 0; block < BLOCKS; block++) {
    for (const i of [0, 1] as const) {
      await page.evaluate('awaitPainter()');
      const before = await processorMs(devTools);
      await page.evaluate(`for (let frame = 0; frame < ${framesOfBlock}; frame++) ${sides[i]}`);
      if (block >= WARM_UP) times[i].push(((await processorMs(devTools)) - before) / framesOfBlock);
    }
  }
  await devTools.detach();
  return [median(times[0]), median(times[1])];
}

/** What the page's thread has used. The wall's clock would count the waiting for the painter too. */
async function processorMs(devTools: CDPSession): Promise<number> {
  const { metrics } = await devTools.send('Performance.getMetrics');
  return 1000 * (metrics.find(({ name }) => name === 'ThreadTime')?.value ?? Number.NaN);
}
