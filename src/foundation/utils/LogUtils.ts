import { App } from '../channels/App';

let on = App.LOG;

/** The log for developers: silent unless the channel wants it. Callers put their own name in front, in brackets. */
export const LogUtils = {
  init(enabled: boolean): void {
    on = enabled;
  },
  log(...args: unknown[]): void {
    if (on) console.log(...args);
  },
  warn(...args: unknown[]): void {
    if (on) console.warn(...args);
  },
  error(...args: unknown[]): void {
    if (on) console.error(...args);
  },
  assert(condition: unknown, ...args: unknown[]): void {
    if (on) console.assert(Boolean(condition), ...args);
  },
};
