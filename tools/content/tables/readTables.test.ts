/*
 * Runs readTables on real CSV files in a temporary project and compares, for each table, its rows
 * or its messages. The helper writes the files of a test, reads them and deletes them again,
 * because all tests share one folder. The cases go from the file format through the rules of
 * columns to faults that involve several tables or recipes.
 */
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, expect, test } from 'vitest';
import type { Column, Schema } from '../../../content/tables/Column';
import * as a from '../../../content/tables/columns';
import { readTables } from './readTables';

/**
 * The cell takes the place of {0}: a cell of 2 asks for "icon/2", which the project doesn't have.
 */
const ICON = { asset: 'frame', bundle: 'game', path: 'icon/{0}' } as const;

const root = mkdtempSync(join(tmpdir(), 'tables-'));
const folder = join(root, 'content/tables');
mkdirSync(folder, { recursive: true });
afterAll(() => rmSync(root, { recursive: true }));

/** Reads tables with this text in a project whose only picture is "icon/1". Gives their rows or what is wrong. */
async function read(
  schema: Schema,
  files: Record<string, string | Uint8Array>,
  recipes: Record<string, () => unknown> = {},
): Promise<Record<string, unknown>> {
  for (const [name, text] of Object.entries(files)) writeFileSync(join(folder, `${name}.csv`), text);
  const tables = await readTables(root, schema, ({ path }) => path === 'icon/1', new Map(Object.entries(recipes)));
  // Left behind, a file would turn up in the next test as a table that its schema doesn't have.
  for (const name of Object.keys(files)) rmSync(join(folder, `${name}.csv`));
  // The message of an Error is split into its lines, so that a test can compare the faults one by
  // one and in order.
  return Object.fromEntries(
    [...tables].map(([name, made]) => [name, made instanceof Error ? made.message.split('\n') : made]),
  );
}

test('what spreadsheet programs add to a file does no harm', async () => {
  // Has a byte order mark, \r\n endings, two columns without a name, doubled quotes, a row of
  // nothing but commas and a blank line. Its columns also stand in another order than in the
  // schema.
  const file = '\ufeffnote,id,name,,\r\n,1,"a, ""b""",,\r\n,,,,\r\n\r\n,2, 床 ,,\r\n';
  const schema = { t: { id: a.id(), name: a.text(), note: a.optional(a.whole()) } };
  // The empty notes come out as 0, since Number('') is 0.
  expect(await read(schema, { t: file })).toEqual({
    t: [
      { id: 1, name: 'a, "b"', note: 0 },
      { id: 2, name: '床', note: 0 },
    ],
  });
});

test('a file may call a column by a better name than the game does', async () => {
  const schema = { t: { initial_gold: a.called('maps', a.whole()) } };
  expect(await read(schema, { t: 'maps\n7' })).toEqual({ t: [{ initial_gold: 7 }] });
  expect(await read(schema, { t: 'maps\nx' })).toEqual({
    t: ['content/tables/t.csv:2, column "maps": "x" is no whole number from 0 up'],
  });
  // The game's own name isn't accepted beside the better one. Both faults share one message,
  // because a wrong header stops the reading before any cell is checked.
  expect(await read(schema, { t: 'initial_gold\n7' })).toEqual({
    t: ['content/tables/t.csv: there is no column "maps", the schema has no column "initial_gold"'],
  });
});

const TYPES = { GOLD: 1, ENERGY: 2 };

/** In a fault {} stands for the cell. */
const kinds: [name: string, column: Column, right: string[], wrong: string[], fault: string][] = [
  ['whole', a.whole(1, 7), ['1', '7'], ['0', '8', '', '1.5', '01', '1e0', 'x'], '"{}" is no whole number from 1 to 7'],
  ['number', a.number(-1), ['-1', '0.25'], ['-1.5', '', '1,5', 'Infinity'], '"{}" is no number from -1 up'],
  ['oneOf', a.oneOf(TYPES), ['1', '2'], ['3', '', 'GOLD'], '"{}" is none of 1 GOLD, 2 ENERGY'],
  ['text', a.text(3), ['床', 'a_b'], ['', 'long'], '"{}" is no line of 1 to 3 characters'],
  ['id', a.id(5), ['5', '3'], ['3', '0', ''], '"{}" is no whole number from 1 up, or another row has it'],
  ['ref', a.ref('t', 'n'), ['1', '3'], ['9', ''], '"{}" is no n of table "t"'],
  ['pair', a.pair(a.oneOf(TYPES), a.whole()), ['1_500'], ['1', '1_2_3', ''], '"{}" is no pair "a_b"'],
  ['half a pair', a.pair(a.oneOf(TYPES), a.whole()), ['2_0'], ['3_1'], '"3" is none of 1 GOLD, 2 ENERGY'],
  ['span', a.span(a.number()), ['1_1', '0.5_10'], ['10_9'], '"{}" is no span: it ends before it begins'],
  ['list', a.list(a.whole()), ['1', '3;2;1'], ['1;', ';1'], '"" is no whole number from 0 up'],
  ['list of pairs', a.list(a.pair(a.whole())), ['1_2;3_4'], ['1_2;3'], '"3" is no pair "a_b"'],
  ['optional', a.optional(a.whole()), ['', '4'], ['-4'], '"{}" is no whole number from 0 up'],
  ['rising', a.rising(a.whole()), ['2', '2', '10'], ['9'], '"{}" is less than the one before'],
  ['counted', a.counted(), ['1', '2'], ['4'], '"{}" is not 3, the next number'],
  ['withAsset', a.withAsset(a.whole(), ICON), ['1'], ['2'], 'there is no frame "icon/{}" in bundle "game"'],
];

// The right cells stand above the wrong ones, and some rules depend on that: for "id", the wrong
// "3" is wrong only because a right row already has it.
test.each(kinds)('%s: a wrong cell is told with its table, line and column', async (_, column, right, wrong, fault) => {
  // Column n gives "ref" something to point at: its four cells make n run from 0 to 3, so "3" is
  // found and "9" is not. It also keeps a row with an empty cell from being skipped as an empty
  // line.
  const lines = [...right, ...wrong].map((cell, i) => `${i},"${cell}"`);
  const { t } = await read({ t: { n: a.whole(), x: column } }, { t: ['n,x', ...lines].join('\n') });
  const first = right.length + 2;
  expect(t).toEqual(
    wrong.map((cell, i) => `content/tables/t.csv:${first + i}, column "x": ${fault.replace('{}', cell)}`),
  );
});

test('numbers may count within groups, and a rule may look at the row and the one before', async () => {
  const grown = a.rule(
    a.whole(),
    ({ level, hp }, before) => level === '1' || Number(hp) > Number(before?.hp),
    'too little',
  );
  const schema = { t: { group: a.whole(), level: a.counted('group'), hp: grown } };
  const { t } = await read(schema, { t: 'group,level,hp\n1,1,10\n1,2,10\n2,1,5\n2,3,6\n' });
  expect(t).toEqual([
    'content/tables/t.csv:3, column "hp": "10" is too little',
    'content/tables/t.csv:5, column "level": "3" is not 2, the next number',
  ]);
});

test('all that is wrong is told at once, and the other tables are there', async () => {
  const id = { id: a.id() };
  // "lost" has a schema but no file, and "strange" below has a file but no schema.
  const schema = {
    good: id,
    empty: id,
    fixed: { id: a.id(7), type: { ...a.oneOf(TYPES), fixed: [2] } },
    head: { ...id, name: a.text() },
    gbk: id,
    broken: id,
    lost: id,
  };
  // "gbk" is given as raw bytes, since a string would be written as valid UTF-8. The quote in
  // "broken" is never closed.
  const files = {
    good: 'id\n1',
    empty: 'id\n',
    fixed: 'id,type\n1,1',
    head: 'id,nam,id\n1,a,1',
    gbk: Uint8Array.of(0x69, 0x64, 0x0a, 0xb4, 0xb2),
    broken: 'id\n"1',
    strange: 'id\n1',
  };
  // "refers" points at a table that couldn't be read. Its 5 is let through, so that one broken
  // file doesn't cause faults in the tables that refer to it.
  expect(await read({ ...schema, refers: { to: a.ref('broken') } }, { ...files, refers: 'to\n5' })).toEqual({
    good: [{ id: 1 }],
    empty: [],
    refers: [{ to: 5 }],
    fixed: [
      'content/tables/fixed.csv, column "id": 7 is missing',
      'content/tables/fixed.csv, column "type": 2 ENERGY is missing',
    ],
    head: [
      'content/tables/head.csv: there is no column "name", the schema has no column "nam", two columns are called "id"',
    ],
    gbk: [expect.stringMatching('content/tables/gbk.csv: .*UTF-8')],
    broken: [expect.stringMatching('content/tables/broken.csv: .*line 2')],
    lost: [expect.stringMatching('content/tables/lost.csv: ')],
    strange: ['content/tables/strange.csv: the schema has no such table'],
  });
});

test('the rows of a recipe are checked like typed ones, and a table has one source', async () => {
  const columns = { id: a.id(), to: a.optional(a.ref('typed')), name: a.optional(a.text()) };
  const schema = { typed: { id: a.id() }, good: columns, wrong: columns, misspelt: columns, twice: { id: a.id() } };
  // The second row of "good" leaves out two columns: they become empty cells, and from there 0 for
  // the number and '' for the text.
  const made = {
    good: [{ id: 1, to: 7, name: '床' }, { id: 2 }],
    wrong: [{ id: 1 }, { id: Number.NaN, to: 8 }],
    misspelt: [{ id: 1, nam: '床' }],
    twice: [{ id: 1 }],
    strange: [],
  };
  // For "twice" the typed file comes first and claims the name; the error of the recipe then takes
  // the place of its rows.
  expect(await read(schema, { typed: 'id\n7', twice: 'id\n1' }, { 'r.ts': () => made })).toEqual({
    typed: [{ id: 7 }],
    good: [
      { id: 1, to: 7, name: '床' },
      { id: 2, to: 0, name: '' },
    ],
    wrong: [
      expect.stringMatching('^r.ts, table "wrong", row 2, column "id": "NaN" is no whole number'),
      'r.ts, table "wrong", row 2, column "to": "8" is no id of table "typed"',
    ],
    misspelt: ['r.ts, table "misspelt": the schema has no column "nam"'],
    twice: ['r.ts, table "twice": it also comes from content/tables/twice.csv'],
    strange: ['r.ts, table "strange": the schema has no such table'],
  });
});
