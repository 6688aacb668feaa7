import { withGame } from '../../tools/film/withGame';
import type { Result } from '../Result';
import { type Census, census, growth } from './census';
import { SMALL_PHONE } from './frame';

/** A match of each room. The player who is filmed is the ghost in the last. */
const ROUND = ['online-coop', 'online-boss', 'online-duel', 'online-ghost'];

/** What is alive in the page after four matches in each room, against what was after two. */
export function onlineMemory(): Promise<Result[]> {
  return withGame({ viewport: SMALL_PHONE }, async (page) => {
    await page.evaluate(`import('/bench/game/memory.page.ts').then((games) => { window.games = games; })`);
    const devTools = await page.context().newCDPSession(page);
    const playRounds = async (): Promise<Census> => {
      for (const mode of [...ROUND, ...ROUND]) await page.evaluate(`games.play(game, '${mode}')`);
      return census(devTools);
    };
    return growth('online', await playRounds(), await playRounds());
  });
}
