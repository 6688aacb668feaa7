import type { ById, Counts } from './GameDataRecord';
import { add, filter, higher, type Sums } from './sums';

/** What one device has added to the player's counts, or one page of the game on it. */
export interface Ledger {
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

/** Two devices that were offline for so long may both be paid for the same daily task. */
const DAYS_TO_COMPARE = 14;
/** Runs of the game on one device, the latest. A browser that dies is never further behind. */
export const PAGES_TO_REMEMBER = 10;

/** Milliseconds that a ledger is later when it has grown, though the clock was set back. Each tidying makes it one later. */
const GROWTH = 1000;

export const EMPTY: Ledger = { at: 0, sums: {}, once: {}, sent: {} };

/** Several may have paid the same, and not quite as much. All devices have to choose alike. */
export function paidOnce(ledgers: readonly Ledger[]): ById<Sums> {
  const paid: ById<Sums> = {};
  for (const [name, sums] of ledgers.flatMap(({ once }) => Object.entries(once))) {
    const other = paid[name];
    if (!other || JSON.stringify(sums) > JSON.stringify(other)) paid[name] = sums;
  }
  return paid;
}

/** One ledger that holds all of it, and remembers from which pages. */
export function takeOver(before: Ledger, pages: [page: string, ledger: Ledger][], day: number): Ledger {
  const all = [before, ...pages.map(([, ledger]) => ledger)];
  const names = pages.map(([page]) => page);
  const earlier = Object.entries(before.sent).filter(([page]) => !names.includes(page));
  const sent = [...earlier, ...pages.map(([page, { at }]) => [page, at] as const)].slice(-PAGES_TO_REMEMBER);
  const ledger: Ledger = {
    at: Math.max(before.at + GROWTH, Date.now()),
    sums: add(...all.map(({ sums }) => sums)),
    once: paidOnce(all),
    sent: Object.fromEntries(sent),
  };
  return tidy(ledger, day);
}

/** Without the counts of earlier days; and what was paid for daily tasks long ago is a mere sum. */
export function tidy(ledger: Ledger, day: number): Ledger {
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

/** By page, how much of what it has added another ledger has taken over. */
export function sentOf(ledgers: readonly Ledger[]): Counts {
  return ledgers.reduce<Counts>((all, { sent }) => higher(all, sent), {});
}

/** Of each ledger the later state. */
export function latest(one: ById<Ledger>, other: ById<Ledger>): ById<Ledger> {
  return { ...one, ...filter(other, (id, { at }) => at > (one[id]?.at ?? -1)) };
}
