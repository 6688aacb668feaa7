import { report } from '../host/report';
import { loadBundle } from './bundles';
import type { AssetKind } from './Manifest';

/** In data, stands for an asset. */
export interface AssetRef {
  readonly asset: AssetKind;
  readonly bundle: string;
  readonly path: string;
}

export const isAssetRef = (v: unknown): v is AssetRef =>
  typeof v === 'object' && v !== null && 'asset' in v && 'bundle' in v;

/** Hands over an asset, at once if it is at hand. One that can't be had is logged, and nothing is called. */
export function fetchAsset<T>({ asset, bundle, path }: AssetRef, use: (asset: T) => void): void {
  loadBundle(bundle, (error, found) => {
    if (!found) return report(error);
    found.load<T>(path, asset, (problem, value) => (problem ? report(problem) : use(value as T)));
  });
}
