import { withGame } from '../../tools/film/withGame';
import { type Result, result } from '../Result';
import { WATCH_UPLOADS } from './watchUploads';

/** Texts are written in the screen's own pixels, so the size matters. */
const PHONE = { width: 720, height: 1280 };
const MEGABYTE = 1e6;
const MOST_IN_A_FRAME_MB = 4;
const MOST_IN_ALL_MB = 120;

/** Without a graphics card, painting would take all the time. */
const DRAW_NOTHING = 'WebGL2RenderingContext.prototype.drawElements = () => {};';

/** What the graphics card is given while the menu, all its screens and a double game are seen for the first time. */
export function uploads(): Promise<Result[]> {
  return withGame({ viewport: PHONE, before: WATCH_UPLOADS + DRAW_NOTHING }, async (page) => {
    await page.evaluate(`import('/bench/game/uploads.page.ts').then((tour) => { window.tour = tour; })`);
    await page.evaluate('tour.seeMenu(game)');
    await page.evaluate('tour.playDouble(game)');
    const frames = await page.evaluate<number[]>('uploads');
    const whole = frames.reduce((sum, bytes) => sum + bytes);
    return [
      result('uploads', Math.max(...frames) / MEGABYTE, 'MB a frame', MOST_IN_A_FRAME_MB, 1),
      result('uploads-whole', whole / MEGABYTE, 'MB', MOST_IN_ALL_MB, 1),
    ];
  });
}
