import { isMap } from '../http/parseJson';
import { countsOf, dayOfRecord } from './counts';
import { defaults } from './defaults';
import type { ById, Counts, GameDataRecord } from './GameDataRecord';
import { holder, readPath, write } from './keyPath';
import { EMPTY, type Ledger, latest, PAGES_TO_REMEMBER, paidOnce, sentOf, takeOver, tidy } from './ledgers';
import { lastPhone, lastPlayed } from './origin';
import { add, difference, filter, higher, type Sums } from './sums';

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
const DAYS_OF_SILENCE = 180;
const DEVICES_TO_KEEP = 12;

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
  const changes = difference(unbooked(record), add(...Object.values(paid)));
  if (!Object.keys({ ...changes, ...paid }).length) return books;
  const before = books.unsent[page] ?? { ...EMPTY, at: sentOf(ledgersOf(books))[page] ?? 0 };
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
  // The pot has taken over all that is older than it.
  const ledger = takeOver(books.devices[device] ?? { ...EMPTY, at: books.pot.at }, pages, day);
  return { ...books, devices: { ...books.devices, [device]: ledger }, unsent: {} };
}

export function mergeBooks(own: Books, theirs: Books, day: number): Books {
  const known = latest(own.devices, theirs.devices);
  const since = silentSince(own, theirs, known);
  const devices = filter(known, (_, { at }) => at > since);
  const pots = [own.pot, theirs.pot].map((pot) => retire(pot, known, since));
  const unsent = latest(own.unsent, theirs.unsent);
  const sent = sentOf(Object.values({ ...devices, ...unsent }));
  const pot = { ...EMPTY, at: since, sums: pots.map(({ sums }) => sums).reduce(higher), once: paidOnce(pots) };
  return {
    pot: { ...tidy(pot, day), at: since },
    devices: Object.fromEntries(Object.entries(devices).map(([id, ledger]) => [id, tidy(ledger, day)])),
    unsent: filter(unsent, (page, { at }) => at > (sent[page] ?? 0)),
    chosen: higher(own.chosen, theirs.chosen),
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

/** What has changed since it was last entered. */
export function unbooked(record: GameDataRecord): Sums {
  if (!record.books) return {};
  return difference(countsOf(record), balanceOf(record.books, dayOfRecord(record)));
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

function ledgersOf({ pot, devices, unsent }: Books): Ledger[] {
  return [pot, ...Object.values(devices), ...Object.values(unsent)];
}

function balanceOf(books: Books, day: number): Sums {
  const ledgers = ledgersOf(books);
  const total = add(...ledgers.map(({ sums }) => sums), ...Object.values(paidOnce(ledgers)));
  return filter(total, (path) => !path.includes(':') || path.startsWith(`${day}:`));
}

/** Browsers forget who they are, so devices grow in number. Gives the time since which some have been silent for too long. */
function silentSince(own: Books, theirs: Books, devices: ById<Ledger>): number {
  const times = Object.values(devices).map(({ at }) => at);
  const [, second = 0, ...others] = times.sort((a, b) => b - a);
  // The latest may come from a clock that is years ahead.
  const since = Math.min(others[DEVICES_TO_KEEP - 2] ?? 0, second - DAYS_OF_SILENCE * DAY);
  return Math.max(own.pot.at, theirs.pot.at, since);
}

/** Puts into a pot what devices have added that are silent since then, unless it has taken them over before. */
function retire(pot: Ledger, devices: ById<Ledger>, since: number): Ledger {
  const all = [pot, ...Object.values(filter(devices, (_, { at }) => at > pot.at && at <= since))];
  return { ...pot, sums: add(...all.map(({ sums }) => sums)), once: paidOnce(all) };
}
