import { ease } from '../tween/ease';

export const CURVE_STEPS = 128;

const tables = new Map<string, Float64Array>();

/**
 * A curve's values at even steps from 0 to 1. A crowd reads thousands of them in a frame, and calling one of many
 * functions for each would leave as many boxed numbers to the garbage collector.
 */
export function curveTable(name: keyof typeof ease): Float64Array {
  let table = tables.get(name);
  if (!table) {
    // One more beyond the end, for a share that is rounded up to the whole.
    table = Float64Array.from({ length: CURVE_STEPS + 2 }, (_, i) => ease[name](Math.min(1, i / CURVE_STEPS)));
    tables.set(name, table);
  }
  return table;
}
