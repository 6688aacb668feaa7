import { isMap } from '../http/parseJson';
import { isSameDay } from '../utils/dates';
import { Value } from './DataDefine';
import { defaults } from './defaults';
import type { GameDataRecord } from './GameDataRecord';
import { read } from './keyPath';
import { joinPlayed, lastPlayed } from './origin';

/** What becomes of a number that has changed in both records. Numbers without a rule are choices: the newer holds. */
type Rule = 'add' | 'higher';
interface Rules {
  readonly [key: string]: Rule | Rules;
}

/** A rule holds for all numbers below its key. Lists need none: they name what is owned or claimed, and are joined. */
const RULES: Rules = {
  [Value.POWER]: 'add',
  [Value.CURRENCY]: 'add',
  [Value.ITEM]: 'add',
  [Value.PROP]: 'add',
  [Value.ENDLESS_GAMES]: 'add',
  [Value.SKIN_PIECE]: 'add',
  [Value.VIP_SKINS]: 'add',
  [Value.GRADE]: 'add',
  [Value.TASK_SUB]: 'add',
  [Value.FREE_AD]: 'add',
  [Value.BATTLE_PASS]: { exp: 'add', pro: 'add' },
  [Value.ONLINE_DAY_TIME]: 'add',
  [Value.SHARE_GET_COUNT]: 'add',
  [Value.WX_VIDEO]: 'add',
  [Value.LIMIT]: { videoAddMaxCount: 'add', useCount: 'add', maxCount: 'add' },

  [Value.LAST_LOGIN]: 'higher',
  [Value.SKIN_LEVEL]: 'higher',
  [Value.SPECIAL_SKILL]: 'higher',
  [Value.SKIN_NAME]: { passlv: 'higher' },
  [Value.GAME_MODE]: 'higher',
  [Value.TASK]: 'higher',
  [Value.GUIDE]: 'higher',
};

/** What each task of the pass pays: the tables are checked for it. */
const TASK_EXP = 100;
const VIP_TASK_EXP = 150;

interface Sides {
  readonly base: unknown;
  readonly own: unknown;
  readonly theirs: unknown;
}

/**
 * Two records that have gone on from the same one, `base`: theirs, and what has changed in the own one since. When nobody
 * remembers that base, no count can be told to be new, and the higher one holds.
 */
export function mergeRecords(base: object | null, own: GameDataRecord, theirs: GameDataRecord): GameDataRecord {
  const isOwnNewer = lastPlayed(own) > lastPlayed(theirs);
  const today = Math.max(own[Value.LAST_LOGIN] ?? 0, theirs[Value.LAST_LOGIN] ?? 0);

  const merge = ({ base: before, own: mine, theirs: other }: Sides, rule?: Rule | Rules): unknown => {
    if (isSame(mine, before)) return other;
    if (isSame(other, before)) return mine;
    if (Array.isArray(mine) && Array.isArray(other)) return joinLists(other, mine, before);
    if (isMap(mine) && isMap(other)) {
      const entries = Object.keys({ ...other, ...mine }).map((key) => {
        const [b, o, t] = [before, mine, other].map((side) => (isMap(side) ? read(side, key) : undefined));
        return [key, merge({ base: b, own: o, theirs: t }, isMap(rule) ? (read(rule, key) as Rule) : rule)];
      });
      return Object.fromEntries(entries.filter(([, value]) => value !== undefined));
    }
    const [b, o, t] = [before, mine, other].map((side) => side ?? 0);
    if (typeof rule === 'string' && typeof b === 'number' && typeof o === 'number' && typeof t === 'number') {
      if (rule === 'add' && base) return Math.max(0, t + o - b);
      return rule === 'higher' || o > b ? Math.max(o, t) : t;
    }
    return isOwnNewer ? mine : other;
  };

  const sides = { base: settle(base ?? defaults(), today), own: settle(own, today), theirs: settle(theirs, today) };
  const merged = merge(sides, RULES) as GameDataRecord;
  if (base) merged[Value.BATTLE_PASS].exp = Math.max(0, (merged[Value.BATTLE_PASS].exp ?? 0) - paidTwice(sides));
  const played = joinPlayed(own, theirs);
  if (Object.keys(played).length) merged.origin = { ...own.origin, ...theirs.origin, played };
  return merged;
}

/** A task of the pass pays once a day, and the day's login pays by itself: so two devices often have both paid it. */
function paidTwice({ base, own, theirs }: Sides): number {
  const [before = [], mine = [], other = []] = [base, own, theirs].map((side) => passOf(side)?.getTaskIds);
  const twice = mine.filter((id) => other.includes(id) && !before.includes(id));
  return twice.length * (passOf(own)?.vip ? VIP_TASK_EXP : TASK_EXP);
}

const passOf = (side: unknown): Partial<GameDataRecord['battlePass']> | undefined =>
  (side as Partial<GameDataRecord>)[Value.BATTLE_PASS];

/** With all coins paid that are due, or two devices would pay them; and without the counters of an earlier day. */
function settle(record: Partial<GameDataRecord>, today: number): object {
  const { [Value.COINS_DUE]: due = 0, [Value.CURRENCY]: currency, ...rest } = record;
  const settled = { ...rest, [Value.CURRENCY]: { ...currency, coin: (currency?.coin ?? 0) + due } };
  if (isSameDay(record[Value.LAST_LOGIN] ?? 0, today)) return settled;
  const { wxVideo, limit } = defaults();
  return {
    ...settled,
    [Value.ONLINE_DAY_TIME]: 0,
    [Value.SHARE_GET_COUNT]: 0,
    [Value.FAKE_VOTE]: {},
    [Value.WX_VIDEO]: wxVideo,
    [Value.LIMIT]: limit,
    [Value.BATTLE_PASS]: { ...record[Value.BATTLE_PASS], pro: {}, getTaskIds: [] },
    [Value.FREE_AD]: { ...record[Value.FREE_AD], pro: {}, getTaskIds: [], adDailyCount: 0 },
  };
}

/** Theirs, and what is new in the own one. Pets are listed with their levels, of which the higher counts. */
function joinLists(theirs: unknown[], own: unknown[], base: unknown): unknown[] {
  const known = Array.isArray(base) ? base.map((entry) => JSON.stringify(entry)) : [];
  const joined = new Map<unknown, unknown>();
  for (const entry of [...theirs, ...own.filter((each) => !known.includes(JSON.stringify(each)))]) {
    const id = isMap(entry) ? read(entry, 'id') : entry;
    const other = joined.get(id);
    const isHigher = isMap(entry) && isMap(other) && Number(read(entry, 'lv')) > Number(read(other, 'lv'));
    if (!joined.has(id) || isHigher) joined.set(id, entry);
  }
  return [...joined.values()];
}

function isSame(one: unknown, other: unknown): boolean {
  return JSON.stringify(one) === JSON.stringify(other);
}
