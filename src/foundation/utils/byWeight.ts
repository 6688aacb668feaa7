/** Weights of tables and switches may be texts: the whole number they begin with counts. */
export type Weight = number | string;

export const wholeNumber = (value: Weight): number => Number.parseInt(String(value), 10) || 0;

/**
 * Which entry a draw from 0 to 1 hits when each is as wide as its weight. The very first entry is also what comes out
 * when there is nothing to weigh.
 */
export function indexByWeight(weights: readonly Weight[], draw: number): number {
  const widths = weights.map(wholeNumber);
  const total = widths.reduce((sum, width) => sum + width, 0);
  let rest = Math.ceil(draw * total) - 1;
  for (const [index, width] of widths.entries()) {
    if (rest < width) return index;
    rest -= width;
  }
  return 0;
}
