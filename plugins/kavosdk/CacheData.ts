import type { SuggestItem } from './replies';
import { isRecord } from './Storage';

/** What is counted until the next upload. The server knows it by these names. */
export interface CacheData {
  /** Seconds of play. Both are the same. */
  onlinetime: number;
  alivetime: number;
  events: CountedEvent[];
  /** Shares, by the id of their text. */
  share: Record<string, number>;
  /** Taps on other games, by their item's id, and how often they were shown. */
  creativeClick: Record<string, ClickCount>;
  creativeShow: Record<string, ShowCount>;
  ttnavigate: object;
  navigates: object;
  userVideo: Partial<VideoCount>;
  userTag: Record<string, number>;
  /** When the record began; of an uploaded one, when it was sent. In milliseconds. */
  flushTime: number;
}

export interface CountedEvent {
  readonly eventId: number;
  readonly param1?: unknown;
  readonly param2?: unknown;
}

type ItemIds = Pick<SuggestItem, 'adtype' | 'gameid' | 'adgameid'>;

export interface ClickCount extends ItemIds {
  click: number;
  clicksec: number;
  clicksecuser: number;
  readonly clicksecdayuser: number;
}

export interface ShowCount extends ItemIds {
  show: number;
}

export interface VideoCount {
  videoclickCount: number;
  /** Videos that were watched to their end. */
  videochangeCount: number;
  readonly system?: string;
  readonly networkType?: string;
}

/** Where nobody takes the events, the oldest go. */
const MOST_EVENTS = 500;

/** These are no counts. */
const IDS = ['adtype', 'gameid', 'adgameid', 'flushTime'];

export function freshData(): CacheData {
  return {
    onlinetime: 0,
    alivetime: 0,
    events: [],
    share: {},
    creativeClick: {},
    creativeShow: {},
    ttnavigate: {},
    navigates: {},
    userVideo: {},
    userTag: {},
    flushTime: Date.now(),
  };
}

/** A stored record, with a fresh start for each part that it lacks or that is damaged. */
export function completeData(stored: Readonly<Record<string, unknown>>): CacheData {
  const data = freshData();
  const kindOf = (value: unknown): string => (Array.isArray(value) ? 'list' : typeof value);
  const sound = Object.entries(data).filter(([key, start]) => stored[key] && kindOf(stored[key]) === kindOf(start));
  Object.assign(data, Object.fromEntries(sound.map(([key]) => [key, stored[key]])));
  data.events = newest(data.events);
  return data;
}

export function addEvent(data: CacheData, event: CountedEvent): void {
  data.events.push(event);
  if (data.events.length > MOST_EVENTS) data.events.shift();
}

/** One record of two. */
export function joinData(older: CacheData, newer: CacheData): CacheData {
  return { ...(addUp(older, newer) as CacheData), events: newest([...older.events, ...newer.events]) };
}

const newest = <Item>(list: readonly Item[]): Item[] => list.slice(-MOST_EVENTS);

function addUp(older: object, newer: object): object {
  const sum: Record<string, unknown> = { ...older, ...newer };
  for (const [key, before] of Object.entries(older)) {
    const after = (newer as Record<string, unknown>)[key];
    if (typeof before === 'number' && typeof after === 'number' && !IDS.includes(key)) sum[key] = before + after;
    if (isRecord(before) && isRecord(after)) sum[key] = addUp(before, after);
  }
  return sum;
}
