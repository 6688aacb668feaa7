import { afterEach, expect, test, vi } from 'vitest';
import { ConfigMgr } from '../../../src/foundation/tables/ConfigMgr';
import { loadTables } from '../../headless/headless';
import { CURRENCIES } from './Diary';
import { type Economy, measureEconomy } from './economy';

await loadTables();
vi.setConfig({ testTimeout: 120_000 });
afterEach(() => vi.restoreAllMocks());

const missesOf = ({ aims }: Economy): string[] => aims.filter(({ isMissed }) => isMissed).map(({ name }) => name);

test('the tables meet every aim, and nobody spends what he has not earned', () => {
  const economy = measureEconomy(1);
  expect(missesOf(economy)).toEqual([]);
  for (const { earned, spent } of Object.values(economy.diaries)) {
    for (const currency of CURRENCIES) expect(spent[currency]).toBeLessThanOrEqual(earned[currency]);
  }
});

test('a prize that never comes is a miss', () => {
  const tables = ConfigMgr.inst;
  const dearSkins = tables.getCfg('skin')?.map((skin) => (skin.id === 5 ? { ...skin, unlock_special: '1_999' } : skin));
  const real = tables.getCfg.bind(tables);
  vi.spyOn(tables, 'getCfg').mockImplementation((name) => (name === 'skin' ? dearSkins : real(name)) ?? null);
  expect(measureEconomy(1).aims).toContainEqual(
    expect.objectContaining({ name: 'day of the last ticket skin', value: null, isMissed: true }),
  );
});
