import { rm } from 'node:fs/promises';
import { join } from 'node:path';
import type { Row } from '../../../src/foundation/tables/StoredTable';
import { listFiles, writeWhole } from '../files';

/** Without it, spreadsheet programs take the Chinese texts for another encoding. */
const BYTE_ORDER_MARK = '\ufeff';

/** Writes each table as the game gets it into a CSV file, for people to read. Nothing reads them back. */
export async function writeSheets(folder: string, tables: ReadonlyMap<string, readonly Row[]>): Promise<void> {
  const sheets = new Map([...tables].map(([name, rows]) => [`${name}.csv`, csvOf(rows)]));
  const stale = (await listFiles(folder)).filter((file) => file.endsWith('.csv') && !sheets.has(file));
  await Promise.all([
    ...stale.map((file) => rm(join(folder, file), { force: true })),
    ...[...sheets].map(([file, csv]) => writeWhole(join(folder, file), csv)),
  ]);
}

function csvOf(rows: readonly Row[]): string {
  const lines = [Object.keys(rows[0] ?? {}), ...rows.map(Object.values)];
  return BYTE_ORDER_MARK + lines.map((cells) => `${cells.map(quoted).join(',')}\n`).join('');
}

function quoted(cell: unknown): string {
  const text = String(cell);
  return /[",\n]/.test(text) ? `"${text.replaceAll('"', '""')}"` : text;
}
