import type { CDPSession, Page } from 'playwright-core';
import { withGame } from '../../tools/film/withGame';
import { median } from '../compare';
import { type Result, result } from '../Result';

/** A phone's shape, but tiny: without a graphics card, painting would take all the time. */
export const SMALL_PHONE = { width: 90, height: 160 };

const MOST_DRAW_CALLS = 20;
const BLOCKS = 14;
/** The first blocks run before the browser has made fast code of it. */
const WARM_UP = 3;

/** Phones draw from sixteen textures at once, and the stand-in for the graphics card would take more. */
const SIXTEEN_TEXTURES = `{
  const { getParameter, MAX_TEXTURE_IMAGE_UNITS } = WebGL2RenderingContext.prototype;
  WebGL2RenderingContext.prototype.getParameter = function (name) {
    return name === MAX_TEXTURE_IMAGE_UNITS ? 16 : getParameter.call(this, name);
  };
}`;

/** A frame of the fullest scene, rules and all, against the same pictures in bare Pixi. Both take turns in one page. */
export function frame(): Promise<Result[]> {
  return withGame({ viewport: SMALL_PHONE, before: SIXTEEN_TEXTURES }, async (page) => {
    await page.evaluate(`import('/bench/game/frame.page.ts').then((sides) => { window.sides = sides; })`);
    const devTools = await page.context().newCDPSession(page);
    await devTools.send('Performance.enable', { timeDomain: 'threadTicks' });
    const onScreen = await takeTurns(page, devTools);
    await page.evaluate('sides.seeAll()');
    const whole = await takeTurns(page, devTools);
    return [
      result('game-frame', whole.game, 'ms a frame', whole.replay, 1.3),
      // What a player pays: the game lets rest what nobody sees, and the other side doesn't. It only guards against decline.
      result('game-frame-culled', onScreen.game, 'ms a frame', onScreen.replay, 1.3),
      result('game-draws', await page.evaluate('sides.mostDrawCalls'), 'calls', MOST_DRAW_CALLS, 1),
    ];
  });
}

/** Milliseconds for a frame of each side. */
async function takeTurns(page: Page, devTools: CDPSession): Promise<{ game: number; replay: number }> {
  // A block is a whole circle of the camera, so that both sides see the same.
  const frames = await page.evaluate<number>('sides.CIRCLE.frames');
  const times = { game: [] as number[], replay: [] as number[] };
  for (let block = 0; block < BLOCKS; block++) {
    for (const [side, list] of Object.entries(times)) {
      await page.evaluate('sides.awaitPainter()');
      const before = await processorMs(devTools);
      await page.evaluate(`for (let frame = 0; frame < ${frames}; frame++) sides.${side}.step()`);
      if (block >= WARM_UP) list.push(((await processorMs(devTools)) - before) / frames);
    }
  }
  await page.evaluate('sides.scene.check()');
  return { game: median(times.game), replay: median(times.replay) };
}

/** What the page's thread has used. The wall's clock would count the waiting for the painter too. */
async function processorMs(devTools: CDPSession): Promise<number> {
  const { metrics } = await devTools.send('Performance.getMetrics');
  return 1000 * (metrics.find(({ name }) => name === 'ThreadTime')?.value ?? Number.NaN);
}
