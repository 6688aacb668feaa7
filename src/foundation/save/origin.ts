import { Def } from '../define/Const';
import { isMap } from '../http/parseJson';
import { Value } from './DataDefine';
import type { Counts, GameDataRecord } from './GameDataRecord';

/**
 * Where a record comes from. The record itself holds it: servers give back what they got, and tell no more. Records of
 * older games have none.
 */
export interface Origin {
  /** The login id of the player whose record it is. */
  owner?: string;
  /** When it was last played on each phone, in milliseconds. */
  played?: Counts;
  /** When the player threw everything away and began anew. What was earned before doesn't come back. */
  since?: number;
}

/** Stands for all phones on which it was played before records told that. */
const BEFORE = 'before';
/** Milliseconds that a phone adds when its clock is behind the record: from now on, and at the first time on it. */
const STEP = 1000;
/** Another phone uploads once a minute, so it may be this much further than the copy that came from it. */
const HEAD_START = 60_000;
/** Browsers forget who they are, so phones grow in number. */
const PHONES_TO_REMEMBER = 20;

export function ownerOf(record: GameDataRecord | null): string | undefined {
  return record?.origin?.owner || undefined;
}

/** From now on the record belongs to somebody, and its copies can be told apart. */
export function setOwner(record: GameDataRecord, owner: string): void {
  if (!owner) return;
  const times = wasPlayed(record) ? played(record) : { [BEFORE]: lastPlayed(record) };
  record.origin = { ...record.origin, owner, played: times };
}

/** For the record that takes the place of one that is thrown away. It is the later one, though the clock was set back. */
export function beginAnew({ origin }: GameDataRecord): Origin {
  return { ...origin, since: Math.max(Date.now(), (origin?.since ?? 0) + STEP) };
}

/** Times only grow from one copy to the next, also when the clock is wrong or was set back. */
export function markPlayed(record: GameDataRecord, phone: string): void {
  const before = played(record);
  const last = lastPlayed(record);
  const now = Date.now();
  const time = now > last ? now : last + (before[phone] === last ? STEP : HEAD_START);
  record.origin = { ...record.origin, played: { ...before, [phone]: time } };
}

/** An older game's record tells only when the game was last started. */
export function lastPlayed(record: GameDataRecord): number {
  const times = Object.values(played(record));
  return Math.max(0, ...(times.length ? times : [record[Value.LAST_LOGIN] ?? 0]));
}

/** The phone on which it was last played. */
export function lastPhone(record: GameDataRecord): string | undefined {
  const last = lastPlayed(record);
  return Object.entries(played(record)).find(([, time]) => time === last)?.[0];
}

export function wasPlayed(record: GameDataRecord): boolean {
  return Object.keys(played(record)).length > 0;
}

/** Whether the record has gone on from the other one, so that nothing is lost with that. */
export function includes(record: GameDataRecord, other: GameDataRecord): boolean {
  const own = played(record);
  const times = Object.entries(played(other));
  return times.length > 0 && times.every(([phone, time]) => (own[phone] ?? Def.INVALID) >= time);
}

/** The times of two records together. */
export function joinPlayed(one: GameDataRecord, other: GameDataRecord): Counts {
  const [a, b] = [played(one), played(other)];
  const times = Object.keys({ ...a, ...b }).map((phone) => [phone, Math.max(a[phone] ?? 0, b[phone] ?? 0)] as const);
  return Object.fromEntries(times.sort(([, one], [, two]) => two - one).slice(0, PHONES_TO_REMEMBER));
}

function played({ origin }: GameDataRecord): Counts {
  if (!isMap(origin?.played)) return {};
  return Object.fromEntries(Object.entries(origin.played).filter(([, time]) => Number.isFinite(time)));
}
