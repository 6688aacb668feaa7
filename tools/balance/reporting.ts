import type { Range } from './modes';

/** How figures are worked out, checked and printed, for offline games and online matches alike. */

interface Line {
  readonly name: string;
  readonly misses: readonly string[];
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

/** The lines of a table: names first, misses last, and these columns between them. */
export function laidOut<Figures extends Line>(
  all: readonly Figures[],
  columns: Record<string, (figures: Figures) => string | number | null | undefined>,
): string[] {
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
