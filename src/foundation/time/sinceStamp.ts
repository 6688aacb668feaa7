/**
 * Milliseconds since a moment of the wall clock. A stamp that lies in the future is as old as can be: the phone's
 * clock was set back, and nothing may wait until it has caught up.
 */
export function sinceStamp(stamp: number, now = Date.now()): number {
  return stamp > now ? Number.POSITIVE_INFINITY : now - stamp;
}
