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
}

/** Stands for all phones on which it was played before records told that. */
const BEFORE = 'before';
/** Milliseconds that a phone adds when its clock is behind the record: from now on, and at the first time on it. */
const STEP = 1000;
/** Another phone uploads once a minute, so it may be this much further than the copy that came from it. */
const HEAD_START = 60_000;

export function ownerOf(record: GameDataRecord | null): string | undefined {
  return record?.origin?.owner || undefined;
}

/** From now on the record belongs to somebody, and its copies can be told apart. */
export function setOwner(record: GameDataRecord, owner: string): void {
  if (!owner) return;
  record.origin = { owner, played: wasPlayed(record) ? played(record) : { [BEFORE]: lastPlayed(record) } };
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
  return combine(one, other, Math.max);
}

/** Whether two records have gone on from exactly this one, so that whatever they have beyond it was had twice. */
export function isParting(record: GameDataRecord, one: GameDataRecord, other: GameDataRecord): boolean {
  const own = played(record);
  const shared = Object.entries(combine(one, other, Math.min)).filter(([, time]) => time > 0);
  const isAll = shared.length > 0 && shared.length === Object.keys(own).length;
  return isAll && shared.every(([phone, time]) => own[phone] === time);
}

function combine(one: GameDataRecord, other: GameDataRecord, pick: (a: number, b: number) => number): Counts {
  const [a, b] = [played(one), played(other)];
  return Object.fromEntries(Object.keys({ ...a, ...b }).map((phone) => [phone, pick(a[phone] ?? 0, b[phone] ?? 0)]));
}

function played({ origin }: GameDataRecord): Counts {
  if (!isMap(origin?.played)) return {};
  return Object.fromEntries(Object.entries(origin.played).filter(([, time]) => Number.isFinite(time)));
}
