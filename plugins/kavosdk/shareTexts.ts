import { Api } from './Api';
import { Key } from './constants';
import type { ShareConfigEntry } from './replies';

/** What a share shows, and the start of its link's query. */
export interface ShareParams {
  title?: string;
  imageUrl?: string;
  query: string;
}

/** Gives back picture and title, unless the operator has some: then one of those, by their weights, which counts. */
export function shareConfig(imageUrl: string, title: string): ShareParams {
  const { shareConfigs } = Api.cache;
  const picked = pick(shareConfigs);
  if (!picked) return { title, imageUrl, query: gameQuery() };
  const { text, url, shareid } = picked;
  Api.cache.reportShare(shareid);
  return { title: text, imageUrl: url, query: `${gameQuery()}&${Key.SHARE_ID}${encodeURIComponent(shareid)}` };
}

/** The text with this id, if the operator has it. */
export function shareIdConfig(shareid: number | string): ShareParams {
  const { text, url } = Api.cache.shareConfigs.filter((each) => String(each.shareid) === String(shareid)).pop() ?? {};
  return { title: text, imageUrl: url, query: gameQuery() };
}

const gameQuery = (): string => Key.SHARE_KEY + encodeURIComponent(Api.cache.gameId);

const weightOf = ({ weight }: ShareConfigEntry): number => Number.parseInt(String(weight), 10);

function pick(entries: readonly ShareConfigEntry[]): ShareConfigEntry | undefined {
  const total = entries.reduce((sum, entry) => sum + weightOf(entry), 0);
  let rest = Math.ceil(Math.random() * total) - 1;
  for (const entry of entries) {
    if (weightOf(entry) > rest) return entry;
    rest -= weightOf(entry);
  }
  return entries[0];
}
