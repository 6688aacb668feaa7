import { ByteReader } from './ByteReader';
import { StoredTable } from './StoredTable';

/** Finds the tables of an asset by their names. An asset that is cut off somewhere is an error. */
export function findTables(asset: ArrayBuffer): Map<string, StoredTable> {
  const reader = new ByteReader(asset);
  const tables = new Map<string, StoredTable>();
  for (let left = reader.count(); left > 0; left--) tables.set(reader.text(), new StoredTable(asset, reader));
  return tables;
}
