/**
 * What the operator can change without a new build: counts, seconds and flags by short names. Values that come from
 * the server may be texts; a key that nobody has set is absent.
 */
export interface LimitConfig {
  [key: string]: number | string | undefined;
}
