import { execFile } from 'node:child_process';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { bundled } from '../tools/balance/bundled';
import { type Result, result } from './Result';

/** For the most steps that one displayed frame makes up: a phone five times slower then still has time to draw. */
const MOST_CATCH_UP_MS = 2;
const MOST_MATCH_SECONDS = 2;
/** Of the heap, from ten matches to a hundred. */
const MOST_GROWTH = 1.05;

/** The online game without a screen, in a process of its own, whose heap holds nothing else. */
export async function lockstep(): Promise<Result[]> {
  const { stdout } = await bundled(join(import.meta.dirname, 'lockstep.process.ts'), (file) =>
    promisify(execFile)(process.execPath, ['--expose-gc', '--single-threaded', file]),
  );
  const { catchUpMs, seconds, growth } = JSON.parse(stdout) as Record<'catchUpMs' | 'seconds' | 'growth', number>;
  return [
    result('lockstep-catchup', catchUpMs, 'ms', MOST_CATCH_UP_MS, 1),
    result('lockstep-match', seconds, 's', MOST_MATCH_SECONDS, 1),
    result('lockstep-heap', growth, '×', MOST_GROWTH, 1),
  ];
}
