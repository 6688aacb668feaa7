import { expect, test, vi } from 'vitest';
import { ByteWriter } from '../../../tools/content/tables/ByteWriter';
import { encodeTables } from '../../../tools/content/tables/encodeTables';
import { Bundle } from '../../engine/assets/Bundle';
import { keepBundle } from '../../engine/assets/bundles';
import { ValueType } from './ByteReader';
import { ConfigMgr } from './ConfigMgr';
import type { Row } from './StoredTable';

const readBytes = vi.hoisted(() => vi.fn());
vi.mock('../../engine/host/files', () => ({ readBytes }));

const log = vi.spyOn(console, 'error').mockImplementation(() => {});
const config = ConfigMgr.inst;

/** Lets the game load these bytes. Tells whether it got through. */
async function load(asset: Uint8Array): Promise<boolean> {
  readBytes.mockResolvedValue(Uint8Array.from(asset).buffer);
  keepBundle(new Bundle('resources', '', { pages: [], listed: {}, sounds: {}, bytes: { 'config/config': 'a.bin' } }));
  const done = vi.fn();
  config.loadConfig(done);
  expect(config.getCfg('t')).toBeNull();
  await new Promise(setImmediate);
  return done.mock.calls.length > 0;
}

const table = (rows: Row[]): Uint8Array => encodeTables(new Map([['t', rows]]));

test('the bytes of an asset', () => {
  const bytes = [
    [1, 0, 0, 0],
    [1, 0, 0, 0, 0x74],
    [2, 0, 0, 0],
    [2, 0, 0, 0, 0x69, 0x64],
    [3, 0, 0, 0, 0xe5, 0x90, 0x8d],
    [ValueType.INT16, ValueType.TEXT],
    [2, 0, 0, 0],
    [0x2c, 0x01, 0, 0, 0, 0],
    [0xff, 0xff, 1, 0, 0, 0, 0x61],
  ];
  const rows = [
    { id: 300, 名: '' },
    { id: -1, 名: 'a' },
  ];
  expect([...table(rows)]).toEqual(bytes.flat());
});

const TYPE_OF_ONLY_COLUMN = 18;

test.each<[ValueType, Row['x'][]]>([
  [ValueType.INT8, [-128, 127]],
  [ValueType.INT16, [128, -32768, 32767]],
  [ValueType.INT16, [-129]],
  [ValueType.INT32, [32768, -(2 ** 31), 2 ** 31 - 1]],
  [ValueType.INT32, [-32769]],
  [ValueType.FLOAT64, [2 ** 31, -(2 ** 31) - 1, 2 ** 53]],
  [ValueType.FLOAT64, [0.1, -1, 1e300]],
  [ValueType.TEXT, ['噬眠宿舍\\n', '', 'a_b;c', 'é', '😴', '长'.repeat(300), '0']],
])('values take the smallest type, here %i, and come back as they were', async (type, values) => {
  const rows = values.map((x) => ({ x }));
  const asset = table(rows);
  expect(asset[TYPE_OF_ONLY_COLUMN]).toBe(type);
  expect(await load(asset)).toBe(true);
  expect(config.getCfg('t')).toEqual(rows);
});

test('columns of unknown types have no values, and of two with one name the later counts', async () => {
  const writer = new ByteWriter();
  const write = (name: string, columns: [name: string, type: number, value: number][]): void => {
    writer.text(name);
    writer.count(columns.length);
    for (const [column] of columns) writer.text(column);
    for (const [, type] of columns) writer.value(ValueType.INT8, type);
    writer.count(1);
    for (const [, type, value] of columns) if (type in ValueType) writer.value(type, value);
  };
  writer.count(3);
  write('t', [['old', ValueType.INT8, 1]]);
  write('t', [
    ['a', ValueType.INT8, 1],
    ['odd', 7, 0],
    ['odder', -1, 0],
    ['single', ValueType.FLOAT32, 0.1],
    ['a', ValueType.INT32, 2],
  ]);
  write('odd', [['odd', 0, 0]]);
  expect(await load(writer.written)).toBe(true);
  expect(config.getCfg('t')).toEqual([{ a: 2, single: Math.fround(0.1) }]);
  expect(config.getCfg('odd')).toEqual([{}]);
});

test('an asset that is cut off anywhere or damaged is told and gives no tables', async () => {
  const asset = table([{ id: 300, name: '床', speed: 0.5 }]);
  const negativeText = Uint8Array.from(asset);
  negativeText.fill(0xff, -15, -11);
  const cut = Array.from(asset, (_, length) => asset.slice(0, length));
  for (const bytes of [...cut, negativeText]) {
    log.mockClear();
    expect(await load(bytes)).toBe(false);
    expect(String(log.mock.lastCall?.[0])).toContain('[ConfigMgr]');
    expect(config.getCfg('t')).toBeNull();
  }
});

test('copies are their own, the shared rows are the same for all', async () => {
  const tables = { t: [{ x: 1 }], empty: [] };
  await load(encodeTables(new Map(Object.entries(tables))));
  const [mine] = config.getCfg('t') ?? [];
  Object.assign(mine ?? {}, { x: 2 });
  expect(config.getCfg('t')).toEqual([{ x: 1 }]);

  const shared = config.getCfg('t', false);
  Object.assign(shared?.[0] ?? {}, { x: 3 });
  expect(config.getCfg('t', false)).toBe(shared);
  const copy = config.getCfg('t');
  expect(copy).toEqual([{ x: 3 }]);
  expect(copy?.[0]).not.toBe(shared?.[0]);

  expect([config.getCfg('empty'), config.getCfg('none')]).toEqual([[], null]);
});
