import { MODE_NAMES, MODES } from '../../src/offline/namedModes';
import { withGame } from '../../tools/film/withGame';
import { type Result, result } from '../Result';
import { WATCH_PICTURES } from '../watchPictures';
import { type Census, census, growth } from './census';
import { SMALL_PHONE } from './frame';

/** A game of each mode. The same round comes again and again, so that the last needs no figure or building that is new. */
const ROUND = MODE_NAMES.filter(
  (name, i) => MODE_NAMES.findIndex((other) => MODES[other].type === MODES[name].type) === i,
);
const MEGABYTE = 1e6;
/** Of decoded pictures, besides what lies on the graphics card. */
const PICTURES_MB = 64;

/**
 * What is alive in the page after thirteen different modes in a row, against what was before them, and how much memory
 * decoded pictures take by then.
 */
export function memory(): Promise<Result[]> {
  return withGame({ viewport: SMALL_PHONE, before: WATCH_PICTURES }, async (page) => {
    await page.evaluate(`import('/bench/game/memory.page.ts').then((games) => { window.games = games; })`);
    const devTools = await page.context().newCDPSession(page);
    const playRound = async (): Promise<Census> => {
      for (const mode of ROUND) await page.evaluate(`games.play(game, '${mode}')`);
      return census(devTools);
    };
    // One round doesn't yet show all pages of pictures: the second decodes two more, and later ones none.
    await playRound();
    const pictures = await page.evaluate<number>('heldPictureBytes');
    const early = await playRound();
    const late = await playRound();
    return [result('pictures-played', pictures / MEGABYTE, 'MB', PICTURES_MB, 1), ...growth('game', early, late)];
  });
}
