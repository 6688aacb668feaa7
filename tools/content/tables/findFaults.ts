/*
 * Checks a table lazily in two passes: first its cells against the rules of their columns, row by
 * row, then whether each value that a column declares as fixed occurs in some row. A missing cell
 * is judged as an empty one.
 */
import type { Place, Schema } from '../../../content/tables/Column';
import type { Sheet } from './readSheet';

/** Says for each cell that is wrong where it stands and why. */
export function* findFaults(
  { rows, source, places }: Sheet,
  columns: Schema[string],
  others: Pick<Place, 'table' | 'has'>,
): Generator<string> {
  for (const [index, row] of rows.entries()) {
    for (const [column, { fault, called = column }] of Object.entries(columns)) {
      const found = fault(row[column] ?? '', { ...others, rows, index, column });
      if (found) yield `${places[index]}, column "${called}": ${found}`;
    }
  }
  for (const [column, { fixed = [], names = {}, called = column }] of Object.entries(columns)) {
    for (const value of fixed) {
      // Cells are text, so a fixed 2 has to be compared as "2".
      if (rows.some((row) => row[column] === String(value))) continue;
      const name = Object.keys(names).find((key) => names[key] === value) ?? '';
      yield `${source}, column "${called}": ${`${value} ${name}`.trim()} is missing`;
    }
  }
}
