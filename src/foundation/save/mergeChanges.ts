import { isMap } from '../http/parseJson';
import { read } from './keyPath';

/**
 * Two pages have gone on from the same record, and only the other one has saved. Its values hold; where it has left one
 * alone, this page's change stays, such as a reward that came while the player was away or the store was full.
 */
export function mergeChanges(before: unknown, own: unknown, theirs: unknown): unknown {
  if (JSON.stringify(theirs) === JSON.stringify(before)) return own;
  if (!isMap(own) || !isMap(theirs)) return theirs;
  const mapBefore = isMap(before) ? before : {};
  const entries = Object.keys({ ...theirs, ...own }).map((key) => [
    key,
    mergeChanges(read(mapBefore, key), read(own, key), read(theirs, key)),
  ]);
  return Object.fromEntries(entries.filter(([, value]) => value !== undefined));
}
