import { expect, test } from 'vitest';
import { MODES } from '../../src/offline/namedModes';
import { SelectMapMgr } from '../../src/tables/SelectMapMgr';
import { loadTables } from '../headless/headless';
import { turnsInMode } from './everyHouse';
import { housesOf, oddHouses, type Stay, sightOf } from './houses';
import { Deed, type Seen, Watcher } from './sight/Watcher';

const stays = (house: string, won: number, lost: number): Stay[] =>
  Array.from({ length: won + lost }, (_, n) => ({ house, outcome: n < won ? 'won' : 'lost', sight: [] }));

test.each([
  ['far apart in many games', [...stays('hall', 50, 50), ...stays('garden', 80, 20)], ['garden easier', 'hall harder']],
  ['as far apart in few', [...stays('hall', 5, 5), ...stays('garden', 8, 2)], []],
  ['closer in many', [...stays('hall', 500, 500), ...stays('garden', 600, 400)], []],
  ['alone', stays('hall', 0, 100), []],
])('houses whose wins are %s', (_, games, odd) => {
  expect(oddHouses(housesOf(games))).toEqual(odd);
});

test('a player sees most after the longest gap, and what he missed is told by the nearest ghost', () => {
  const watcher = new Watcher();
  const look = (times: number, isSeen: boolean, ...deeds: Deed[]): void => {
    for (let n = 0; n < times; n++) watcher.look(isSeen, deeds);
  };
  look(8, false, Deed.heals, Deed.strikesElsewhere);
  look(20, true, Deed.strikesHere);
  look(4, false);
  look(8, true, Deed.walks);
  expect(watcher.finish()).toEqual([
    { isGhost: false, inSight: expect.closeTo(0.7), longestGap: 2, unseen: [0, 0.2, 0, 0, 0, 0.1] },
  ]);
  expect(new Watcher().finish()).toEqual([]);
});

test('where some play the ghost, the side that sees less counts', () => {
  const seen = (isGhost: boolean, inSight: number, longestGap: number): Seen => ({
    isGhost,
    inSight,
    longestGap,
    unseen: [],
  });
  const sight = [seen(false, 0.9, 8), seen(false, 0.8, 8), seen(false, 1, 8), seen(true, 0.6, 5)];
  expect(sightOf([{ house: 'hall', outcome: 'won', sight }])).toEqual({ inSight: 0.6, longestGap: 8 });
});

test('every house of a mode meets the same seeds', async () => {
  await loadTables();
  SelectMapMgr.inst.init();
  const turns = turnsInMode(MODES.double, '7', 20);
  const houses = [...new Set(turns.map(({ house }) => house))];
  const seedsOf = (house?: number) => turns.filter((turn) => turn.house === house).map(({ seed }) => seed);
  expect(houses.length).toBeGreaterThan(1);
  for (const house of houses) expect(seedsOf(house).slice(0, 4)).toEqual(['7/0', '7/1', '7/2', '7/3']);
});
