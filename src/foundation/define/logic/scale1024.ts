/** A share of so many per cent, as the lockstep game writes it. */
export const per1024 = (perCent: number): number => Math.ceil((perCent * 1024) / 100);

/**
 * `value × ratio >> 10` as the lockstep game means it: the exact product divided by 1024 and rounded down, below zero
 * too. The operator `>>` itself would cut the product to 32 bits.
 */
export function scale1024(value: number, ratio: number): number {
  // Adding 0 turns -0, which whole numbers don't have, into 0.
  const product = value * ratio + 0;
  const isExact = Math.abs(product) <= Number.MAX_SAFE_INTEGER;
  if (isExact || !Number.isInteger(value) || !Number.isInteger(ratio)) return Math.floor(product / 1024);
  return Number((BigInt(value) * BigInt(ratio)) >> 10n);
}
