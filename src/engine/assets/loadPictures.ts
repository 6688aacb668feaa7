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
    await Promise.all(refsWithin(asset).map(loadPictures));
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

function refsWithin(data: unknown): AssetRef[] {
  if (isAssetRef(data)) return [data];
  return typeof data === 'object' && data !== null ? Object.values(data).flatMap(refsWithin) : [];
}
