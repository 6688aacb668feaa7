import type { Range } from '../modes';
import {
  checkHouses,
  checkRange,
  type Line,
  laidOut,
  MOST_UNDECIDED,
  NOTES,
  outcomesOf,
  tallyOf,
  unseenTable,
} from '../reporting';
import { mostApart, percent, quantile, rounded } from '../statistics';
import type { OnlineGame, OnlineRecord } from './playOnlineGame';
import { BEGINNERS_WAVE, BIGGEST_CROWD, LEAST_IN_SIGHT, MOST_ROGUE_WINS, ONLINE_ROOMS, VOTE_LADDER } from './rooms';

/** The matches of one line. Without a size they are of all sizes that the room is played in. */
export interface Run extends Pick<OnlineGame, 'room' | 'player'> {
  readonly size?: number;
  readonly records: readonly OnlineRecord[];
}

/** What they come to. */
export interface OnlineFigures extends Line {
  /** The wave that half of the matches see. */
  readonly wave: number | null;
  /** The most ghosts that were alive at once in any match. */
  readonly crowd: number | null;
  /** Between steady duellists, by a rogue skill's id: the duels in which only one side took it, and that side's share. */
  readonly rogueSkills?: Readonly<Record<number, { readonly duels: number; readonly wins: number }>>;
}

const FAIR_SHARE = 0.5;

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
  const figures = {
    name: `${room}${size ? `-${size}` : ''} ${player}`,
    ...outcomesOf(records),
    wave: quantile(records, ({ wave }) => wave, 0.5) || null,
    crowd: quantile(records, ({ crowd }) => crowd, 1),
    rogueSkills: player === 'steady' ? rogueFigures(records) : undefined,
  };

  const { aims } = ONLINE_ROOMS[room];
  const misses: string[] = [];
  const check = (name: string, figure: number | null, range?: Range): void => checkRange(misses, name, figure, range);
  check('crowd', figures.crowd, [0, BIGGEST_CROWD]);
  check('undecided', figures.undecided, [0, MOST_UNDECIDED]);
  if (player === 'steady') checkHouses(misses, figures, LEAST_IN_SIGHT);
  if (aims) check('wins', figures.value, aims[player]);
  if (aims && player === 'steady') check('minutes', figures.minutes, aims.minutes);
  if (room === 'online-coop' && player === 'beginner' && (figures.wave ?? 0) < BEGINNERS_WAVE) {
    misses.push(`half see wave ${BEGINNERS_WAVE}`);
  }
  for (const [id, { duels, wins }] of Object.entries(figures.rogueSkills ?? {}))
    check(`rogue skill ${id}`, wins, [0, mostRogueWins(duels)]);
  return { ...figures, misses };
}

/** A skill that decides nothing wins half of its duels, but in few duels it may seem to decide them. */
function mostRogueWins(duels: number): number {
  const standardError = Math.sqrt((FAIR_SHARE * (1 - FAIR_SHARE)) / duels);
  return rounded(FAIR_SHARE + mostApart(MOST_ROGUE_WINS - FAIR_SHARE, standardError), 2);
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
  });
  const rogueLines = all.flatMap(({ name, rogueSkills }) => {
    const skills = Object.entries(rogueSkills ?? {}).map(
      ([id, { duels, wins }]) => `${id}: ${percent(wins)} of ${duels}`,
    );
    return skills.length ? `Rogue skills in ${name}, where only one side took them: ${skills.join(', ')}` : [];
  });
  return [
    ...table,
    '',
    'Lengths, in minutes, and the last wave are medians. The crowd is the most ghosts that were alive at once in any match.',
    ...NOTES,
    ...rogueLines,
    tallyOf(all),
    ...unseenTable(all),
  ].join('\n');
}
