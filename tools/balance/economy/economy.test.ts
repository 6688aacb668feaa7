import { afterEach, expect, test, vi } from 'vitest';
import { ConfigMgr } from '../../../src/foundation/tables/ConfigMgr';
import { outcomeOf } from '../../../src/menus/results/outcome';
import { MapMgr } from '../../../src/offline/map/MapMgr';
import { chooseMode, MODES } from '../../../src/offline/namedModes';
import { GhostMgr } from '../../../src/tables/GhostMgr';
import { loadTables } from '../../headless/headless';
import { CURRENCIES } from './Diary';
import { coinsAMinute } from './drawnGames';
import { type Economy, measureEconomy } from './economy';

/** The countdown, and the ghost's way to a sleeper who does nothing. */
const MINUTES_TO_FIRST_WAVE = 0.5;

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

test.each(['dream', 'single', 'egg'] as const)(
  'who loses one %s after the other, in whichever wave, earns no faster than who plays well',
  (mode) => {
    const fair = coinsAMinute('double');
    const map = MapMgr.inst;
    map.reset();
    chooseMode(map, MODES[mode]);
    GhostMgr.inst.init();
    let minutes = MINUTES_TO_FIRST_WAVE;
    for (let wave = 1; wave <= (GhostMgr.inst.getSingleLastLevelConfig()?.id ?? 0); wave++) {
      map.waves.singleLevel = wave;
      expect(outcomeOf(map, false).coin / minutes, `wave ${wave}`).toBeLessThanOrEqual(fair);
      minutes += (GhostMgr.inst.getSingleLevelConfig(wave - 1)?.time ?? 0) / 60;
    }
  },
);

test('a prize that never comes is a miss', () => {
  const tables = ConfigMgr.inst;
  const dearSkins = tables.getCfg('skin')?.map((skin) => (skin.id === 5 ? { ...skin, unlock_special: '1_999' } : skin));
  const real = tables.getCfg.bind(tables);
  vi.spyOn(tables, 'getCfg').mockImplementation((name) => (name === 'skin' ? dearSkins : real(name)) ?? null);
  expect(measureEconomy(1).aims).toContainEqual(
    expect.objectContaining({ name: 'day of the last ticket skin', value: null, isMissed: true }),
  );
});
