import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { LoadMgr } from '../../src/foundation/loading/LoadMgr';
import { ConfigMgr } from '../../src/foundation/tables/ConfigMgr';
import type { OnlineMapFile } from '../../src/lockstep/OnlineMapFile';
import type { OfflineMapFile } from '../../src/offline/map/OfflineMapFile';

export { startAfresh, step } from './startAfresh';

/** What games without a screen share: the real managers and the real content, with stand-ins for eye and ear. */

const BUILT = join(import.meta.dirname, '../../generated/public');

/** Once in a process, after `npm run content`. */
export function loadTables(): Promise<void> {
  globalThis.fetch = async (url) => new Response(await readFile(join(BUILT, String(url))));
  return new Promise((resolve, reject) =>
    ConfigMgr.inst.loadConfig(resolve, () => reject(new Error('there are no tables'))),
  );
}

/** By the path that `SelectMapMgr` has drawn. */
export const loadMap = (path: string): Promise<OfflineMapFile> => loadJson(path);

/** By the path that `chooseMap` has drawn. */
export const loadOnlineMap = (path: string): Promise<OnlineMapFile> => loadJson(path);

function loadJson<T>(path: string): Promise<T> {
  return new Promise((resolve, reject) => {
    LoadMgr.inst.loadAssetFromBundle<T>(
      'resources',
      path,
      (error, file) => (file ? resolve(file) : reject(error)),
      'json',
    );
  });
}
