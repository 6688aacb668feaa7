import type { CDPSession } from 'playwright-core';
import type { ModeName } from '../../src/offline/namedModes';
import { withGame } from '../../tools/film/withGame';
import { type Result, result } from '../Result';
import { SMALL_PHONE } from './frame';

/** The same three games come again and again, so that the later ones need no figure or building that is new. */
const FIRST_THREE: readonly ModeName[] = ['double', 'hunter', 'single'];
const NEXT_SEVEN: readonly ModeName[] = ['double', ...FIRST_THREE, ...FIRST_THREE];
const MOST_GROWTH = 1.1;
const COUNTED = ['nodes', 'listeners', 'tweens', 'textures'];

/** What is alive in the page after ten games in a row, against what was after three. */
export function memory(): Promise<Result[]> {
  return withGame({ viewport: SMALL_PHONE }, async (page) => {
    await page.evaluate(`import('/bench/game/memory.page.ts').then((games) => { window.games = games; })`);
    const devTools = await page.context().newCDPSession(page);
    const play = async (modes: readonly ModeName[]): Promise<Census> => {
      for (const mode of modes) await page.evaluate(`games.play(game, '${mode}')`);
      return census(devTools);
    };
    const early = await play(FIRST_THREE);
    const late = await play(NEXT_SEVEN);
    return [
      result('game-memory', late.heap / early.heap, '×', MOST_GROWTH, 1),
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
