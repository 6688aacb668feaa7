import { refreshBundle } from '../../engine/assets/bundles';
import { report } from '../../engine/host/report';
import { BundleName } from '../../foundation/define/Const';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { ConfigMgr, TABLES_ASSET, TABLES_BUNDLE } from '../../foundation/tables/ConfigMgr';
import { GameUtils } from '../nodes/GameUtils';
import { START_BUNDLE } from '../scenes';

/** All bundles, in the order in which the bar tells them. */
const BUNDLES: readonly string[] = [
  ...new Set([BundleName.COMMON, BundleName.GAME, BundleName.DIALOG, ...Object.values(BundleName)]),
];

export interface DownloadWatcher {
  /** The share of one bundle that is there; bundles count from 1. */
  progress(share: number, bundle: number, bundles: number): void;
  failed(): void;
  finished(): void;
}

/** Fetches the tables and all bundles. Each try ends once, as failed or as finished. */
export class Downloads {
  /** What the running try still waits for. A try that has failed isn't listened to any more. */
  private missing: Set<'tables' | 'bundles'> | null = null;

  constructor(private readonly watcher: DownloadWatcher) {}

  fetch(): void {
    const missing = new Set(['tables', 'bundles'] as const);
    this.missing = missing;
    const failed = (): void => {
      if (this.missing !== missing) return;
      this.missing = null;
      this.watcher.failed();
    };
    const arrived = (what: 'tables' | 'bundles'): void => {
      missing.delete(what);
      if (this.missing === missing && !missing.size) this.watcher.finished();
    };
    const progress = (share: number, bundle: number): void => {
      if (this.missing === missing) this.watcher.progress(share, bundle, BUNDLES.length);
    };
    fetchTables(() => arrived('tables'), failed);
    fetchBundles(progress, () => arrived('bundles'), failed);
  }

  /** What has come is kept. A new release may have replaced the files that didn't, so the manifests are read again. */
  retry(): void {
    Promise.all([TABLES_BUNDLE, ...BUNDLES].map(refreshBundle)).then(
      () => this.fetch(),
      (error) => {
        report(error);
        this.watcher.failed();
      },
    );
  }
}

/**
 * Lets the downloads set out before there is a loading page to tell of them, right behind that page's own files: else the
 * line would be idle while the page is made.
 */
export function fetchAhead(): void {
  LoadMgr.inst.loadBundle(START_BUNDLE, requestAllFiles);
}

/** All files set out at once. A failure shows when its bundle's turn has come. */
function requestAllFiles(): void {
  LoadMgr.inst.loadBundle(TABLES_BUNDLE, (_, bundle) => bundle?.preload([TABLES_ASSET], ignore, ignore));
  for (const name of BUNDLES) {
    LoadMgr.inst.loadBundle(name, (_, bundle) => bundle?.preload(bundle.paths, ignore, ignore));
  }
}

function fetchTables(done: () => void, failed: () => void): void {
  const read = (): void => {
    GameUtils.printTime('load_config_success:');
    done();
  };
  ConfigMgr.inst.loadConfig(read, failed);
}

function fetchBundles(progress: (share: number, bundle: number) => void, done: () => void, failed: () => void): void {
  requestAllFiles();
  LoadMgr.inst.preloadBundle(
    BUNDLES,
    (finished, total, name) => progress(finished / total, BUNDLES.indexOf(name) + 1),
    () => {
      // An empty bundle tells of no progress.
      progress(1, BUNDLES.length);
      done();
    },
    failed,
  );
}

function ignore(): void {}
