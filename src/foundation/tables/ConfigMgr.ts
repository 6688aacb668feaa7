import type { TableRows } from '../../../generated/TableRows';
import { loadBundle } from '../../engine/assets/bundles';
import { report } from '../../engine/host/report';
import { Singleton } from '../Singleton';
import { Cfg } from './Cfg';
import type { Row, StoredTable } from './StoredTable';
import { findTables } from './StoredTable';

export const TABLES_BUNDLE = 'resources';
export const TABLES_ASSET = 'config/config';

/** What the rows of a table hold. */
export type RowOf<Name extends string> = Name extends keyof TableRows ? TableRows[Name] : Row;

/** Hands out the configuration tables, which hold everything about the game that somebody may want to tune. */
export class ConfigMgr extends Singleton {
  declare static readonly inst: ConfigMgr;
  private tables = new Map<string, StoredTable>();

  /** `done` runs once all tables are there. After a failure there are none, and `failed` runs instead. */
  loadConfig(done?: () => void, failed?: () => void): void {
    this.tables = new Map();
    const fail = (error: Error | null): void => {
      report(error);
      failed?.();
    };
    loadBundle(TABLES_BUNDLE, (error, bundle) => {
      if (!bundle) return fail(error);
      bundle.load<ArrayBuffer>(TABLES_ASSET, 'bytes', (problem, asset) => {
        if (!asset) return fail(problem);
        try {
          this.tables = findTables(asset);
        } catch (cause) {
          // It may have been cut on its way.
          bundle.forget(TABLES_ASSET);
          return fail(new Error('[ConfigMgr]loadConfig: the asset is damaged, there are no tables', { cause }));
        }
        done?.();
      });
    });
  }

  /**
   * The rows of a table, or null when there is none of that name. They are the caller's own: ask once and keep them.
   * Without a copy everybody gets the same rows, which nobody may change.
   */
  getCfg<Name extends string>(name: Name, copy = true): RowOf<Name>[] | null {
    const table = this.tables.get(name);
    if (!table) return null;
    return (copy ? table.copy() : table.shared) as RowOf<Name>[];
  }

  /** Names all that decides a match. Games in which it differs would soon play different ones. */
  get matchRules(): string {
    return String(this.getCfg(Cfg.MatchRules, false)?.[0]?.name ?? '');
  }
}
