import { type HouseFigures, housesOf, MOST_APART, nameHouses, oddHouses, type Stay, sightOf } from './houses';
import type { Range } from './modes';
import { DEEDS } from './sight/Watcher';
import { percent, quantile, rounded } from './statistics';

/** How figures are worked out, checked and printed, for offline games and online matches alike. */

/** How a game or a match went. */
export interface Ending extends Stay {
  /** Those that the player sits at it, however fast the game runs. */
  readonly seconds: number;
  readonly survivors: number;
  /** Of each sleeper: what his first room came with, if he had sold it, in minutes of earning. */
  readonly furniture: readonly number[];
}

/** What every line tells. A figure that no game gives is null. */
export interface Line {
  readonly name: string;
  /** The share won. */
  readonly value: number;
  /** The median length of a won game, and of a lost one. */
  readonly minutes: number | null;
  readonly lostMinutes: number | null;
  readonly undecided: number;
  /** Sleepers alive at the end, on average. */
  readonly survivors: number;
  /** The median share of the time with a ghost in the player's own view. */
  readonly inSight: number | null;
  /** Seconds: nine of ten players have no longer time without one. */
  readonly longestGap: number | null;
  /** Minutes of earning: nine of ten rooms come with no more. */
  readonly furniture: number | null;
  readonly houses: Readonly<Record<string, HouseFigures>>;
  /** The aims that its figures miss. */
  readonly misses: readonly string[];
}

export const MOST_UNDECIDED = 0.02;
const LONGEST_GAP = 25;
/** In minutes of earning. */
const DEAREST_FURNITURE = 1;

/** Below every table. */
export const NOTES = [
  '"In sight" is the median share of the time with a ghost in the player\'s own view, from the ghosts\' setting out to his end.',
  'The gap is the longest time without one, in seconds, for nine players of ten. Who plays the ghost looks for doors.',
  '"Furniture" is what a room comes with, if it is sold, in minutes of earning: nine of ten rooms have no more.',
  `A house is "easier" or "harder" if it is won ${100 * MOST_APART} points more or less often than the others, and chance can't explain it.`,
];

export const minutesOf = ({ seconds }: Ending): number => seconds / 60;

export function outcomesOf(records: readonly Ending[]): Omit<Line, 'name' | 'misses'> {
  const won = records.filter(({ outcome }) => outcome === 'won');
  const lost = records.filter(({ outcome }) => outcome === 'lost');
  return {
    value: rounded(won.length / records.length, 3),
    minutes: quantile(won, minutesOf, 0.5, 1),
    lostMinutes: quantile(lost, minutesOf, 0.5, 1),
    undecided: rounded(1 - (won.length + lost.length) / records.length, 3),
    survivors: rounded(records.reduce((sum, { survivors }) => sum + survivors, 0) / records.length, 1),
    ...sightOf(records),
    furniture: quantile(
      records.flatMap(({ furniture }) => furniture),
      (minutes) => minutes,
      0.9,
      2,
    ),
    houses: housesOf(records),
  };
}

/** Adds the aim to the misses if there is one and the figure lies outside it. */
export function checkRange(misses: string[], name: string, figure: number | null, aim: Range | undefined): void {
  if (!aim || figure === null) return;
  const [least, most] = aim;
  if (figure < least || figure > most) misses.push(`${name} ${least}–${most}`);
}

/** What steady players see, what their rooms come with, and whether each house is as hard as the others. */
export function checkHouses(misses: string[], line: Omit<Line, 'misses'>, leastInSight: number): void {
  checkRange(misses, 'in sight', line.inSight, [leastInSight, 1]);
  checkRange(misses, 'gap', line.longestGap, [0, LONGEST_GAP]);
  checkRange(misses, 'furniture', line.furniture, [0, DEAREST_FURNITURE]);
  misses.push(...oddHouses(line.houses));
}

type Columns<Figures> = Record<string, (figures: Figures) => string | number | null | undefined>;

/** The lines of a table: names and outcomes first, misses last, and these columns between them. */
export function laidOut<Figures extends Line>(all: readonly Figures[], more: Columns<Figures>): string[] {
  const columns: Columns<Figures> = {
    wins: ({ value }) => percent(value),
    'won in': ({ minutes }) => minutes?.toFixed(1),
    'lost in': ({ lostMinutes }) => lostMinutes?.toFixed(1),
    undecided: ({ undecided }) => percent(undecided),
    alive: ({ survivors }) => survivors.toFixed(1),
    'in sight': ({ inSight }) => percent(inSight),
    gap: ({ longestGap }) => longestGap,
    furniture: ({ furniture }) => furniture?.toFixed(1),
    ...more,
    'by house': ({ houses }) => nameHouses(houses),
  };
  const lines = [
    ['', ...Object.keys(columns), 'misses'],
    ...all.map((figures) => [
      figures.name,
      ...Object.values(columns).map((cell) => String(cell(figures) ?? '-')),
      figures.misses.join(', '),
    ]),
  ];
  return aligned(lines);
}

/** In how many lines of each of the two usual players all aims hold. */
export function tallyOf(all: readonly Line[]): string {
  const tallies = ['steady', 'beginner'].flatMap((player) => {
    const lines = all.filter(({ name }) => name.endsWith(` ${player}`));
    const held = lines.filter(({ misses }) => !misses.length);
    return lines.length ? `${held.length} of ${lines.length} lines of the ${player} player` : [];
  });
  return tallies.length ? `All aims hold in ${tallies.join(' and ')}.` : '';
}

/** What steady players saw in each house, and what the ghosts did meanwhile that they didn't see. */
export function unseenTable(all: readonly Line[]): string[] {
  const lines = all.flatMap(({ name, houses }) =>
    name.endsWith(' steady')
      ? Object.entries(houses).map(([house, { inSight, longestGap, unseen }]) => [
          `${name}, ${house}`,
          percent(inSight) ?? '-',
          String(longestGap ?? '-'),
          ...unseen.map((share) => percent(share) ?? '-'),
        ])
      : [],
  );
  return lines.length ? ['', ...aligned([['Unseen ghosts', 'in sight', 'gap', ...DEEDS], ...lines])] : [];
}

function aligned(lines: readonly (readonly string[])[]): string[] {
  const padded = (cell: string, column: number, line: readonly string[]): string => {
    const width = Math.max(...lines.map((other) => other[column]?.length ?? 0));
    return column === 0 || column === line.length - 1 ? cell.padEnd(width) : cell.padStart(width);
  };
  return lines.map((line) => line.map(padded).join('  ').trimEnd());
}
