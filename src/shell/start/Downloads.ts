import { BundleName } from '../../foundation/define/Const';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { ConfigMgr } from '../../foundation/tables/ConfigMgr';
import { GameUtils } from '../nodes/GameUtils';

/** All bundles, in the order they are loaded in. */
const BUNDLES: readonly string[] = [
  ...new Set([BundleName.COMMON, BundleName.GAME, BundleName.DIALOG, ...Object.values(BundleName)]),
];

export interface DownloadWatcher {
  /** The share of one bundle that is there; bundles count from 1. */
  progress(share: number, bundle: number, bundles: number): void;
  failed(): void;
  finished(): void;
}

type State = 'missing' | 'coming' | 'there';

/** Fetches the tables and, meanwhile, one bundle after the other. */
export class Downloads {
  private readonly state: Record<'tables' | 'bundles', State> = { tables: 'missing', bundles: 'missing' };

  constructor(private readonly watcher: DownloadWatcher) {}

  /** Begins, or goes on with what has failed. */
  fetch(): void {
    this.fetchTables();
    this.fetchBundles();
  }

  private fetchTables(): void {
    if (this.state.tables !== 'missing') return;
    this.state.tables = 'coming';
    const done = (): void => {
      GameUtils.printTime('load_config_success:');
      this.end('tables', 'there');
    };
    ConfigMgr.inst.loadConfig(done, () => this.end('tables', 'missing'));
  }

  private fetchBundles(): void {
    if (this.state.bundles !== 'missing') return;
    this.state.bundles = 'coming';
    // The manifests are small and come all at once: no bundle waits for the network twice. A failure shows in its turn.
    for (const name of BUNDLES) LoadMgr.inst.loadBundle(name, () => {});
    LoadMgr.inst.preloadBundle(
      BUNDLES,
      (finished, total, name) => this.watcher.progress(finished / total, BUNDLES.indexOf(name) + 1, BUNDLES.length),
      () => {
        // An empty bundle tells of no progress.
        this.watcher.progress(1, BUNDLES.length, BUNDLES.length);
        this.end('bundles', 'there');
      },
      () => this.end('bundles', 'missing'),
    );
  }

  private end(what: keyof Downloads['state'], state: State): void {
    this.state[what] = state;
    if (state === 'missing') this.watcher.failed();
    else if (this.state.tables === 'there' && this.state.bundles === 'there') this.watcher.finished();
  }
}
