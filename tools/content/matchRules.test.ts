import { mkdtempSync, readdirSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, relative } from 'node:path';
import { afterAll, expect, test, vi } from 'vitest';
import type { Manifest } from '../../src/engine/assets/Manifest';
import { Cfg } from '../../src/foundation/tables/Cfg';
import { ConfigMgr, TABLES_ASSET, TABLES_BUNDLE } from '../../src/foundation/tables/ConfigMgr';
import { findTables, type Row } from '../../src/foundation/tables/StoredTable';
import { tablesFor } from '../../src/lockstep/tablesFor';
import { chooseMap } from '../../src/net/matchStart';
import { ROOM_TYPE } from '../../src/net/protocol/MsgDefine';
import { SelectMapMgr } from '../../src/tables/SelectMapMgr';
import { loadTables } from '../headless/headless';
import type { Shelf } from './assets';
import { buildContent, type Edition, SHIPPED, WORKING } from './build';
import { COUNTED_TABLES, nameMatchRules } from './matchRules';

await loadTables();

const ROOT = join(import.meta.dirname, '../..');
const built = mkdtempSync(join(tmpdir(), 'rules-'));
afterAll(() => rmSync(built, { recursive: true }));

test('whatever table a match or its map comes from is counted', () => {
  const asked = vi.spyOn(ConfigMgr.inst, 'getCfg');
  SelectMapMgr.inst.init();
  const types = Object.values(ROOM_TYPE).filter((type) => typeof type === 'number');
  for (const type of types) {
    for (let sleepers = 1; sleepers <= 6; sleepers++) tablesFor(type, sleepers);
    chooseMap({ roomid: 123_456, type, users: [] });
  }
  const names = new Set<string>(asked.mock.calls.map(([name]) => name));
  asked.mockRestore();
  expect(names).toEqual(new Set(COUNTED_TABLES));
});

type Change = (row: Row) => object | undefined;

/** The name after the first row that the change is for has become another one. */
function nameAfter(table: string, change: Change, map: object = { walls: [1] }): Promise<string> {
  const tables = new Map(Object.values(Cfg).map((name) => [name as string, ConfigMgr.inst.getCfg(name) as Row[]]));
  const row = tables.get(table)?.find(change);
  if (!row) throw new Error(`no such row in ${table}`);
  Object.assign(row, change(row));
  const maps: Shelf<object> = new Map([['garden', { file: '', asset: map, later: true }]]);
  return nameMatchRules(ROOT, tables, maps);
}

const NOTHING: Change = () => ({});

test.each<[string, boolean, string, Change, object?]>([
  ['the price of an online building', true, Cfg.BuildingSingleOnline, () => ({ levelup_cost: '1_1' })],
  ['the skill of a skin', true, Cfg.Skin, ({ skill }) => (skill ? { skill: 0 } : undefined)],
  ['the maps of duels', true, Cfg.mapManager, ({ id }) => (id === 1103 ? { initial_lightning: '36' } : undefined)],
  ['an online map', true, Cfg.map, NOTHING, { walls: [2] }],
  ['a text', false, Cfg.BuildingSingleOnline, () => ({ des: '新的说明，"更清楚"' })],
  ['the shop', false, Cfg.Skin, () => ({ unlock_special: '1_99', soft: 99 })],
  ['the price of a voucher', false, Cfg.BuildingSingleOnline, () => ({ shop_price: '1_99' })],
  ['the price of an offline building', false, Cfg.BuildingSingle, () => ({ levelup_cost: '1_1' })],
])('after a change of %s, an older game plays other matches: %s', async (_, isOther, table, change, map) => {
  expect((await nameAfter(table, change, map)) !== (await nameAfter(table, NOTHING))).toBe(isOther);
});

/** What a build's game tells the servers. */
async function nameIn(edition: Edition, channel: string): Promise<unknown> {
  vi.stubEnv('CHANNEL', channel);
  vi.stubEnv('VITE_SERVER_HOST', `https://${channel}.example`);
  const folder = join(built, channel);
  const omits = readdirSync(join(ROOT, WORKING.folder, 'bundles')).filter((bundle) => bundle !== TABLES_BUNDLE);
  await buildContent(ROOT, { ...edition, folder: relative(ROOT, folder), omits });
  vi.unstubAllEnvs();
  const bundle = join(folder, 'bundles', TABLES_BUNDLE);
  const { bytes }: Manifest = JSON.parse(readFileSync(join(bundle, 'manifest.json'), 'utf8'));
  const tables = findTables(new Uint8Array(readFileSync(join(bundle, String(bytes?.[TABLES_ASSET])))).buffer);
  return tables.get(Cfg.MatchRules)?.shared[0]?.name;
}

/** Builds the content twice, which takes its time on a busy machine. */
test('a page and a package of the same game play the same matches', { timeout: 180_000 }, async () => {
  const names = [await nameIn(SHIPPED, 'WEB'), await nameIn(WORKING, 'WX')];
  expect(names).toEqual([expect.stringMatching(/^[0-9a-f]{16}$/), names[0]]);
});
