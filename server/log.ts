/** What an operator reads: a line for each start, end and error. It never names a player, his address or his token. */
export function log(text: string): void {
  console.log(`${new Date().toISOString()} ${text}`);
}

const refusals = new Map<string, number>();

/** What may happen a thousand times a second is only counted. */
export function countRefusal(reason: string): void {
  refusals.set(reason, (refusals.get(reason) ?? 0) + 1);
}

/** A line for all refusals since the last one, if there were any. */
export function logRefusals(): void {
  if (refusals.size) log(`refused: ${[...refusals].map(([reason, count]) => `${reason} ${count}`).join(', ')}`);
  refusals.clear();
}
