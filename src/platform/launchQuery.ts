import type { LaunchOptions } from './MiniGameHost';

/** Shorter texts are no accounts. */
const SHORTEST_ACCOUNT = 11;

/** The room that a friend's link leads to. Nothing but digits is a room's number. */
export function roomIdOf(launch: LaunchOptions | undefined): string | undefined {
  return digits(launch?.query?.roomId);
}

/** The room in a link whose pairs come as one text, such as "&roomId=123456". */
export function roomIdInText(text: unknown): string | undefined {
  return typeof text === 'string' ? /(?:^|&)roomId=(\d+)(?:&|$)/.exec(text)?.[1] : undefined;
}

/** The event by which the operator counts that a shared link was opened. */
export function shareReportIdOf(launch: LaunchOptions | undefined): number | undefined {
  const id = Number(digits(launch?.query?.shareReportID));
  return Number.isSafeInteger(id) && id > 0 ? id : undefined;
}

/** The account of the player who sent the link. */
export function inviteAccountOf(launch: LaunchOptions | undefined): string | undefined {
  const account = launch?.query?.account;
  return typeof account === 'string' && account.length >= SHORTEST_ACCOUNT ? account : undefined;
}

export type QueryParams = Readonly<Record<string, string | number>>;

/** Pairs to put at the end of a link's query, each with its "&" in front. */
export function queryPairs(params: QueryParams): string {
  return Object.entries(params)
    .map(([key, value]) => `&${encodeURIComponent(key)}=${encodeURIComponent(value)}`)
    .join('');
}

function digits(value: unknown): string | undefined {
  const text = typeof value === 'string' || typeof value === 'number' ? String(value) : '';
  return /^\d+$/.test(text) ? text : undefined;
}
