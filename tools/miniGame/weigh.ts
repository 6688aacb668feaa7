import { stat } from 'node:fs/promises';
import { join } from 'node:path';
import { listFiles } from '../content/files';
import type { Host } from './hosts';
import { BEFORE_PLAY } from './placeContent';

const SHOWN = 8;
const MEGABYTE = 1e6;

interface Weighed {
  readonly path: string;
  readonly size: number;
}

/** Tells how large a package is. One over its limits is refused. */
export async function weigh(folder: string, { limits }: Pick<Host, 'limits'>): Promise<string> {
  const paths = await listFiles(folder);
  const files = await Promise.all(paths.map(async (path) => ({ path, size: (await stat(join(folder, path))).size })));
  const isMain = (path: string): boolean => !path.startsWith('packages/');
  const isNeeded = (path: string): boolean => isMain(path) || path.startsWith(`packages/${BEFORE_PLAY}/`);
  const parts = [
    { name: 'main package', limit: limits.main, files: files.filter(({ path }) => isMain(path)) },
    { name: 'before play', limit: limits.beforePlay, files: files.filter(({ path }) => isNeeded(path)) },
    { name: 'all', limit: limits.all, files },
    { name: 'largest subpackage', limit: limits.part, files: largestPart(files) },
  ].map((part) => ({ ...part, size: total(part.files) }));

  const mb = (bytes: number): string => `${(bytes / MEGABYTE).toFixed(2)} MB`;
  const faults = parts
    .filter(({ size, limit }) => size > limit)
    .map(({ name, size, limit, files }) => {
      const largest = [...files].sort((a, b) => b.size - a.size).slice(0, SHOWN);
      const list = largest.map(({ path, size }) => `\n  ${mb(size)}  ${path}`).join('');
      return `${name}: ${mb(size)} of ${mb(limit)}. The largest files:${list}`;
    });
  if (faults.length) throw new Error(faults.join('\n'));
  return parts.map(({ name, size, limit }) => `${name} ${mb(size)} of ${mb(limit)}`).join(', ');
}

function largestPart(files: readonly Weighed[]): readonly Weighed[] {
  const parts = new Map<string, Weighed[]>();
  for (const file of files) {
    const [, name] = /^packages\/(\w+)\//.exec(file.path) ?? [];
    if (name) parts.set(name, [...(parts.get(name) ?? []), file]);
  }
  return [...parts.values()].sort((a, b) => total(b) - total(a))[0] ?? [];
}

const total = (files: readonly Weighed[]): number => files.reduce((sum, { size }) => sum + size, 0);
