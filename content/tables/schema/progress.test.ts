import { expect, test } from 'vitest';
import { findFaults } from '../../../tools/content/tables/findFaults';
import { readSheet } from '../../../tools/content/tables/readSheet';
import type { Cells } from '../Column';
import { collection } from './collection';
import { progressTables } from './progress';

const SCHEMA = { ...collection, ...progressTables };
type Table = keyof typeof SCHEMA;

/** What the content build says about a real table when one row of it, or of one that it names, is changed. */
async function faultsOf(checked: Table, changed: Table, id: string, change: Cells): Promise<string[]> {
  const read = async (table: Table) => {
    const sheet = await readSheet(import.meta.dirname, `../${table}.csv`, Object.keys(SCHEMA[table]));
    return {
      ...sheet,
      rows: sheet.rows.map((row) => (table === changed && row.id === id ? { ...row, ...change } : row)),
    };
  };
  const others = new Map<string, readonly Cells[]>();
  for (const table of ['drop', 'item', 'skin'] as const) others.set(table, (await read(table)).rows);
  return [...findFaults(await read(checked), SCHEMA[checked], { has: () => true, table: (name) => others.get(name) })];
}

test.each<[string, Table, string, Cells, column: string, checked?: Table]>([
  ['a gift whose count varies', 'drop', '1', { max_num1: '60' }, 'drop_normal', 'battlepass_gift'],
  ['a gift that may be empty', 'drop', '24', { probability: '9999' }, 'drop_special', 'battlepass_gift'],
  ["a gift with another item's picture", 'battlepass_gift', '1', { icon_normal: '201' }, 'icon_normal'],
  ['a level without gifts', 'battlepass_gift', '1', { drop_normal: '', drop_special: '' }, 'drop_normal'],
  ['a task that counts videos', 'battlepass_task', '2', { type: '1' }, 'type'],
  ['two logins in a day', 'battlepass_task', '1', { pram: '2' }, 'pram'],
  ['an invitation where nobody can share', 'free_advertising_noshare', '1', { type: '4' }, 'type'],
  ['an action that nothing finds', 'anim', '202', { id: '203' }, 'order'],
  ['a title that is easier than the one before', 'peakedness', '2', { require: '1' }, 'require'],
  ['a ghost with two names', 'skin', '201', { name: '无名' }, 'name', 'TAstory'],
])('the build refuses %s', async (_, table, id, change, column, checked = table) => {
  expect(await faultsOf(checked, table, id, change)).toContainEqual(expect.stringContaining(`column "${column}"`));
});
