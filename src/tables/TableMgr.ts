import { Singleton } from '../foundation/Singleton';

/** Keeps the rows of a table. */
export abstract class TableMgr<Row extends { readonly id: number }> extends Singleton {
  protected rows: readonly Row[] = [];

  getCfgById(id: number | null | undefined): Row | undefined {
    return this.rows.findLast((row) => row.id === id);
  }
}
