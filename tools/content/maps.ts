import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import type { OfflineMapFile } from '../../src/offline/map/OfflineMapFile';
import type { Shelf } from './assets';
import { about, listFiles } from './files';
import { mapProblems } from './maps/checks';
import { offlineMapFile } from './maps/convertMap';
import { Plan } from './maps/Plan';

const FOLDER = 'content/maps';

/** Reads all maps as the game wants them, by name. Fails with everything that is wrong with any of them. */
export async function readMaps(root: string): Promise<Shelf<OfflineMapFile>> {
  const maps: Shelf<OfflineMapFile> = new Map();
  const problems: string[] = [];
  for (const file of await listFiles(join(root, FOLDER))) {
    if (!file.endsWith('.json')) continue;
    const name = file.slice(0, -'.json'.length);
    await about(join(root, FOLDER, file), async () => {
      const map = JSON.parse(await readFile(join(root, FOLDER, file), 'utf8'));
      const found = mapProblems(map);
      if (found.length) problems.push(...found.map((problem) => `map "${name}": ${problem}`));
      else maps.set(name, { file: `${FOLDER}/${file}`, asset: offlineMapFile(new Plan(map)) });
    });
  }
  if (problems.length) throw new Error(problems.join('\n'));
  return maps;
}
