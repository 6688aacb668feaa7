import type { SkeletonData } from '../skeleton/SkeletonData';
import { loadBundle } from './bundles';
import type { Frame } from './Frame';
import { type AssetRef, isAssetRef } from './fetchAsset';
import { LaterPage } from './later';

/** Settles when a picture can be drawn, or all pictures that a skeleton, a prefab or an effect refers to. */
export async function loadPictures(ref: AssetRef): Promise<void> {
  const asset = await load(ref);
  if (ref.asset === 'frame') {
    const { page } = asset as Frame;
    if (page instanceof LaterPage) await page.load();
  } else {
    // A skeleton is mostly animations, which show what its skins have.
    const shown = ref.asset === 'skeleton' ? (asset as SkeletonData).skins : asset;
    await Promise.all([...refsWithin(shown).values()].map(loadPictures));
  }
}

function load({ asset, bundle, path }: AssetRef): Promise<unknown> {
  return new Promise((resolve, reject) => {
    loadBundle(bundle, (error, found) => {
      if (!found) return reject(error);
      found.load(path, asset, (problem, value) => (problem ? reject(problem) : resolve(value)));
    });
  });
}

/** A screen's cards all refer to the same pictures, so each counts once. */
function refsWithin(data: unknown, found = new Map<string, AssetRef>()): Map<string, AssetRef> {
  if (isAssetRef(data)) return found.set(`${data.asset} ${data.bundle} ${data.path}`, data);
  // Most of a prefab is numbers and words.
  for (const part of Object.values(data as object)) if (typeof part === 'object' && part) refsWithin(part, found);
  return found;
}
