import { ByteReader, ValueType } from './ByteReader';

/** The values of a row by column. */
export type Row = Record<string, number | string>;

/** A table as it lies in the asset. Its rows are made when somebody asks for them. */
export class StoredTable {
  private readonly columns: readonly { name: string; type: ValueType }[];
  private readonly length: number;
  private readonly start: number;
  private common: Row[] | null = null;

  /** Takes the table that the reader has come to, and leads the reader past its last row. */
  constructor(
    private readonly asset: ArrayBuffer,
    reader: ByteReader,
  ) {
    const names = Array.from({ length: reader.count() }, () => reader.text());
    this.columns = names
      .map((name) => ({ name, type: reader.value(ValueType.INT8) as ValueType }))
      .filter(({ type }) => type in ValueType);
    this.length = reader.count();
    this.start = reader.position;
    for (let i = 0; i < this.length; i++) for (const { type } of this.columns) reader.skip(type);
  }

  /** The rows that are the same for all who ask for them. */
  get shared(): Row[] {
    this.common ??= this.make();
    return this.common;
  }

  /** Rows that are the caller's own. */
  copy(): Row[] {
    return this.common?.map((row) => ({ ...row })) ?? this.make();
  }

  private make(): Row[] {
    const reader = new ByteReader(this.asset, this.start);
    // An object that has all its fields from the start is made in half the time.
    const blank = Object.fromEntries(this.columns.map(({ name }) => [name, 0]));
    const rows: Row[] = [];
    for (let i = 0; i < this.length; i++) {
      const row: Row = { ...blank };
      for (const { name, type } of this.columns) row[name] = reader.value(type);
      rows.push(row);
    }
    return rows;
  }
}

/** Finds the tables of an asset by their names. An asset that is cut off somewhere is an error. */
export function findTables(asset: ArrayBuffer): Map<string, StoredTable> {
  const reader = new ByteReader(asset);
  const tables = new Map<string, StoredTable>();
  for (let left = reader.count(); left > 0; left--) tables.set(reader.text(), new StoredTable(asset, reader));
  return tables;
}
