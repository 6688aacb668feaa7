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

export interface Side {
  /** One that has run `WATCH_CONTEXTS`. Sides may share it. */
  readonly page: Page;
  /** The script for one frame. */
  readonly frame: string;
  readonly framesOfBlock: number;
}

/** Lets the sides draw in turns. Gives the milliseconds of each for a frame. */
export async function takeTurns<Sides extends readonly Side[]>(
  ...sides: Sides
): Promise<{ [Each in keyof Sides]: number }> {
  const players = await Promise.all(
    sides.map(async (side) => {
      const devTools = await side.page.context().newCDPSession(side.page);
      await devTools.send('Performance.enable', { timeDomain: 'threadTicks' });
      return { ...side, devTools, times: [] as number[] };
    }),
  );
  for (let block = 0; block < BLOCKS; block++) {
    for (const { page, frame, framesOfBlock, devTools, times } of players) {
      await page.evaluate('awaitPainter()');
      const before = await processorMs(devTools);
      await page.evaluate(`for (let frame = 0; frame < ${framesOfBlock}; frame++) ${frame}`);
      if (block >= WARM_UP) times.push(((await processorMs(devTools)) - before) / framesOfBlock);
    }
  }
  for (const { devTools } of players) await devTools.detach();
  return players.map(({ times }) => median(times)) as { [Each in keyof Sides]: number };
}

/** What the page's thread has used. The wall's clock would count the waiting for the painter too. */
export async function processorMs(devTools: CDPSession): Promise<number> {
  const { metrics } = await devTools.send('Performance.getMetrics');
  return 1000 * (metrics.find(({ name }) => name === 'ThreadTime')?.value ?? Number.NaN);
}
