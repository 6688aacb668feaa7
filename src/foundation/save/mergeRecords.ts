import { isMap } from '../http/parseJson';
import { dayOf, isSameDay } from '../utils/dates';
import { audit, chosenAt, mergeBooks, settleCounts, unbooked } from './books';
import { Value } from './DataDefine';
import { defaults } from './defaults';
import type { GameDataRecord } from './GameDataRecord';
import { read } from './keyPath';
import { includes, joinPlayed, lastPlayed } from './origin';
import { PAID_INTO, RULES, type Rule, type Rules } from './rules';

/** All that a player has earned in either record, once. It doesn't matter in which order records are put together. */
export function mergeRecords(own: GameDataRecord, theirs: GameDataRecord): GameDataRecord {
  const [ownStart, theirStart] = [own, theirs].map(({ origin }) => origin?.since ?? 0) as [number, number];
  if (ownStart !== theirStart) return ownStart > theirStart ? own : theirs;
  // An older game keeps no books, but it tells where it has gone on from.
  if (!theirs.books && includes(own, theirs)) return own;
  if (!own.books && includes(theirs, own)) return theirs;

  const today = Math.max(own[Value.LAST_LOGIN] ?? 0, theirs[Value.LAST_LOGIN] ?? 0);
  const ownBooks = own.books ?? audit(own);
  const theirBooks = theirs.books ?? audit(theirs);
  const isOwnNewer = lastPlayed(own) >= lastPlayed(theirs);

  const join = (mine: unknown, other: unknown, rule: Rule | Rules | undefined, path: readonly string[]): unknown => {
    if (mine === undefined || other === undefined) return mine ?? other;
    if (Array.isArray(mine) && Array.isArray(other)) return joinLists(mine, other);
    if (isMap(mine) && isMap(other)) {
      const entries = Object.keys({ ...mine, ...other }).map((key) => {
        const below = isMap(rule) ? (read(rule, key) as Rule) : rule;
        return [key, join(read(mine, key), read(other, key), below, [...path, key])];
      });
      return Object.fromEntries(entries);
    }
    if (rule && rule !== 'latest' && typeof mine === 'number' && typeof other === 'number')
      return Math.max(mine, other);
    const [mineAt, otherAt] = [chosenAt(ownBooks, path), chosenAt(theirBooks, path)];
    return (mineAt === otherAt ? isOwnNewer : mineAt > otherAt) ? mine : other;
  };

  const merged = join(ofDay(own, today), ofDay(theirs, today), RULES, []) as GameDataRecord;
  for (const due of Object.keys(PAID_INTO)) Reflect.deleteProperty(merged, due);
  merged.books = settleCounts(merged, mergeBooks(ownBooks, theirBooks, dayOf(today)), unbooked(own));
  merged.origin = { ...theirs.origin, ...own.origin, played: joinPlayed(own, theirs) };
  return merged;
}

/** Without the daily counters and claims of an earlier day. */
function ofDay(record: GameDataRecord, today: number): object {
  const { books, origin, ...rest } = record;
  if (isSameDay(record[Value.LAST_LOGIN] ?? 0, today)) return rest;
  const { wxVideo, limit } = defaults();
  return {
    ...rest,
    [Value.ONLINE_DAY_TIME]: 0,
    [Value.SHARE_GET_COUNT]: 0,
    [Value.FAKE_VOTE]: {},
    [Value.WX_VIDEO]: wxVideo,
    [Value.LIMIT]: limit,
    [Value.BATTLE_PASS]: { ...record[Value.BATTLE_PASS], pro: {}, getTaskIds: [] },
    [Value.FREE_AD]: { ...record[Value.FREE_AD], pro: {}, getTaskIds: [], adDailyCount: 0 },
  };
}

/** In the order in which they were had. Pets are listed with their levels, of which the higher counts. */
function joinLists(own: unknown[], theirs: unknown[]): unknown[] {
  const joined = new Map<unknown, unknown>();
  for (const entry of [...own, ...theirs]) {
    const id = isMap(entry) ? read(entry, 'id') : entry;
    const other = joined.get(id);
    const isHigher = isMap(entry) && isMap(other) && Number(read(entry, 'lv')) > Number(read(other, 'lv'));
    if (!joined.has(id) || isHigher) joined.set(id, entry);
  }
  return [...joined.values()];
}
