import { execFile } from 'node:child_process';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { bundled } from '../tools/balance/bundled';
import { type Result, result } from './Result';

/** Seconds for ten minutes of a game, and how much the heap may grow from ten games to a hundred. */
const MOST_SECONDS = 1;
const MOST_GROWTH = 1.05;

/** The game without a screen, in a process of its own, whose heap holds nothing else. */
export async function offline(): Promise<Result[]> {
  const { stdout } = await bundled(join(import.meta.dirname, 'offline.process.ts'), (file) =>
    promisify(execFile)(process.execPath, ['--expose-gc', '--single-threaded', file]),
  );
  const { seconds, early, late } = JSON.parse(stdout) as Record<'seconds' | 'early' | 'late', number>;
  return [
    result('offline-game', seconds, 's', MOST_SECONDS, 1),
    result('offline-heap', late / early, '×', MOST_GROWTH, 1),
  ];
}
