import { loadRemote, type RemoteAsset } from '../../engine/assets/remote';
import { LogUtils } from '../utils/LogUtils';

type Errors = (Error | null)[];
type Assets<T> = (T | undefined)[];

/** Gets what came of one address, or of several in their order. */
export type RemoteAnswers<T> = (errors: Error | null | Errors, assets?: T | Assets<T>) => void;

/** Loads one address after the other. A failure only leaves its place among the assets empty. */
export function loadInTurn<T extends RemoteAsset>(
  urls: readonly string[],
  done: (errors: Errors, assets: Assets<T>) => void,
): void {
  const errors: Errors = [];
  const assets: Assets<T> = [];
  const next = (): void => {
    const url = urls[errors.length];
    if (url === undefined) return;
    loadRemote<T>(url, (error, asset) => {
      if (error) LogUtils.error('[LoadMgr]loadRemote error:', error);
      errors.push(error);
      assets.push(asset);
      if (errors.length < urls.length) return next();
      LogUtils.log('[LoadMgr]loadRemote finish!');
      done(errors, assets);
    });
  };
  next();
}
