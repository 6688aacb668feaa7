import { createRequire } from 'node:module';
import type { CompatData, Identifier } from '@mdn/browser-compat-data/types';
import { FLOOR } from './floor';

/** The phones in the words of MDN's table, which tells what each browser has. */
const PHONES = [
  { name: `Chrome ${FLOOR.chrome}`, browser: 'chrome_android', version: FLOOR.chrome },
  { name: `iOS ${FLOOR.ios}`, browser: 'safari_ios', version: FLOOR.ios },
] as const;

let table: CompatData | undefined;

/** It is large, and a game that is only being developed goes without it. */
export function browserTable(): CompatData {
  table ??= createRequire(import.meta.url)('@mdn/browser-compat-data') as CompatData;
  return table;
}

/** Which of the oldest phones lack something, such as "iOS 14". Nobody, if the table doesn't know it. */
export function phonesWithout(feature: Identifier | undefined): string[] {
  const support = feature?.__compat?.support;
  if (!support) return [];
  return PHONES.filter(({ browser, version }) => {
    const stages = [support[browser] ?? []].flat();
    return !stages.some(
      ({ version_added: since, flags, prefix, alternative_name: otherName }) =>
        since && !flags && !prefix && !otherName && Number.parseFloat(since.replace('≤', '')) <= version,
    );
  }).map(({ name }) => name);
}

/** All that stands below a part of the table, by name. */
export const partsOf = (group: Identifier | undefined): [string, Identifier][] =>
  Object.entries(group ?? {}).filter(([name]) => name !== '__compat') as [string, Identifier][];
