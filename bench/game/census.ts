import type { CDPSession } from 'playwright-core';
import { type Result, result } from '../Result';

const MOST_GROWTH = 1.1;
const COUNTED = ['nodes', 'listeners', 'tweens', 'textures'];

/** What is alive in a page that has `memory.page.ts` as `games`. */
export interface Census {
  readonly heap: number;
  readonly counts: readonly number[];
}

/** Asks the heap itself, which also knows what is in no tree and no list of the game's any more. */
export async function census(devTools: CDPSession): Promise<Census> {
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

/** What games have left behind. */
export const growth = (name: string, early: Census, late: Census): Result[] => [
  result(`${name}-memory`, late.heap / early.heap, '×', MOST_GROWTH, 1),
  ...COUNTED.map((kind, i) => result(`${name}-${kind}`, late.counts[i] ?? 0, kind, early.counts[i] ?? 0, 1)),
];
