import type { LineFaults } from './Line';
import type { RoomServer } from './RoomServer';

const FAULTS = ['delayMs', 'jitterMs', 'loss', 'repeats'] as const satisfies readonly (keyof LineFaults)[];

/**
 * Tries out bad lines: `?userid=2&loss=0.1&delayMs=300` gives one player's line these faults, with `loss=1` it is silent,
 * `&cut` cuts it, and `?userid=2` alone makes it good again. Tells who is there and what is wrong with their lines.
 */
export function spoilLine(server: RoomServer, query: URLSearchParams): object {
  const userid = Number(query.get('userid'));
  const named = FAULTS.filter((name) => query.has(name));
  const faults = named.length ? Object.fromEntries(named.map((name) => [name, Number(query.get(name))])) : undefined;
  if (userid && query.has('cut')) server.cut(userid);
  else if (userid) server.spoil(userid, faults);
  return server.players;
}
