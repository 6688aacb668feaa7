import { join } from 'node:path';
import type { Cells, Place, Schema } from '../../../content/tables/Column';
import type { Row } from '../../../src/foundation/tables/StoredTable';
import { about, listFiles } from '../files';
import { findFaults } from './findFaults';
import { readSheet, type Sheet } from './readSheet';

const FOLDER = 'content/tables';
const ENDING = '.csv';

const fileOf = (table: string): string => `${FOLDER}/${table}${ENDING}`;

/** Reads all tables. Gives the rows of each, or what is wrong with it. */
export async function readTables(root: string, schema: Schema, has: Place['has']): Promise<Map<string, Row[] | Error>> {
  const files = (await listFiles(join(root, FOLDER))).filter((file) => file.endsWith(ENDING));
  const names = new Set([...Object.keys(schema), ...files.map((file) => file.slice(0, -ENDING.length))]);
  const sheets = new Map<string, Sheet | Error>();
  for (const name of names) sheets.set(name, await read(name).catch((error: Error) => error));
  return new Map([...sheets].map(([name, sheet]) => [name, sheet instanceof Error ? sheet : check(name, sheet)]));

  function read(name: string): Promise<Sheet> {
    return about(fileOf(name), () => {
      if (!schema[name]) throw new Error('the schema has no such table');
      return readSheet(join(root, fileOf(name)), Object.keys(schema[name]));
    });
  }

  function check(name: string, sheet: Sheet): Row[] | Error {
    const columns = schema[name] ?? {};
    const faults = [...findFaults(fileOf(name), sheet, columns, { has, table })];
    return faults.length ? new Error(faults.join('\n')) : sheet.rows.map((row) => valuesOf(row, columns));
  }

  function table(name: string): readonly Cells[] | undefined {
    const sheet = sheets.get(name);
    return sheet instanceof Error ? undefined : (sheet?.rows ?? []);
  }
}

function valuesOf(row: Cells, columns: Schema[string]): Row {
  const values = Object.entries(columns).map(([name, { type }]) => {
    const cell = row[name] ?? '';
    return [name, type === 'number' ? Number(cell) : cell];
  });
  return Object.fromEntries(values);
}
