import { App } from './App';
import type { LimitConfig } from './LimitConfig';

let delivered: LimitConfig | undefined;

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
  for (const [key, usual] of Object.entries(App.LIMIT_CONFIG)) config[key] = config[key] ? Number(config[key]) : usual;
}
