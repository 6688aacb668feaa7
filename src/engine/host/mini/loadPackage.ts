import { ask, type Download, runtime } from './runtime';

const PERCENT = 100;

const packages = new Map<string, Promise<unknown>>();

/** Those who are told what share of a package has come. */
export const hearers = new Set<(share: number) => void>();

/** Settles when the subpackage's files are there. One that has failed is asked for anew. */
export function loadPackage(name: string): Promise<unknown> {
  let loading = packages.get(name);
  if (!loading) {
    loading = ask(`subpackage ${name}`, (answers) => follow(runtime.loadSubpackage({ name, ...answers })));
    packages.set(name, loading);
    loading.catch(() => packages.delete(name));
  }
  return loading;
}

function follow(download: Download | undefined): void {
  download?.onProgressUpdate?.(({ progress }) => {
    for (const hear of hearers) hear(progress / PERCENT);
  });
}
