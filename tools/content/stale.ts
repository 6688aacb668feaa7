import { join } from 'node:path';
import type { Manifest } from '../../src/engine/assets/Manifest';
import { listFiles, readIfThere, removeOld } from './files';

/** Removes the files that no manifest of these bundles names any more, if they are older than this many seconds. */
export async function removeStale(folder: string, bundles: Iterable<string>, seconds: number): Promise<void> {
  const files = await listFiles(folder);
  const used = new Set<string>();
  for (const bundle of bundles) {
    const text = await readIfThere(join(folder, bundle, 'manifest.json'));
    if (!text) continue;
    const { pages, data, sounds, laterSounds = {}, laterJson = {}, bytes = {} } = JSON.parse(String(text)) as Manifest;
    const names = [
      ...pages.map((page) => page.file),
      data,
      ...[sounds, laterSounds, laterJson, bytes].flatMap(Object.values),
    ];
    for (const name of ['manifest.json', ...names]) used.add(`${bundle}/${name}`);
  }
  const stale = files.filter((file) => !used.has(file));
  await Promise.all(stale.map((file) => removeOld(join(folder, file), seconds)));
}
