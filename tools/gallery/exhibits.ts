import type { Bundle } from '../../src/engine/assets/Bundle';
import { loadBundle } from '../../src/engine/assets/bundles';
import { LaterPage } from '../../src/engine/assets/later';
import { loadPictures } from '../../src/engine/assets/loadPictures';
import type { Manifest } from '../../src/engine/assets/Manifest';
import { readJson } from '../../src/engine/host/files';
import { BundleName } from '../../src/foundation/define/const/BundleName';

const BUNDLES = ['gallery', 'start', 'resources', ...Object.values(BundleName)];

/**
 * Names every prefab as "bundle/path". All pictures and data are at hand afterwards, so a prefab is whole in its first
 * frame, whichever bundles it draws on.
 */
export async function loadExhibits(): Promise<string[]> {
  const prefabs = (await Promise.all([...new Set(BUNDLES)].map(loadPrefabs))).flat();
  // A game lets idle ones go.
  LaterPage.decoded.clear();
  return prefabs;
}

async function loadPrefabs(name: string): Promise<string[]> {
  const { pages, listed } = (await readJson(`bundles/${name}/manifest.json`)) as Manifest;
  const frames = pages.flatMap((page) => Object.keys(page.frames));
  const bundle = await new Promise<Bundle>((resolve, reject) => {
    loadBundle(name, (error, found) => (found ? resolve(found) : reject(error)));
  });
  await new Promise<void>((resolve, reject) => {
    const done = (error: Error | null): void => (error ? reject(error) : resolve());
    bundle.preload(Object.values(listed).flat(), () => {}, done);
  });
  await Promise.all(frames.map((path) => loadPictures({ asset: 'frame', bundle: name, path })));
  return (listed.prefab ?? []).map((path) => `${name}/${path}`).sort();
}
