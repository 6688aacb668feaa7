import { loadBundle } from '../../engine/assets/bundles';
import { LogUtils } from '../utils/LogUtils';

/** Hears how many of a bundle's assets are there; the counts start anew with each bundle. */
export type Progress = (finished: number, total: number, bundle: string) => void;

/** Loads everything in these bundles, one after the other. A failure ends it: `stopped` runs instead of `done`. */
export function preloadInTurn(
  names: readonly string[],
  progress: Progress,
  done: () => void,
  stopped?: () => void,
): void {
  const [name, ...rest] = names;
  if (name === undefined) return done();
  loadBundle(name, (error, bundle) => {
    if (!bundle) {
      LogUtils.error('[PreloadBundle] err', error);
      return stopped?.();
    }
    const paths = bundle.paths.filter(Boolean);
    let failed = false;
    // Files that were on their way still come in after a failure.
    const tell = (finished: number, total: number): void => {
      if (!failed) progress(finished, total, name);
    };
    bundle.preload(paths, tell, (problem) => {
      if (!problem) return preloadInTurn(rest, progress, done, stopped);
      failed = true;
      LogUtils.error('[PreloadBundle] err1', problem);
      LogUtils.error('[PreloadBundle] err1 path:', name, '/', paths);
      stopped?.();
    });
  });
}
