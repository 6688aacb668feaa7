import type { Identifier } from '@mdn/browser-compat-data/types';
import { browserTable, partsOf, phonesWithout } from '../../tools/floor/lacking';

/** Without big whole numbers, Playwright can't ask a page anything. */
const IS_NAME = /^(?!Big)\w+$/;

/** A script that takes away what the engine here has and those of the oldest phones lack. */
export function oldestPhone(): string {
  const { api, javascript } = browserTable();
  const lacking = (group: Identifier | undefined): string[] =>
    partsOf(group).flatMap(([name, thing]) => (IS_NAME.test(name) && phonesWithout(thing).length ? name : []));
  const calls = partsOf(javascript.builtins).flatMap(([owner, thing]) =>
    lacking(thing).flatMap((name) => [`${owner}.${name}`, `${owner}.prototype.${name}`]),
  );
  const all = [...calls, ...lacking(javascript.builtins), ...lacking(api)];
  return all.map((call) => `try { delete globalThis.${call} } catch {}`).join('\n');
}
