import { expect, test, vi } from 'vitest';
import { dayOf } from '../utils/dates';
import { audit, enter, handOver, mendBooks } from './books';
import { dayOfRecord } from './counts';
import { defaults } from './defaults';
import type { ById, GameDataRecord } from './GameDataRecord';
import { mergeRecords } from './mergeRecords';
import type { Sums } from './sums';

const DAY = 86_400_000;
const NOON = Date.UTC(2030, 4, 1, 12);

const record = (more: object, lastLogin = NOON): GameDataRecord => ({ ...defaults(), lastLogin, ...more });

/** The record as it comes from a device that has gone on from it. */
function playOn(base: GameDataRecord, device: string, more: object, paid: ById<Sums> = {}): GameDataRecord {
  const next = { ...structuredClone(base), books: base.books ?? audit(base), ...more };
  next.books = handOver(enter(next, `page of ${device}`, paid), device, dayOfRecord(next));
  return next;
}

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
    { currency: { coin: 7 }, coinsDue: 0 },
    { currency: { coin: 7 }, coinsDue: 0 },
    { currency: { coin: 7 } },
  ],
  [
    'pets',
    {},
    { pet: { unlock: [{ id: 1, lv: 3 }], useSkin: 0 } },
    { pet: { unlock: [{ id: 1, lv: 2 }], useSkin: 0 } },
    { pet: { unlock: [{ id: 1, lv: 3 }], useSkin: 0 } },
  ],
  ['levels', {}, { skinlevel: { 4: 2 } }, { skinlevel: { 4: 3, 5: 1 } }, { skinlevel: { 4: 3, 5: 1 } }],
  [
    'skills that each device has raised for a video',
    { special_skill: { 1: 2 } },
    { special_skill: { 1: 3 } },
    { special_skill: { 1: 3 } },
    { special_skill: { 1: 4 } },
  ],
  [
    'skins tried',
    { vipSkins: { 3: { videoNum: 1 } } },
    { vipSkins: { 3: 2 } },
    { vipSkins: { 3: 3 } },
    { vipSkins: { 3: 4 } },
  ],
])('%s are put together, whoever looks first', (_, base, one, other, merged) => {
  const shared = playOn(record({}), 'phone', base);
  const [phone, tablet] = [playOn(shared, 'phone', one), playOn(shared, 'tablet', other)];
  const both = mergeRecords(phone, tablet);
  expect(both).toMatchObject(merged);
  expect(mergeRecords(tablet, phone)).toMatchObject(merged);
  for (const again of [phone, tablet, both]) expect(mergeRecords(both, again)).toEqual(both);
});

test('a debt that two devices forgive is forgiven once', () => {
  const shared = playOn(record({}), 'phone', { currency: { coin: 500 } });
  const [phone, tablet] = ['phone', 'tablet'].map((name) => playOn(shared, name, { currency: { coin: 20 } }));
  if (!phone || !tablet) throw new Error();
  const later = playOn(mergeRecords(phone, tablet), 'phone', { currency: { coin: 30 } });
  const alsoLater = playOn(mergeRecords(tablet, phone), 'tablet', { currency: { coin: 7 } });
  expect(mergeRecords(later, alsoLater).currency?.coin).toBe(37);
});

test('what pays once counts once, though two devices have paid it, and not alike', () => {
  const [phone, tablet] = [50, 60].map((coin, i) =>
    playOn(record({}), `device ${i}`, { currency: { coin } }, { 'gift 1': { 'currency.coin': coin } }),
  );
  if (!phone || !tablet) throw new Error();
  expect([mergeRecords(phone, tablet), mergeRecords(tablet, phone)].map(({ currency }) => currency?.coin)).toEqual([
    60, 60,
  ]);
});

test("daily counters are added up, and yesterday's don't come back", () => {
  const today = (count: number): object => ({ wxVideo: { start: 0, count, ccBoxCount: 0 } });

  const yesterday = playOn(record({}, NOON - DAY), 'phone', today(9));
  const [phone, tablet] = [playOn(record({}), 'phone', today(1)), playOn(record({}), 'tablet', today(2))];
  expect(mergeRecords(phone, tablet).wxVideo.count).toBe(3);
  expect(mergeRecords(tablet, yesterday).wxVideo.count).toBe(2);
  expect(mergeRecords(yesterday, tablet).wxVideo.count).toBe(2);
});

test('of records without books the higher count holds', () => {
  const own = record({ power: 5, currency: { coin: 20 }, dress: [0, 4] });
  const theirs = record({ power: 1, currency: { coin: 90 }, dress: [0, 2] });
  expect(mergeRecords(own, theirs)).toMatchObject({ power: 1, currency: { coin: 90 }, dress: [0, 4, 2] });
});

test('five years on a new device each week, with everything there is, fit into what a closing page may send', () => {
  vi.useFakeTimers({ toFake: ['Date'] });
  const ids = (count: number): number[] => [...Array(count).keys()];
  let all = record({ dress: ids(45), battlePass: { ...defaults().battlePass, getGiftNormalIds: ids(60) } });
  const weeks = 260;
  for (let week = 0; week < weeks; week++) {
    const lastLogin = NOON + week * 7 * DAY;
    vi.setSystemTime(lastLogin);
    // Everything that pays once is had in the first year: gifts, levels of skins, pets and grades.
    const paid = Object.fromEntries(ids(8).map((i) => [`skin ${week * 8 + i} 3`, { 'skinpiece.12': -10 }]));
    const daily = ids(56).map((i) => [`${dayOf(lastLogin) - (i % 7)}:tickets ${i % 8}`, { 'battlePass.exp': 100 }]);
    const earned = { currency: { coin: 1000 }, skinpiece: Object.fromEntries(ids(12).map((i) => [i, 20])) };
    const device = playOn(record({}, lastLogin), `${'0'.repeat(33)}${week}`, earned, {
      ...(week < 50 && paid),
      ...Object.fromEntries(daily),
    });
    all = mergeRecords(all, device);
  }
  vi.useRealTimers();
  expect(all.currency?.coin).toBe(weeks * 1000);
  expect(JSON.stringify({ str: JSON.stringify(all) }).length).toBeLessThan(50_000);
});

test('a device that comes back after years brings nothing twice, though the others have forgotten it', () => {
  vi.useFakeTimers({ toFake: ['Date'], now: NOON });
  const earn = (before: GameDataRecord, device: string, coins: number): GameDataRecord => {
    vi.setSystemTime(Date.now() + 200 * DAY);
    return playOn(before, device, { currency: { coin: (before.currency?.coin ?? 0) + coins } });
  };
  const tablet = earn(earn(record({}), 'phone', 5000), 'laptop', 1);
  let all = earn(tablet, 'phone', 10);
  for (let i = 0; i < 11; i++) all = mergeRecords(earn(all, `private window ${i}`, 1), all);
  vi.useRealTimers();
  expect([mergeRecords(tablet, all), mergeRecords(all, tablet)].map(({ currency }) => currency?.coin)).toEqual([
    5022, 5022,
  ]);
});

test('what a device adds whose clock was set back is later than what others have tidied', () => {
  vi.useFakeTimers({ toFake: ['Date'], now: NOON + 700 * DAY });
  const today = { wxVideo: { start: 0, count: 1, ccBoxCount: 0 } };
  const phone = playOn(record({}), 'phone', { currency: { coin: 5 }, ...today });
  vi.setSystemTime(NOON);
  const tidied = mergeRecords(record({}, NOON + DAY), phone);
  const later = playOn(phone, 'phone', { currency: { coin: 12 } });
  vi.useRealTimers();
  expect(mergeRecords(tidied, later).currency?.coin).toBe(12);
});

test('what a device without a server adds in a thousand runs is kept in few pages', () => {
  const own = record({ currency: { coin: 0 } });
  own.books = audit(own);
  for (let run = 1; run <= 1000; run++) {
    own.currency = { coin: run };
    own.books = enter(own, `page ${run}`, { [`${run}:tickets`]: { 'battlePass.exp': 1 } });
  }
  expect(mergeRecords(own, structuredClone(own)).currency?.coin).toBe(1000);
  expect(JSON.stringify(own.books).length).toBeLessThan(5000);
});

test('books from outside are read as far as they make sense', () => {
  const books = { devices: { a: { sums: { 'currency.coin': '5', power: 1 } }, b: 7 }, chosen: [] };
  expect(mendBooks(books)).toMatchObject({ devices: { a: { sums: { power: 1 }, once: {} } }, unsent: {}, chosen: {} });
});
