/*
 * Checks how messages about recipes are merged while those about typed tables stay as they are.
 */
import { expect, test } from 'vitest';
import { oncePerMistake } from './oncePerMistake';

test('a typo that recipes share is told once, and each line of a typed table by itself', () => {
  // These name a .csv file and not a .ts one, so they stay apart although they are built alike.
  const typed = [2, 3].map((line) => `content/tables/skin.csv:${line}, column "order": "7" is not 8, the next number`);
  // Without file, table and digits, these three and the "res" message of r/egg.ts read the same,
  // so the first stands for four and counts 3 more.
  const rows = [1, 2, 15].map(
    (row) => `r/single.ts, table "building", row ${row}, column "res": there is no "dor/${row}"`,
  );
  const faults = [
    ...typed,
    ...rows,
    'r/egg.ts, table "building_egg", row 9, column "res": there is no "dor/9"',
    'r/egg.ts, table "building_egg", row 9, column "hp": "NaN" is no whole number',
    'r/egg.ts, table "npc_ai": the schema has no column "nam"',
    'r/king.ts, table "npc_king": the schema has no column "nam"',
  ];
  expect(oncePerMistake(faults)).toEqual([
    ...typed,
    `${rows[0]} (and 3 more like it, also in r/egg.ts)`,
    'r/egg.ts, table "building_egg", row 9, column "hp": "NaN" is no whole number',
    'r/egg.ts, table "npc_ai": the schema has no column "nam" (and 1 more like it, also in r/king.ts)',
  ]);
});
