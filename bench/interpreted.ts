import { execFile } from 'node:child_process';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { bundled } from '../tools/balance/bundled';
import { type Result, result } from './Result';

type Times = [interpreted: number, compiled: number];

/**
 * The rules as an iPhone runs them in a mini-game, where nothing compiles them, against the same in Node. They have no
 * limit: they are here so that a change for the worse is seen. In a process of its own, whose `fetch` only reads files:
 * other benchmarks ask a server.
 */
export async function interpreted(): Promise<Result[]> {
  const rules = join(import.meta.dirname, 'interpreted.script.ts');
  const { stdout } = await bundled(join(import.meta.dirname, 'interpreted.process.ts'), (file) =>
    promisify(execFile)(process.execPath, [file, rules]),
  );
  const { second, catchUp } = JSON.parse(stdout) as Record<'second' | 'catchUp', Times>;
  return [
    result('rules-interpreted-second', second[0], 'ms', second[1]),
    result('rules-interpreted-catchup', catchUp[0], 'ms', catchUp[1]),
  ];
}
