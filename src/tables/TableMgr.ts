/*
 * Gives subclasses lookup by id over one table, which finds nothing until init has read the rows.
 */
import { Singleton } from '../foundation/Singleton';
import { rowsOf } from './rows';

/** Keeps the rows of a table. */
export abstract class TableMgr<Row extends { readonly id: number }> extends Singleton {
  protected abstract readonly table: string;
  protected rows: readonly Row[] = [];

  init(): void {
    this.rows = rowsOf(this.table) as readonly Row[];
  }

  getCfgById(id: number | null | undefined): Row | undefined {
    // Where an id occurs twice, the later row wins.
    return this.rows.findLast((row) => row.id === id);
  }
}
