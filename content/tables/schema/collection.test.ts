/*
 * Checks that the column rules of the skin and drop tables reject broken content. Each case reads
 * the real sheet, alters one row in memory or hides one asset, and runs the build's fault finder
 * over the result. A case passes when a fault names the expected column, so it depends on the rows
 * that the sheets hold now.
 */
import { expect, test } from 'vitest';
import { findFaults } from '../../../tools/content/tables/findFaults';
import { readSheet } from '../../../tools/content/tables/readSheet';
import type { Cells } from '../Column';
import { collection } from './collection';

/** What the content build says when one row of a real table is changed, or taken out. */
async function faultsAfter(table: 'skin' | 'drop', id: string, change: Cells | null, lacking = ''): Promise<string[]> {
  const columns = collection[table];
  const sheet = await readSheet(import.meta.dirname, `../${table}.csv`, columns);
  // Null drops the row, a change is laid over its cells, and the order of the rows stays, which
  // counted columns and last-row checks rely on.
  const rows = sheet.rows.flatMap((row) => (row.id !== id ? [row] : change ? [{ ...row, ...change }] : []));
  // Every path but the lacking one counts as present, so a case doesn't depend on the picture
  // files.
  return [...findFaults({ ...sheet, rows }, columns, { has: ({ path }) => path !== lacking, table: () => undefined })];
}

// For example, min_num1 3 with max_num1 2 fails 3 <= 2, which is reported at max_num1.
test.each<[string, 'skin' | 'drop', string, Cells | null, string]>([
  ['a find without its skin', 'skin', '110', null, 'id'],
  ['a find in the wrong place', 'skin', '108', { order: '13' }, 'id'],
  ['a hidden skin that nothing finds', 'skin', '305', { unlock: '1' }, 'unlock'],
  ['a map too few', 'skin', '308', null, 'order'],
  ['a VIP skin that is never offered', 'skin', '1', { vip: '1', unlock_special: '2_3' }, 'push'],
  ['a VIP skin without a count of trials', 'skin', '1', { vip: '1', push: '1' }, 'vip'],
  ['a ticket skin that an offer would give away', 'skin', '1', { unlock_special: '1_5', push: '1' }, 'push'],
  ['a level without a look', 'skin', '12', { stage_res: '12;12_2' }, 'stage_res'],
  ['levels paid in another piece', 'skin', '12', { skin_consume: '9_1;9_2;9_3' }, 'skin_consume'],
  ['a skill on a skin without levels', 'skin', '1', { skill: '8' }, 'skill'],
  ['a gender that the game has otherwise', 'skin', '1', { gender: '1' }, 'gender'],
  ['a drop that holds nothing', 'drop', '1', { weight1: '0' }, 'weight1'],
  ['a slot without an item', 'drop', '1', { weight2: '1' }, 'item_id2'],
  ['a count that ends before it begins', 'drop', '1', { min_num1: '3', max_num1: '2' }, 'max_num1'],
])('the build refuses %s', async (_, table, id, change, column) => {
  // Other faults may come along, as one change can break several columns.
  expect(await faultsAfter(table, id, change)).toContainEqual(expect.stringContaining(`column "${column}"`));
});

// Paths as the schema builds them: order 16 of a ghost becomes "boss_16", whose skeleton is
// "boss16".
test.each([
  ['role/102', 'id'],
  ['head/14', 'res'],
  ['role/12', 'order'],
  ['boss16', 'order'],
  ['role/boss_4', 'res'],
  ['13_3', 'stage_res'],
  ['map/8/8_25', 'order'],
  ['skinMapIcon/3', 'res'],
])('the build refuses the skins without "%s"', async (path, column) => {
  const faults = await faultsAfter('skin', '1', {}, path);
  // The path enters the pattern unescaped, so it must hold no special characters.
  expect(faults).toContainEqual(expect.stringMatching(`column "${column}": there is no \\w+ "${path}"`));
});
