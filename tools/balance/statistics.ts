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

/** Chance explains so many standard errors. */
const CHANCE = 2.5;

/** How far a share may lie from where it should: so far in any case, and farther in few games, as chance would have it. */
export function mostApart(most: number, standardError: number): number {
  return Math.max(most, CHANCE * standardError);
}
