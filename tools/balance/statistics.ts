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
