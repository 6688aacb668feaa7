import { gzipSync } from 'node:zlib';
import { build, type Rolldown } from 'vite';
import { type Result, result } from './Result';

const MEGABYTE = 1e6;

/** How much script a player loads: all of the production build, compressed. */
export async function download(): Promise<Result[]> {
  const output = (await build({ logLevel: 'error', build: { write: false } })) as Rolldown.RolldownOutput;
  const scripts = output.output.filter((file) => file.type === 'chunk');
  const bytes = scripts.reduce((sum, { code }) => sum + gzipSync(code).length, 0);
  return [result('download', bytes / MEGABYTE, 'MB', 0.25, 1)];
}
