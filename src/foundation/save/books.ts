import { isMap } from '../http/parseJson';
import { dayOf } from '../utils/dates';
import { Value, VipSkinKey } from './DataDefine';
import { defaults } from './defaults';
import type { ById, Counts, GameDataRecord } from './GameDataRecord';
import { holder, read, write } from './keyPath';
import { lastPhone, lastPlayed } from './origin';
import { PAID_INTO, RULES, type Rule, type Rules } from './rules';

/**
 * What was added to counts, by the way to each: `{ 'currency.coin': 20 }`. What counts for a day alone has the day's
 * number before it: `20583:wxVideo.count`.
 */
export type Sums = Readonly<Counts>;

interface Ledger {
  /**
   * When it last grew, in milliseconds. Of two states of a ledger, the later one holds all of the earlier. The pot has taken
   * over all devices that were silent since then.
   */
  readonly at: number;
  readonly sums: Sums;
  /** What was paid for things that pay once, by their names. */
  readonly once: ById<Sums>;
  /** How much it has taken over of what pages have added, by page. */
  readonly sent: Counts;
}

/**
 * Who has added what to the player's counts. Each device writes into a ledger of its own, and the counts are the sum of all:
 * so two records are put together by taking the later state of each ledger, in any order and as often as one likes.
 */
export interface Books {
  /** What no device answers for: counts of an older game, debts that were forgiven, and devices that are long silent. */
  readonly pot: Ledger;
  readonly devices: ById<Ledger>;
  /**
   * What the pages of this device have added and not sent yet. It stays apart from the device's own ledger, of which the
   * server may know a later state than a browser that has died.
   */
  readonly unsent: ById<Ledger>;
  /** When the player last made each choice, by the way to it. */
  readonly chosen: Counts;
  /** How long the books were kept. An older game plays on without them. */
  readonly until: number;
}

const DAY = 86_400_000;
/** Two devices that were offline for so long may both be paid for the same daily task. */
const DAYS_TO_COMPARE = 14;
const DAYS_OF_SILENCE = 180;
const DEVICES_TO_KEEP = 12;
/** Runs of the game on one device, the latest. A browser that dies is never further behind. */
const PAGES_TO_REMEMBER = 10;

const EMPTY: Ledger = { at: 0, sums: {}, once: {}, sent: {} };

/** The day that the record's daily counts are of. */
export function dayOfRecord(record: GameDataRecord): number {
  const lastLogin = record[Value.LAST_LOGIN];
  return dayOf(lastLogin > 0 ? lastLogin : Date.now());
}

/** The books of a record as it was read: an older game keeps none, or has left its changes out. */
export function audit(record: GameDataRecord): Books {
  const { books } = record;
  const played = lastPlayed(record);
  const chosen: Counts = { ...books?.chosen, ...(played && { '': played }) };
  if (!books) return { pot: { ...EMPTY, sums: countsOf(record) }, devices: {}, unsent: {}, chosen, until: played };
  const phone = lastPhone(record);
  if (!phone || played <= books.until) return books;
  const before = books.devices[phone] ?? EMPTY;
  const ledger = { ...before, at: Math.max(before.at + 1, played), sums: add(before.sums, unbooked(record)) };
  return { ...books, devices: { ...books.devices, [phone]: ledger }, chosen, until: played };
}

/** Enters what has changed in a record, and what of it was paid for things that pay once. */
export function enter(record: GameDataRecord, page: string, paid: ById<Sums>): Books {
  const books = { ...(record.books ?? audit(record)), until: lastPlayed(record) };
  const changes = add(unbooked(record), ...Object.values(paid).map(negative));
  if (!Object.keys({ ...changes, ...paid }).length) return books;
  const before = books.unsent[page] ?? { ...EMPTY, at: sentOf(books)[page] ?? 0 };
  const ledger: Ledger = {
    ...before,
    at: Math.max(before.at + 1, Date.now()),
    sums: add(before.sums, changes),
    once: { ...before.once, ...paid },
  };
  const unsent = Object.entries({ ...books.unsent, [page]: ledger });
  if (unsent.length <= 2 * PAGES_TO_REMEMBER) return { ...books, unsent: Object.fromEntries(unsent) };
  // Where there is no server, nothing is ever sent.
  const [[first, oldest] = [page, ledger], ...others] = unsent.splice(0, PAGES_TO_REMEMBER);
  const all = takeOver(oldest, others, dayOfRecord(record));
  return { ...books, unsent: { [first]: all, ...Object.fromEntries(unsent) } };
}

/** As the books go to the server: the device's own ledger takes over what its pages have added. */
export function handOver(books: Books, device: string, day: number): Books {
  const pages = Object.entries(books.unsent);
  if (!pages.length) return books;
  const ledger = takeOver(books.devices[device] ?? EMPTY, pages, day);
  return { ...books, devices: { ...books.devices, [device]: ledger }, unsent: {} };
}

export function mergeBooks(own: Books, theirs: Books, day: number): Books {
  const since = silentSince(own, theirs);
  const [mine, others] = [retire(own, since, day), retire(theirs, since, day)];
  const devices = latest(mine.devices, others.devices);
  const unsent = latest(mine.unsent, others.unsent);
  const sent = sentOf({ devices, unsent });
  return {
    pot: { ...mine.pot, sums: higher(mine.pot.sums, others.pot.sums), once: paidOnce([mine.pot, others.pot]) },
    devices,
    unsent: filter(unsent, (page, { at }) => at > (sent[page] ?? 0)),
    chosen: higher(mine.chosen, others.chosen),
    until: Math.max(own.until, theirs.until),
  };
}

/** Sets the record's counts to what its books and `changes` come to. What was spent twice is forgiven. */
export function settleCounts(record: GameDataRecord, books: Books, changes: Sums): Books {
  const day = dayOfRecord(record);
  const usual = defaults();
  const total = add(balanceOf(books, day), changes);
  const debts: Counts = {};
  for (const path of Object.keys({ ...countsOf(record), ...total })) {
    const [name = '', ofDay] = path.split(':').reverse();
    if (ofDay && Number(ofDay) !== day) continue;
    const keys = name.split('.');
    const count = Number(readPath(usual, keys) ?? 0) + (total[path] ?? 0);
    if (count < 0 && !ofDay) debts[path] = -count;
    const map = holder(record, keys);
    if (map) write(map, keys.at(-1) ?? '', Math.max(0, count));
  }
  return { ...books, pot: { ...books.pot, sums: add(books.pot.sums, debts) } };
}

/** When the player last chose what lies there, or a map around it. */
export function chosenAt({ chosen }: Books, path: readonly string[]): number {
  return Math.max(...[...path, ''].map((_, i) => chosen[path.slice(0, i).join('.')] ?? 0));
}

/** How much a record's counts differ from what a new player has. */
export function countsOf(record: GameDataRecord): Sums {
  const day = dayOfRecord(record);
  const counts: Sums[] = [];
  const collect = (value: unknown, usual: unknown, rule: Rule | Rules | undefined, path: readonly string[]): void => {
    if (isMap(value)) {
      for (const [key, each] of Object.entries(value)) {
        const below = isMap(rule) ? (read(rule, key) as Rule) : rule;
        // The videos watched for a skin are stored in two forms.
        if (below) collect(each, readPath(usual, [key]), below, key === VipSkinKey.videoNum ? path : [...path, key]);
      }
    } else if (typeof value === 'number' && (rule === 'add' || rule === 'today')) {
      const name = path.join('.');
      const ofDay = rule === 'today' ? `${day}:` : '';
      counts.push({ [ofDay + (PAID_INTO[name] ?? name)]: value - Number(usual ?? 0) });
    }
  };
  collect(record, defaults(), RULES, []);
  return add(...counts);
}

/** What has changed since it was last entered. */
export function unbooked(record: GameDataRecord): Sums {
  if (!record.books) return {};
  return add(countsOf(record), negative(balanceOf(record.books, dayOfRecord(record))));
}

/** What `after` has more than `before`. */
export function difference(after: Sums, before: Sums): Sums {
  return add(after, negative(before));
}

/** With every part in its place, and nothing but numbers in it. */
export function mendBooks(books: object): Books {
  const part = (map: unknown, key: string): object => {
    const found = readPath(map, [key]);
    return isMap(found) ? found : {};
  };
  const numbers = (map: object): Counts => filter(map as Counts, (_, value) => Number.isFinite(value));
  const each = <T>(map: object, mend: (value: object) => T): ById<T> =>
    Object.fromEntries(Object.entries(map).flatMap(([key, value]) => (isMap(value) ? [[key, mend(value)]] : [])));
  const ledger = (map: object): Ledger => ({
    at: numbers(map).at ?? 0,
    sums: numbers(part(map, 'sums')),
    once: each(part(map, 'once'), numbers),
    sent: numbers(part(map, 'sent')),
  });
  return {
    pot: ledger(part(books, 'pot')),
    devices: each(part(books, 'devices'), ledger),
    unsent: each(part(books, 'unsent'), ledger),
    chosen: numbers(part(books, 'chosen')),
    until: numbers(books).until ?? 0,
  };
}

function balanceOf({ pot, devices, unsent }: Books, day: number): Sums {
  const ledgers = [pot, ...Object.values(devices), ...Object.values(unsent)];
  const total = add(...ledgers.map(({ sums }) => sums), ...Object.values(paidOnce(ledgers)));
  return filter(total, (path) => !path.includes(':') || path.startsWith(`${day}:`));
}

/** Several may have paid the same, and not quite as much. All devices have to choose alike. */
function paidOnce(ledgers: readonly Ledger[]): ById<Sums> {
  const paid: ById<Sums> = {};
  for (const [name, sums] of ledgers.flatMap(({ once }) => Object.entries(once))) {
    const other = paid[name];
    if (!other || JSON.stringify(sums) > JSON.stringify(other)) paid[name] = sums;
  }
  return paid;
}

/** One ledger that holds all of it, and remembers from which pages. */
function takeOver(before: Ledger, pages: [page: string, ledger: Ledger][], day: number): Ledger {
  const all = [before, ...pages.map(([, ledger]) => ledger)];
  const names = pages.map(([page]) => page);
  const earlier = Object.entries(before.sent).filter(([page]) => !names.includes(page));
  const sent = [...earlier, ...pages.map(([page, { at }]) => [page, at] as const)].slice(-PAGES_TO_REMEMBER);
  const ledger: Ledger = {
    at: Math.max(before.at + 1, Date.now()),
    sums: add(...all.map(({ sums }) => sums)),
    once: paidOnce(all),
    sent: Object.fromEntries(sent),
  };
  return tidy(ledger, day);
}

/** Without the counts of earlier days; and what was paid for daily tasks long ago is a mere sum. */
function tidy(ledger: Ledger, day: number): Ledger {
  const isOld = (name: string, days = 0): boolean => name.includes(':') && Number.parseInt(name, 10) < day - days;
  const isLongAgo = (name: string): boolean => isOld(name, DAYS_TO_COMPARE);
  const { at, sums, once } = ledger;
  if (!Object.keys(sums).some((path) => isOld(path)) && !Object.keys(once).some(isLongAgo)) return ledger;
  return {
    ...ledger,
    // All devices tidy alike, so it doesn't matter whose is taken.
    at: at + 1,
    sums: add(
      filter(sums, (path) => !isOld(path)),
      ...Object.values(filter(once, isLongAgo)),
    ),
    once: filter(once, (name) => !isLongAgo(name)),
  };
}

/** Browsers forget who they are, so devices grow in number. Gives the time since which some have been silent for too long. */
function silentSince(own: Books, theirs: Books): number {
  const times = Object.values(latest(own.devices, theirs.devices)).map(({ at }) => at);
  const [, second = 0, ...others] = times.sort((a, b) => b - a);
  // The latest may come from a clock that is years ahead.
  const since = Math.min(others[DEVICES_TO_KEEP - 2] ?? 0, second - DAYS_OF_SILENCE * DAY);
  return Math.max(own.pot.at, theirs.pot.at, since);
}

/** Puts into the pot what devices have added that are silent since then. All records come to the same, whoever looks when. */
function retire(books: Books, since: number, day: number): Books {
  const isSilent = (_: string, { at }: Ledger): boolean => at <= since;
  const all = [books.pot, ...Object.values(filter(books.devices, isSilent))];
  const pot = tidy({ ...EMPTY, sums: add(...all.map(({ sums }) => sums)), once: paidOnce(all) }, day);
  const active = filter(books.devices, (id, ledger) => !isSilent(id, ledger));
  const devices = Object.fromEntries(Object.entries(active).map(([id, ledger]) => [id, tidy(ledger, day)]));
  return { ...books, pot: { ...pot, at: since }, devices };
}

/** By page, how much of what it has added another ledger has taken over. */
function sentOf({ devices, unsent }: Pick<Books, 'devices' | 'unsent'>): Counts {
  return Object.values({ ...devices, ...unsent }).reduce<Counts>((all, { sent }) => higher(all, sent), {});
}

function latest(one: ById<Ledger>, other: ById<Ledger>): ById<Ledger> {
  return { ...one, ...filter(other, (id, { at }) => at > (one[id]?.at ?? -1)) };
}

function higher(one: Counts, other: Counts): Counts {
  return { ...one, ...filter(other, (key, value) => value > (one[key] ?? -Infinity)) };
}

function add(...all: Sums[]): Sums {
  const total = new Map<string, number>();
  for (const [path, count] of all.flatMap((sums) => Object.entries(sums)))
    total.set(path, (total.get(path) ?? 0) + count);
  return Object.fromEntries([...total].filter(([, count]) => count));
}

function negative(sums: Sums): Sums {
  return Object.fromEntries(Object.entries(sums).map(([path, count]) => [path, -count]));
}

function filter<T>(map: ById<T>, isWanted: (key: string, value: T) => boolean): ById<T> {
  return Object.fromEntries(Object.entries(map).filter(([key, value]) => isWanted(key, value)));
}

function readPath(map: unknown, keys: readonly string[]): unknown {
  return keys.reduce<unknown>((found, key) => (isMap(found) ? read(found, key) : undefined), map);
}
