import { join } from 'node:path';
import type { Row } from '../../../src/foundation/tables/StoredTable';
import { listFiles } from '../files';
import type { Sheet } from './readSheet';

const FOLDER = 'content/tables/recipes';

/** For the file of each recipe, what gives its default export or throws what the recipe threw. */
export type Recipes = ReadonlyMap<string, () => unknown>;

/** The modules that make tables. Folders named "pieces" are for what they have in common. */
export async function listRecipes(root: string): Promise<string[]> {
  const files = await listFiles(join(root, FOLDER));
  return files
    .filter((file) => file.endsWith('.ts') && !file.endsWith('.test.ts') && !file.split('/').includes('pieces'))
    .map((file) => `${FOLDER}/${file}`);
}

/** The tables that a recipe exports, each with its rows. */
export function tablesOf(exported: unknown): [table: string, rows: Partial<Row>[]][] {
  const tables = Object.entries(exported ?? {});
  if (!tables.length || !tables.every(([, rows]) => Array.isArray(rows)))
    throw new Error('its default export is no list of rows for each table');
  return tables;
}

/** Turns the rows of a recipe into what one would have typed, so that both are checked alike. */
export function sheetOf(source: string, rows: readonly Partial<Row>[], columns: readonly string[]): Sheet {
  const strange = rows.flatMap(Object.keys).find((name) => !columns.includes(name));
  if (strange) throw new Error(`the schema has no column "${strange}"`);
  return {
    rows: rows.map((row) => Object.fromEntries(columns.map((name) => [name, String(row[name] ?? '')]))),
    source,
    places: rows.map((_, index) => `${source}, row ${index + 1}`),
  };
}
