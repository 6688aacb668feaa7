import { withGame } from '../../tools/film/withGame';
import { type Result, result } from '../Result';
import { takeTurns, WATCH_CONTEXTS } from '../takeTurns';
import { MOST_DRAW_CALLS, SIXTEEN_TEXTURES, SMALL_PHONE } from './frame';

const FRAMES_OF_BLOCK = 240;
/** Each makes up half a second. */
const CATCH_UPS_OF_BLOCK = 30;
/** Of what the fullest offline game takes. */
const MOST_FOR_FRAME = 1.5;
const MOST_FOR_CATCH_UP_MS = 6;

/** A frame of the fullest co-op match, with the match's own step, against one of the fullest offline game. */
export function online(): Promise<Result[]> {
  const visit = { viewport: SMALL_PHONE, before: SIXTEEN_TEXTURES + WATCH_CONTEXTS };
  return withGame(visit, (offline) =>
    withGame(visit, async (match) => {
      const pages = [match, offline];
      for (const page of pages)
        await page.evaluate(`import('/bench/game/online.page.ts').then((full) => { window.full = full; })`);
      const [draws] = await Promise.all([
        match.evaluate<number>(`full.show('online')`),
        offline.evaluate<number>(`full.show('offline')`),
      ]);
      const [frame, against, catchUp] = await takeTurns(
        { page: match, frame: 'full.step()', framesOfBlock: FRAMES_OF_BLOCK },
        { page: offline, frame: 'full.step()', framesOfBlock: FRAMES_OF_BLOCK },
        { page: match, frame: 'full.catchUp()', framesOfBlock: CATCH_UPS_OF_BLOCK },
      );
      for (const page of pages) await page.evaluate('full.check()');
      return [
        result('online-frame', frame, 'ms a frame', against, MOST_FOR_FRAME),
        result('online-catchup', catchUp, 'ms', MOST_FOR_CATCH_UP_MS, 1),
        result('online-draws', draws, 'calls', MOST_DRAW_CALLS, 1),
      ];
    }),
  );
}
