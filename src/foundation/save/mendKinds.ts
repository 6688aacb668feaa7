import { Def } from '../define/Const';
import { isMap } from '../http/parseJson';
import { mendBooks } from './books';
import { Value } from './DataDefine';
import { defaults } from './defaults';
import type { GameDataRecord } from './GameDataRecord';
import { read } from './keyPath';

/** Everything that the record counts is whole and not below 0, but for these. */
const LEAST: Readonly<Record<string, number>> = { [Value.LAST_LOGIN]: Def.INVALID, level: 1, lv: 1 };
const MOST: Readonly<Record<string, number>> = { vip: 1 };

/** Keys that are ids. They hold counts, levels and flags: all numbers. */
const NUMBERED = /^\d+$/;

/** Every known key, with what it is taken for while it is absent. A list holds ids, unless it shows a sample. */
function fullRecord(): Required<Omit<GameDataRecord, 'books'>> {
  const usual = defaults();
  return {
    ...usual,
    origin: { owner: '', played: {}, since: 0 },
    [Value.ONLINE_DAY_TIME]: 0,
    [Value.SOUND]: { music: false, effect: false },
    [Value.ONCE]: { tiktokFocus: 0, pkAskWxAuth: 0 },
    [Value.CURRENCY]: { coin: 0, diamond: 0 },
    [Value.COINS_DUE]: 0,
    [Value.PROP]: {},
    [Value.ENDLESS_GAMES]: 0,
    [Value.PET]: { ...usual[Value.PET], unlock: [{ id: 0, lv: 1 }] },
    [Value.CAR]: { useSkin: 0 },
    [Value.USE_SKIN]: { ...usual[Value.USE_SKIN], map: 0 },
  };
}

/**
 * The record with every known key of the kind that the game reckons with: "100" coins and 5 more must not make "1005".
 * A number that can't be right becomes the nearest that can. What can't be understood gets its default, or goes where
 * there is none. Unknown keys stay as they are.
 */
export function mendKinds(record: object): GameDataRecord {
  const samples = fullRecord();
  const usual = defaults();
  return mapEntries(record, (key, value) => {
    const sample = read(samples, key);
    if (key === 'books') return isMap(value) ? mendBooks(value) : undefined;
    if (sample === undefined) return value;
    if (key === Value.VOTE && Array.isArray(value)) return value;
    if (key === Value.VIP_SKINS && isMap(value)) return mapEntries(value, (_, videos) => asVideoCount(videos));
    return asKindOf(sample, value, key) ?? read(usual, key);
  }) as GameDataRecord;
}

/** Undefined when the value can't be understood as such a thing. */
function asKindOf(sample: unknown, value: unknown, key: string): unknown {
  if (Array.isArray(sample))
    return Array.isArray(value) ? value.flatMap((entry) => asEntry(sample[0], entry) ?? []) : undefined;
  if (isMap(sample)) return isMap(value) ? mendMap(sample, value) : undefined;
  if (typeof sample === 'number') return asNumber(value, key);
  if (typeof sample === 'boolean') return Boolean(asNumber(value));
  return typeof value === typeof sample ? value : undefined;
}

/** An id, or a map that has one. */
function asEntry(sample: unknown, entry: unknown): unknown {
  if (!isMap(sample)) return asNumber(entry);
  return isMap(entry) && asNumber(read(entry, 'id')) ? { ...sample, ...mendMap(sample, entry) } : undefined;
}

function mendMap(samples: object, map: object): object {
  return mapEntries(map, (key, value) => {
    const sample = read(samples, key);
    if (sample !== undefined) return asKindOf(sample, value, key) ?? (Array.isArray(sample) ? [] : sample);
    return NUMBERED.test(key) ? asNumber(value) : value;
  });
}

/** The videos watched for a skin are stored in two forms. */
function asVideoCount(videos: unknown): unknown {
  return isMap(videos) ? mendMap({ videoNum: 0 }, videos) : asNumber(videos);
}

function asNumber(value: unknown, key = ''): number | undefined {
  const isSpelled = typeof value === 'boolean' || (typeof value === 'string' && value.trim() !== '');
  const number = isSpelled ? Number(value) : value;
  if (!Number.isFinite(number)) return undefined;
  return Math.min(Math.max(Math.round(number as number), LEAST[key] ?? 0), MOST[key] ?? Number.MAX_SAFE_INTEGER);
}

/** Entries that become undefined are left out. */
function mapEntries(map: object, change: (key: string, value: unknown) => unknown): object {
  const entries = Object.entries(map).map(([key, value]) => [key, change(key, value)]);
  return Object.fromEntries(entries.filter(([, value]) => value !== undefined));
}
