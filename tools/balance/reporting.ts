import type { GameRecord } from './GameRecord';
import type { Range } from './modes';

/** How figures are worked out, checked and printed, for offline games and online matches alike. */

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
  /** The aims that its figures miss. */
  readonly misses: readonly string[];
}

export type Ending = Pick<GameRecord, 'outcome' | 'seconds' | 'survivors'>;

export const MOST_UNDECIDED = 0.02;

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
  };
}

export function quantile<Game>(
  records: readonly Game[],
  figure: (record: Game) => number,
  share: number,
  digits = 0,
): number | null {
  const sorted = records.map(figure).sort((a, b) => a - b);
  const found = sorted[Math.round((sorted.length - 1) * share)];
  return found === undefined ? null : rounded(found, digits);
}

export function rounded(figure: number, digits = 0): number {
  return Number(figure.toFixed(digits));
}

export function percent(share: number | null): string | null {
  return share === null ? null : `${Math.round(share * 100)}%`;
}

/** Adds the aim to the misses if the figure lies outside it. */
export function checkRange(misses: string[], name: string, figure: number | null, [least, most]: Range): void {
  if (figure !== null && (figure < least || figure > most)) misses.push(`${name} ${least}–${most}`);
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
    ...more,
  };
  const lines = [
    ['', ...Object.keys(columns), 'misses'],
    ...all.map((figures) => [
      figures.name,
      ...Object.values(columns).map((cell) => String(cell(figures) ?? '-')),
      figures.misses.join(', '),
    ]),
  ];
  const padded = (cell: string, column: number, line: readonly string[]): string => {
    const width = Math.max(...lines.map((other) => other[column]?.length ?? 0));
    return column === 0 || column === line.length - 1 ? cell.padEnd(width) : cell.padStart(width);
  };
  return lines.map((line) => line.map(padded).join('  ').trimEnd());
}
