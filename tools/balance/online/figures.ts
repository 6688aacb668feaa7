import type { Range } from '../modes';
import { checkRange, type Line, laidOut, MOST_UNDECIDED, outcomesOf, percent, quantile, rounded } from '../reporting';
import { DEEDS, type OnlineSeen } from './OnlineSight';
import type { OnlineGame, OnlineRecord } from './playOnlineGame';
import { BEGINNERS_WAVE, BIGGEST_CROWD, MOST_ROGUE_WINS, ONLINE_ROOMS, VOTE_LADDER } from './rooms';

/** How much the players see. */
export interface Sight {
  /** The median share of the time, and the longest gap, in seconds, that nine of ten players stay below. */
  readonly inSight: number | null;
  readonly longestGap: number | null;
  /** Per cent of the time in which the ghosts did each of `DEEDS` out of sight. */
  readonly unseen: readonly number[];
  /** Per cent of each minute in which they see a ghost. */
  readonly minutes: readonly number[];
}

/** The matches of one line. Without a size they are of all sizes that the room is played in. */
export interface Run extends Pick<OnlineGame, 'room' | 'player'> {
  readonly size?: number;
  readonly records: readonly OnlineRecord[];
}

/** What they come to. */
export interface OnlineFigures extends Line {
  /** The wave that half of the matches see. */
  readonly wave: number | null;
  /** Nine of ten matches never have more ghosts at once. */
  readonly crowd: number | null;
  /** The share won on each map. */
  readonly maps: Readonly<Record<string, number>>;
  /** On each map, of the sleepers and of who plays the ghost. */
  readonly sights: Readonly<Record<string, Sight>>;
  /** Between steady duellists, by a rogue skill's id: the duels in which only one side took it, and that side's share. */
  readonly rogueSkills?: Readonly<Record<number, { readonly duels: number; readonly wins: number }>>;
}

export function onlineFigures(runs: readonly Run[]): OnlineFigures[] {
  const all = runs.map(figuresOf);
  const ladder = VOTE_LADDER.flatMap((room) => all.find(({ name }) => name === `${room} steady`) ?? []);
  return all.map((figures) => {
    const easier = ladder[ladder.indexOf(figures) - 1];
    if (!easier || figures.value < easier.value) return figures;
    return { ...figures, misses: [...figures.misses, `wins less than ${easier.name}`] };
  });
}

function figuresOf({ room, size, player, records }: Run): OnlineFigures {
  const maps = [...new Set(records.map(({ map }) => map))].sort();
  const figures = {
    name: `${room}${size ? `-${size}` : ''} ${player}`,
    ...outcomesOf(records),
    wave: quantile(records, ({ wave }) => wave, 0.5) || null,
    crowd: quantile(records, ({ crowd }) => crowd, 0.9),
    maps: Object.fromEntries(maps.map((name) => [name, outcomesOf(records.filter(({ map }) => map === name)).value])),
    sights: Object.fromEntries(
      maps.flatMap((name) => {
        const seen = records.filter(({ map }) => map === name).flatMap(({ sight }) => sight);
        const [sleepers, ghosts] = [false, true].map((isGhost) => seen.filter((each) => each.isGhost === isGhost));
        const ofGhosts = ghosts?.length ? [[`${name} (ghost)`, sightOf(ghosts)] as const] : [];
        return [[name, sightOf(sleepers ?? [])] as const, ...ofGhosts];
      }),
    ),
    rogueSkills: player === 'steady' ? rogueFigures(records) : undefined,
  };

  const { aims } = ONLINE_ROOMS[room];
  const misses: string[] = [];
  const check = (name: string, figure: number | null, range: Range): void => checkRange(misses, name, figure, range);
  check('crowd', figures.crowd, [0, BIGGEST_CROWD]);
  check('undecided', figures.undecided, [0, MOST_UNDECIDED]);
  if (aims) check('wins', figures.value, aims[player]);
  if (aims && player === 'steady') check('minutes', figures.minutes, aims.minutes);
  if (room === 'online-coop' && player === 'beginner' && (figures.wave ?? 0) < BEGINNERS_WAVE) {
    misses.push(`half see wave ${BEGINNERS_WAVE}`);
  }
  for (const [id, { wins }] of Object.entries(figures.rogueSkills ?? {}))
    check(`rogue skill ${id}`, wins, [0, MOST_ROGUE_WINS]);
  return { ...figures, misses };
}

function sightOf(players: readonly OnlineSeen[]): Sight {
  const mean = (deed: number): number =>
    players.reduce((sum, { unseen }) => sum + (unseen[deed] ?? 0), 0) / players.length;
  return {
    inSight: quantile(players, ({ inSight }) => inSight, 0.5, 2),
    longestGap: quantile(players, ({ longestGap }) => longestGap, 0.9),
    unseen: DEEDS.map((_, deed) => Math.round(100 * mean(deed))),
    minutes: Array.from({ length: Math.max(0, ...players.map(({ byMinute }) => byMinute.length)) }, (_, minute) => {
      const looks = players.flatMap(({ byMinute }) => (byMinute[minute] ? [byMinute[minute]] : []));
      const sum = (part: 0 | 1): number => looks.reduce((total, each) => total + each[part], 0);
      return Math.round((100 * sum(1)) / sum(0));
    }),
  };
}

function rogueFigures(records: readonly OnlineRecord[]): OnlineFigures['rogueSkills'] {
  const ids = new Set(records.flatMap(({ rogueSkills: { blue, red } }) => [...blue, ...red]));
  const entries = [...ids].flatMap((id) => {
    const duels = records.filter(({ rogueSkills: { blue, red } }) => blue.includes(id) !== red.includes(id));
    const won = duels.filter(
      ({ rogueSkills, outcome }) => outcome === (rogueSkills.blue.includes(id) ? 'won' : 'lost'),
    );
    return duels.length ? [[id, { duels: duels.length, wins: rounded(won.length / duels.length, 2) }] as const] : [];
  });
  return entries.length ? Object.fromEntries(entries) : undefined;
}

/** A table for people to read. */
export function onlineTable(all: readonly OnlineFigures[]): string {
  const table = laidOut(all, {
    wave: ({ wave }) => wave,
    crowd: ({ crowd }) => crowd,
    'by map': ({ maps }) =>
      Object.entries(maps)
        .map(([map, share]) => `${map} ${percent(share)}`)
        .join(' '),
  });
  const rogueLines = all.flatMap(({ name, rogueSkills }) => {
    const skills = Object.entries(rogueSkills ?? {}).map(
      ([id, { duels, wins }]) => `${id}: ${percent(wins)} of ${duels}`,
    );
    return skills.length ? `Rogue skills in ${name}, where only one side took them: ${skills.join(', ')}` : [];
  });
  const sightLines = all.flatMap(({ name, sights }) =>
    Object.entries(sights).map(
      ([map, { inSight, longestGap, unseen, minutes }]) =>
        `${`${name} on ${map}`.padEnd(46)} ${percent(inSight)?.padStart(4)}  ${String(longestGap).padStart(4)} s  ${unseen.join('/')}  ${minutes.join(' ')}`,
    ),
  );
  return [
    ...table,
    '',
    'Lengths, in minutes, and the last wave are medians. Nine of ten matches never see a bigger crowd of ghosts.',
    ...rogueLines,
    '',
    `In sight from the bed: the median share, nine of ten longest gaps, per cent unseen by ${DEEDS.join('/')}, and per cent seen by minute`,
    ...sightLines,
  ].join('\n');
}
