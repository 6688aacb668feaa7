import type { Browser, Page } from 'playwright-core';

interface TraceEvent {
  readonly name: string;
  readonly pid: number;
  readonly tid: number;
  readonly ts: number;
  /** What the thread has worked, in microseconds. */
  readonly tdur?: number;
}

/**
 * The longest that the page stands still, in milliseconds of the processor, while something happens in it. It counts from
 * the page's own mark of this name.
 */
export async function longestTask(
  browser: Browser,
  page: Page,
  mark: string,
  happen: () => Promise<unknown>,
): Promise<number> {
  await browser.startTracing(page, { categories: ['disabled-by-default-devtools.timeline', 'blink.user_timing'] });
  await happen();
  const { traceEvents } = JSON.parse(String(await browser.stopTracing())) as { traceEvents: TraceEvent[] };
  const begin = traceEvents.find(({ name }) => name === mark);
  if (!begin) throw new Error(`the page has never come to "${mark}"`);
  const tasks = traceEvents.filter(
    ({ name, pid, tid, ts }) => name === 'RunTask' && pid === begin.pid && tid === begin.tid && ts > begin.ts,
  );
  return Math.max(...tasks.map(({ tdur = 0 }) => tdur)) / 1000;
}
