import { expect, test } from 'vitest';
import { defaults } from './defaults';
import type { GameDataRecord } from './GameDataRecord';
import { mergeRecords } from './mergeRecords';

const DAY = 86_400_000;
const NOON = Date.UTC(2030, 4, 1, 12);

const record = (more: object, lastLogin = NOON): GameDataRecord => ({ ...defaults(), lastLogin, ...more });

test.each<[string, object, object, object, object]>([
  [
    'counts',
    { currency: { coin: 10 } },
    { currency: { coin: 5 } },
    { currency: { coin: 90 } },
    { currency: { coin: 85 } },
  ],
  [
    'coins spent twice',
    { currency: { coin: 9 } },
    { currency: { coin: 0 } },
    { currency: { coin: 3 } },
    { currency: { coin: 0 } },
  ],
  [
    'coins due that both have paid',
    { coinsDue: 7 },
    { currency: { coin: 7 } },
    { currency: { coin: 7 } },
    { currency: { coin: 7 } },
  ],
  ['what is owned', { dress: [0, 1] }, { dress: [0, 1, 2] }, { dress: [0, 1, 3] }, { dress: [0, 1, 3, 2] }],
  [
    'pets',
    {},
    { pet: { unlock: [{ id: 1, lv: 3 }], useSkin: 1 } },
    { pet: { unlock: [{ id: 1, lv: 2 }], useSkin: 0 } },
    { pet: { unlock: [{ id: 1, lv: 3 }], useSkin: 1 } },
  ],
  ['levels', {}, { skinlevel: { 4: 2 } }, { skinlevel: { 4: 3, 5: 1 } }, { skinlevel: { 4: 3, 5: 1 } }],
  ['unknown keys', { news: 1 }, { news: 1 }, { news: 2 }, { news: 2 }],
])('%s', (_, base, own, theirs, merged) => {
  expect(mergeRecords(record(base), record(own), record(theirs))).toMatchObject(merged);
});

test("yesterday's counters don't come back", () => {
  const yesterday = record({ wxVideo: { start: 0, count: 9, ccBoxCount: 0 } }, NOON - DAY);
  const own = record({ wxVideo: { start: 0, count: 1, ccBoxCount: 0 } });
  const theirs = record({ wxVideo: { start: 0, count: 2, ccBoxCount: 0 } });
  expect(mergeRecords(yesterday, own, theirs).wxVideo.count).toBe(3);
  expect(mergeRecords(yesterday, own, yesterday).wxVideo.count).toBe(1);
});

test('without a base the higher count holds, and what a new player has counts for nothing', () => {
  const own = record({ power: 5, currency: { coin: 20 }, dress: [0, 4] });
  const theirs = record({ power: 1, currency: { coin: 90 }, dress: [0, 2] });
  expect(mergeRecords(null, own, theirs)).toMatchObject({ power: 1, currency: { coin: 90 }, dress: [0, 2, 4] });
});
