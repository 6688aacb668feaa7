import { writeClipboard } from '../../engine/host/clipboard';
import { host } from '../../platform/host';

/** Puts a text where the player can paste it from, and tells whether that worked. */
export function setClipboard(text: string, done: (copied: boolean) => void): void {
  const app = host.weChat ?? host.byteDance;
  if (app) app.setClipboardData({ data: text, success: () => done(true), fail: () => done(false) });
  else writeClipboard(text).then(done);
}
