import { isNeededOn, type Setting, settingsOf } from './table';

type Values = Readonly<Record<string, string | undefined>>;

/** What a build for this channel goes without, for whoever has made it, and what hosts refuse. Empty when all is well. */
export function missingSettings(channel: string, values: Values): string {
  const missing = settingsOf(channel).filter(({ name }) => !values[name]);
  const needed = missing.filter((setting) => isNeededOn(setting, channel));
  const useful = missing.filter((setting) => !needed.includes(setting));
  // Often they are left over from a trial on this machine.
  const addresses = settingsOf(channel)
    .filter(({ name }) => values[name]?.startsWith('http:'))
    .map(({ name }) => `\n- ${name}=${values[name]}`);
  return [
    needed.length ? `This build isn't for players yet. It needs these settings:${list(needed)}` : '',
    addresses.length
      ? `Hosts allow only addresses that begin with https://, and refuse these:${addresses.join('')}`
      : '',
    useful.length ? `It also goes without these, which may be as you want it:${list(useful)}` : '',
  ]
    .filter(Boolean)
    .join('\n\n');
}

/** A line for each effect: many ads are missing in the same way. */
function list(settings: readonly Setting[]): string {
  const names = new Map<string, string[]>();
  for (const { name, without } of settings) names.set(without, [...(names.get(without) ?? []), name]);
  return [...names].map(([without, each]) => `\n- ${each.join(', ')}: ${without}.`).join('');
}
