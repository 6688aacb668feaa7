import { ALL, CHANNELS, type ChannelName, isNeededOn, SETTINGS, type Setting, settingsOf } from './table';

const [START, END] = ['<!-- These tables are written from tools/settings/table.ts -->', '<!-- Here they end -->'];

interface Group {
  readonly title: string;
  readonly settings: readonly Setting[];
}

/** What all channels share, and then what each has for itself. */
function groups(): Group[] {
  const isShared = ({ on }: Setting): boolean => on.length === ALL.length;
  const own = ALL.map((channel) => ({
    title: `${CHANNELS[channel]}: \`CHANNEL=${channel}\``,
    settings: settingsOf(channel).filter((setting) => !isShared(setting)),
  }));
  const shared = { title: 'Every channel', settings: (SETTINGS as readonly Setting[]).filter(isShared) };
  return [shared, ...own].filter(({ settings }) => settings.length);
}

/** The page for publishers with the tables as they are now. */
export function withTables(page: string): string {
  const [before, rest = ''] = page.split(START);
  const after = rest.split(END)[1];
  if (after === undefined) throw new Error('the page has no place for the tables');
  return `${before}${START}\n\n${groups().map(tableOf).join('\n\n')}\n\n${END}${after}`;
}

function tableOf({ title, settings }: Group): string {
  const rows = settings.map((setting) => {
    const example = setting.example ? `, such as \`${setting.example}\`` : '';
    return `| \`${setting.name}\` | ${needOf(setting)} | ${setting.is}${example} | ${setting.without} |`;
  });
  return [`### ${title}`, '', '| setting | | what it is | without it |', '|---|---|---|---|', ...rows].join('\n');
}

function needOf(setting: Setting): string {
  const on = setting.on.filter((channel: ChannelName) => isNeededOn(setting, channel));
  if (on.length === setting.on.length) return '**needed**';
  return on.length ? `**needed** on ${on.join(', ')}` : 'useful';
}

/** A file of settings to copy and to fill in. Those of several channels stand where they are needed first. */
export function envExample(): string {
  const told = new Set<string>();
  const parts = groups().map(({ title, settings }) => {
    const fresh = settings.filter(({ name }) => !told.has(name));
    for (const { name } of fresh) told.add(name);
    const lines = fresh.map((setting) => {
      const need = needOf(setting).replaceAll('*', '');
      return `# ${setting.is} (${need}). Without it: ${setting.without}.\n#${setting.name}=${setting.example ?? ''}`;
    });
    const others = settings.filter((setting) => !fresh.includes(setting)).map(({ name }) => name);
    const see = others.length ? [`# From above: ${others.join(', ')}`] : [];
    return [`## ${title.replaceAll('`', '')}`, ...see, ...lines].join('\n\n');
  });
  return `# Copy this file to .env.production.local, take away the # before the settings that you have, and fill them in.\n\n${parts.join('\n\n\n')}\n`;
}
