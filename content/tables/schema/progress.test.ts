/*
 * Proves that the schema refuses bad content by spoiling one row of a real table in memory and
 * looking for the fault that follows. The spoiled table may be the one checked or one that its
 * rules look up. One last rule is instead called directly, with small tables written by hand.
 */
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
  // The change is applied on reading, so it works the same for the checked table and for a
  // looked-up one.
  const read = async (table: Table) => {
    const sheet = await readSheet(import.meta.dirname, `../${table}.csv`, SCHEMA[table]);
    return {
      ...sheet,
      rows: sheet.rows.map((row) => (table === changed && row.id === id ? { ...row, ...change } : row)),
    };
  };
  // A table left out here is undefined to the rules, and some, such as iconOf, then pass without
  // checking.
  const others = new Map<string, readonly Cells[]>();
  for (const table of ['drop', 'item', 'skin', 'battlepass_gift'] as const) others.set(table, (await read(table)).rows);
  // Neither boss table mentions 1003, so the cases that set unlock_special to 3_1003 ask for
  // pieces that no wave pays.
  others.set('clone_setting_single_boss', [{ skin_num: '' }, { skin_num: '1001_3' }]);
  others.set('clone_setting_single_online_boss', [{ skin_num: '' }, { skin_num: '1002_3' }]);
  return [...findFaults(await read(checked), SCHEMA[checked], { has: () => true, table: (name) => others.get(name) })];
}

// The last element is needed only where the fault shows up in another table: raising max_num1 in
// drop 1 parts it from min_num1, and giftDrop then refuses drop_normal in battlepass_gift.
test.each<[string, Table, string, Cells, column: string, checked?: Table]>([
  ['a gift whose count varies', 'drop', '1', { max_num1: '60' }, 'drop_normal', 'battlepass_gift'],
  ['a gift that may be empty', 'drop', '24', { probability: '9999' }, 'drop_special', 'battlepass_gift'],
  ["a gift with another item's picture", 'battlepass_gift', '1', { icon_normal: '201' }, 'icon_normal'],
  ['a level without gifts', 'battlepass_gift', '1', { drop_normal: '', drop_special: '' }, 'drop_normal'],
  ['a vehicle that is no gift', 'battlepass_gift', '60', { drop_special: '' }, 'id', 'item'],
  ['a vehicle that is given twice', 'battlepass_gift', '1', { drop_normal: '24' }, 'id', 'item'],
  ['a skin whose pieces no boss pays', 'skin', '12', { unlock_special: '3_1003' }, 'unlock_special'],
  ['a second kind of pieces that no boss pays', 'skin', '13', { unlock_special: '3_1003' }, 'unlock_special'],
  ['a task that counts videos', 'battlepass_task', '2', { type: '1' }, 'type'],
  ['two logins in a day', 'battlepass_task', '1', { pram: '2' }, 'pram'],
  ['an invitation where nobody can share', 'free_advertising_noshare', '1', { type: '4' }, 'type'],
  ['an action that nothing finds', 'anim', '202', { id: '203' }, 'order'],
  ['a title that is easier than the one before', 'peakedness', '2', { require: '1' }, 'require'],
  ['a title for a wave that never comes', 'peakedness', '10', { require: '101' }, 'require'],
  ['a ghost with two names', 'skin', '201', { name: '无名' }, 'name', 'TAstory'],
])('the build refuses %s', async (_, table, id, change, column, checked = table) => {
  // Other faults may appear beside the expected one. Only the column is compared, not the row or
  // the reason.
  expect(await faultsOf(checked, table, id, change)).toContainEqual(expect.stringContaining(`column "${column}"`));
});

test('the build refuses a pass on which every vehicle takes a video', () => {
  const tables: Record<string, Cells[]> = {
    drop: [{ id: '21', item_id1: '201' }],
    battlepass_gift: [{ drop_normal: '', drop_special: '21' }],
  };
  const place = { column: 'id', index: 0, rows: [{ id: '201', type: '2' }], has: () => true };
  // Vehicle 201 is reachable only through drop 21, which stands under drop_special. This matches
  // the wording of the message, so rewording it breaks the test.
  expect(SCHEMA.item.id.fault('201', { ...place, table: (name) => tables[name] })).toContain('takes a video');
});
