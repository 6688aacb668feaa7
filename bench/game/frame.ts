import type { Page } from 'playwright-core';
import { withGame } from '../../tools/film/withGame';
import { type Result, result } from '../Result';
import { takeTurns, WATCH_CONTEXTS } from '../takeTurns';

/** A phone's shape, but tiny: without a graphics card, painting would take all the time. */
export const SMALL_PHONE = { width: 90, height: 160 };

export const MOST_DRAW_CALLS = 20;

/** Phones draw from sixteen textures at once, and the stand-in for the graphics card would take more. */
export const SIXTEEN_TEXTURES = `{
  const { getParameter, MAX_TEXTURE_IMAGE_UNITS } = WebGL2RenderingContext.prototype;
  WebGL2RenderingContext.prototype.getParameter = function (name) {
    return name === MAX_TEXTURE_IMAGE_UNITS ? 16 : getParameter.call(this, name);
  };
}`;

/**
 * Without a graphics card its work falls to the processor, and takes the time and the caches of whatever is measured. So the
 * orders to paint are left out, on both sides.
 */
export const UNPAINTED = `WebGL2RenderingContext.prototype.drawElements = () => {};`;

/** The browser makes faster code in some pages than in others. */
const PAGES = 3;

/** A frame of the fullest scene, rules and all, against the same pictures in bare Pixi. Both take turns in one page. */
export async function frame(): Promise<Result[]> {
  const pages: Result[][] = [];
  for (let i = 0; i < PAGES; i++) pages.push(await inNewPage());
  return (pages[0] as Result[]).map((_, figure) => {
    const byRatio = pages.map((results) => results[figure] as Result).sort((a, b) => a.ratio - b.ratio);
    return byRatio[PAGES >> 1] as Result;
  });
}

function inNewPage(): Promise<Result[]> {
  const before = SIXTEEN_TEXTURES + WATCH_CONTEXTS + UNPAINTED;
  return withGame({ viewport: SMALL_PHONE, before }, async (page) => {
    await page.evaluate(`import('/bench/game/frame.page.ts').then((sides) => { window.sides = sides; })`);
    const onScreen = await measure(page);
    await page.evaluate('sides.seeAll()');
    const whole = await measure(page);
    return [
      result('game-frame', whole.game, 'ms a frame', whole.replay),
      // What a player pays: the game lets rest what nobody sees, and the other side doesn't.
      result('game-frame-culled', onScreen.game, 'ms a frame', onScreen.replay, 1.6),
      result('game-draws', await page.evaluate('sides.mostDrawCalls'), 'calls', MOST_DRAW_CALLS, 1),
    ];
  });
}

/** Milliseconds for a frame of each side. */
async function measure(page: Page): Promise<{ game: number; replay: number }> {
  // A block is a whole circle of the camera, so that both sides see the same.
  const framesOfBlock = await page.evaluate<number>('sides.CIRCLE.frames');
  const [game, replay] = await takeTurns(
    { page, frame: 'sides.game.step()', framesOfBlock },
    { page, frame: 'sides.replay.step()', framesOfBlock },
  );
  await page.evaluate('sides.scene.check()');
  return { game, replay };
}
