/** One measured figure. */
export interface Result {
  readonly name: string;
  readonly value: number;
  readonly unit: string;
  /** The other side's figure, from the same run, or the limit that the game keeps to. */
  readonly against: number;
  /** `value` for each `against`. */
  readonly ratio: number;
  /** The highest ratio that is still good. A figure without one is only watched. */
  readonly limit?: number;
}

export const result = (name: string, value: number, unit: string, against: number, limit?: number): Result => ({
  name,
  value,
  unit,
  against,
  ratio: value / against,
  limit,
});
