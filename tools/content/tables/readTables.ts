/*
 * Gathers the tables from CSV files and recipes, checks them against the schema and converts their
 * cells. All sheets are read before the first is checked, because a reference needs the rows of
 * another table. What goes wrong with a table is kept as an Error in place of its rows, so the
 * others still come through.
 */
import { join } from 'node:path';
import type { Cells, Place, Schema } from '../../../content/tables/Column';
import type { Row } from '../../../src/foundation/tables/StoredTable';
import { about, listFiles } from '../files';
import { findFaults } from './findFaults';
import { readSheet, type Sheet } from './readSheet';
import { type Recipes, sheetOf, tablesOf } from './recipes';

const FOLDER = 'content/tables';
const ENDING = '.csv';

const fileOf = (table: string): string => `${FOLDER}/${table}${ENDING}`;

/** Reads all tables, typed or made by a recipe. Gives the rows of each, or what is wrong with it. */
export async function readTables(
  root: string,
  schema: Schema,
  has: Place['has'],
  recipes: Recipes = new Map(),
): Promise<Map<string, Row[] | Error>> {
  const sheets = await readSheets(root, schema, recipes);
  return new Map([...sheets].map(([name, sheet]) => [name, sheet instanceof Error ? sheet : check(name, sheet)]));

  function check(name: string, sheet: Sheet): Row[] | Error {
    const columns = schema[name] ?? {};
    const faults = [...findFaults(sheet, columns, { has, table })];
    return faults.length ? new Error(faults.join('\n')) : sheet.rows.map((row) => valuesOf(row, columns));
  }

  // Gives undefined for a table that couldn't be read but an empty list for an unknown one, so
  // that a rule can tell them apart. A table that was read but has wrong cells still gives its
  // rows.
  function table(name: string): readonly Cells[] | undefined {
    const sheet = sheets.get(name);
    return sheet instanceof Error ? undefined : (sheet?.rows ?? []);
  }
}

/** Each table from its one source. A recipe that fails is listed under its file. */
async function readSheets(root: string, schema: Schema, recipes: Recipes): Promise<Map<string, Sheet | Error>> {
  const sheets = new Map<string, Sheet | Error>();
  const sources = new Map<string, string>();
  let failure: Error | undefined;

  for (const file of await listFiles(join(root, FOLDER))) {
    if (!file.endsWith(ENDING)) continue;
    const name = file.slice(0, -ENDING.length);
    await add(name, fileOf(name), (columns) => readSheet(root, fileOf(name), columns));
  }
  for (const [file, run] of recipes) {
    // The empty list lets the loop go on with the next recipe after one has failed.
    const tables = await about(file, () => tablesOf(run())).catch((error: Error) => {
      failure = error;
      sheets.set(file, error);
      return [];
    });
    for (const [name, rows] of tables) {
      const source = `${file}, table "${name}"`;
      await add(name, source, (columns) => sheetOf(source, rows, Object.keys(columns)));
    }
  }
  for (const name of Object.keys(schema)) {
    // A recipe that fails can't tell which tables are its own: they are those that are missing.
    if (!sheets.has(name))
      sheets.set(name, failure ?? new Error(`${fileOf(name)}: no such file, and no recipe for it`));
  }
  return sheets;

  async function add(
    name: string,
    source: string,
    read: (columns: Schema[string]) => Sheet | Promise<Sheet>,
  ): Promise<void> {
    const sheet = about(source, () => {
      if (!schema[name]) throw new Error('the schema has no such table');
      if (sources.has(name)) throw new Error(`it also comes from ${sources.get(name)}`);
      // The name is claimed before the reading: a file that can't be read still counts as the
      // source, and a recipe for the same table is refused.
      sources.set(name, source);
      return read(schema[name]);
    });
    // When a second source turns up, its error replaces the sheet of the first, so the table comes
    // from neither.
    sheets.set(name, await sheet.catch((error: Error) => error));
  }
}

function valuesOf(row: Cells, columns: Schema[string]): Row {
  // Goes by the columns of the schema, which drops whatever else a row holds, such as cells
  // without a column name. An empty cell in a number column becomes 0.
  const values = Object.entries(columns).map(([name, { type }]) => {
    const cell = row[name] ?? '';
    return [name, type === 'number' ? Number(cell) : cell];
  });
  return Object.fromEntries(values);
}
