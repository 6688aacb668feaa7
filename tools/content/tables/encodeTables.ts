import { ValueType } from '../../../src/foundation/tables/ByteReader';
import type { Row } from '../../../src/foundation/tables/StoredTable';
import { ByteWriter } from './ByteWriter';

/** The types of whole numbers, the smallest first, each with the first number that is too large for it. */
const WHOLE = [
  [ValueType.INT8, 2 ** 7],
  [ValueType.INT16, 2 ** 15],
  [ValueType.INT32, 2 ** 31],
] as const;

/** Writes tables in the form that the game reads. */
export function encodeTables(tables: ReadonlyMap<string, readonly Row[]>): Uint8Array {
  const writer = new ByteWriter();
  writer.count(tables.size);
  for (const [name, rows] of tables) {
    const names = Object.keys(rows[0] ?? {});
    const columns = names.map((column) => ({ column, type: typeFor(rows.map((row) => row[column])) }));
    writer.text(name);
    writer.count(columns.length);
    for (const { column } of columns) writer.text(column);
    for (const { type } of columns) writer.value(ValueType.INT8, type);
    writer.count(rows.length);
    for (const row of rows) for (const { column, type } of columns) writer.value(type, row[column] ?? '');
  }
  return writer.written;
}

/** The smallest type that holds all of these values. */
function typeFor(values: readonly unknown[]): ValueType {
  if (!values.every((value) => typeof value === 'number')) return ValueType.TEXT;
  const holds = (end: number): boolean => values.every((n) => Number.isInteger(n) && n >= -end && n < end);
  return WHOLE.find(([, end]) => holds(end))?.[0] ?? ValueType.FLOAT64;
}
