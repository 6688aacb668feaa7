import type { CDPSession } from 'playwright-core';
import { MODE_NAMES, MODES } from '../../src/offline/namedModes';
import { withGame } from '../../tools/film/withGame';
import { type Result, result } from '../Result';
import { WATCH_PICTURES } from '../watchPictures';
import { SMALL_PHONE } from './frame';

/** A game of each mode. The same round comes again and again, so that the last needs no figure or building that is new. */
const ROUND = MODE_NAMES.filter(
  (name, i) => MODE_NAMES.findIndex((other) => MODES[other].type === MODES[name].type) === i,
);
const MOST_GROWTH = 1.1;
const MEGABYTE = 1e6;
/** Of decoded pictures, besides what lies on the graphics card. */
const PICTURES_MB = 64;
const COUNTED = ['nodes', 'listeners', 'tweens', 'textures'];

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
    return [
      result('game-memory', late.heap / early.heap, '×', MOST_GROWTH, 1),
      result('pictures-played', pictures / MEGABYTE, 'MB', PICTURES_MB, 1),
      ...COUNTED.map((kind, i) => result(`game-${kind}`, late.counts[i] ?? 0, kind, early.counts[i] ?? 0, 1)),
    ];
  });
}

interface Census {
  readonly heap: number;
  readonly counts: readonly number[];
}

/** Asks the heap itself, which also knows what is in no tree and no list of the game's any more. */
async function census(devTools: CDPSession): Promise<Census> {
  await devTools.send('Runtime.discardConsoleEntries');
  await devTools.send('HeapProfiler.collectGarbage');
  const { usedSize: heap } = await devTools.send('Runtime.getHeapUsage');
  const counts: number[] = [];
  for (const kind of COUNTED) counts.push(await countOf(devTools, `games.KINDS.${kind}.prototype`));
  return { heap, counts };
}

async function countOf(devTools: CDPSession, expression: string): Promise<number> {
  const { result: prototype } = await devTools.send('Runtime.evaluate', { expression });
  const { objects } = await devTools.send('Runtime.queryObjects', { prototypeObjectId: prototype.objectId ?? '' });
  const objectId = objects.objectId ?? '';
  const functionDeclaration = 'function () { return this.length; }';
  const { result: length } = await devTools.send('Runtime.callFunctionOn', { objectId, functionDeclaration });
  // The list would keep all of them alive.
  await devTools.send('Runtime.releaseObject', { objectId });
  return length.value;
}
