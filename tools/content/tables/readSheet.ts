/*
 * Reads one CSV file into rows of text cells under the schema's column names, with the line that
 * each row came from. The first record is the header, and rows are built only if it matches the
 * schema. Its faults are gathered into a single error; the cells themselves aren't judged here.
 */
import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { parse } from 'csv-parse/sync';
import type { Cells, Schema } from '../../../content/tables/Column';

/** A table as it is typed. */
export interface Sheet {
  readonly rows: readonly Cells[];
  /** Where it comes from, for messages. */
  readonly source: string;
  /** Where each row comes from. */
  readonly places: readonly string[];
}

interface Line {
  readonly record: readonly string[];
  readonly info: { readonly lines: number };
}

/** Reads what any spreadsheet program saves. Empty lines and columns without a name don't count. */
export async function readSheet(root: string, file: string, columns: Schema[string]): Promise<Sheet> {
  // Keyed by the name in the file: a column typed as "maps" leads back to initial_gold.
  const byName = new Map(Object.entries(columns).map(([column, { called = column }]) => [called, column]));
  // Skipped lines leave gaps, so a row's index doesn't give its line; info makes the parser report
  // it.
  const options = { info: true, trim: true, skip_empty_lines: true, skip_records_with_empty_values: true };
  const lines = parse(decode(await readFile(join(root, file))), options) as unknown as Line[];
  const [names = [], ...records] = lines.map(({ record }) => record);
  const faults = [
    ...[...byName.keys()].filter((name) => !names.includes(name)).map((name) => `there is no column "${name}"`),
    ...names.filter((name) => name && !byName.has(name)).map((name) => `the schema has no column "${name}"`),
    ...names.filter((name, i) => name && names.indexOf(name) < i).map((name) => `two columns are called "${name}"`),
  ];
  if (faults.length) throw new Error(faults.join(', '));
  return {
    rows: records.map((record) =>
      Object.fromEntries(names.map((name, i) => [byName.get(name) ?? name, record[i] ?? ''])),
    ),
    source: file,
    places: lines.slice(1).map(({ info }) => `${file}:${info.lines}`),
  };
}

function decode(content: Uint8Array): string {
  try {
    // With fatal, wrong bytes throw instead of turning into replacement characters. The decoder
    // also drops a leading byte order mark, which would otherwise become part of the first
    // column's name.
    return new TextDecoder('utf-8', { fatal: true }).decode(content);
  } catch {
    throw new Error('this is no UTF-8; spreadsheets save it as "CSV UTF-8"');
  }
}
