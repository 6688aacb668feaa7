/**
 * Two equality checks: one compares two fields strictly, the other compares JSON texts, so key
 * order counts.
 */
interface TilePicData {
  readonly scale: unknown;
  readonly index: unknown;
}

export function compareTilePicData(a: TilePicData, b: TilePicData): boolean {
  return a.scale === b.scale && a.index === b.index;
}

export function compareDressData(a: unknown, b: unknown): boolean {
  return JSON.stringify(a) === JSON.stringify(b);
}
