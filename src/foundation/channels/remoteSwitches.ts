import { App } from './App';
import type { LimitConfig } from './LimitConfig';

let delivered: LimitConfig | undefined;
/** The operator may hand over the same record again. A 0 in it has come from "0" by then, and stays. */
const merged = new WeakSet<LimitConfig>();

/**
 * The switches that hold now. `GameMgr` offers the same; this is for those that it calls itself, and that can't import it
 * for that reason.
 */
export function getLimitConfig(): LimitConfig {
  return delivered ?? App.LIMIT_CONFIG;
}

/** Takes what the operator has sent. Where that has nothing or the number 0, the channel's own value holds; "0" is 0. */
export function setLimitConfig(config?: LimitConfig | null): void {
  delivered = config ?? undefined;
  if (!config) return;
  for (const [key, usual] of Object.entries(App.LIMIT_CONFIG)) {
    const isSet = config[key] || (merged.has(config) && typeof config[key] === 'number');
    config[key] = isSet ? Number(config[key]) : usual;
  }
  merged.add(config);
}
