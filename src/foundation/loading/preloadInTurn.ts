import type { Bundle } from '../../engine/assets/Bundle';
import { loadBundle } from '../../engine/assets/bundles';
import { LogUtils } from '../utils/LogUtils';

/** Hears how many of a bundle's assets are there; the counts start anew with each bundle. */
export type Progress = (finished: number, total: number, bundle: string) => void;

/** Which of a bundle's assets are loaded. */
export type Selection = (bundle: Bundle) => readonly string[];

const EVERYTHING: Selection = (bundle) => bundle.paths;

/** Loads everything in these bundles, one after the other. A failure ends it: `stopped` runs instead of `done`. */
export function preloadInTurn(
  names: readonly string[],
  progress: Progress,
  done: () => void,
  stopped?: () => void,
  select = EVERYTHING,
): void {
  const [name, ...rest] = names;
  if (name === undefined) return done();
  loadBundle(name, (error, bundle) => {
    if (!bundle) {
      LogUtils.error('[PreloadBundle] err', error);
      return stopped?.();
    }
    const paths = select(bundle).filter(Boolean);
    let failed = false;
    // Files that were on their way still come in after a failure.
    const tell = (finished: number, total: number): void => {
      if (!failed) progress(finished, total, name);
    };
    bundle.preload(paths, tell, (problem) => {
      if (!problem) return preloadInTurn(rest, progress, done, stopped, select);
      failed = true;
      LogUtils.error('[PreloadBundle] err1', problem);
      LogUtils.error('[PreloadBundle] err1 path:', name, '/', paths);
      stopped?.();
    });
  });
}
