import { writeClipboard } from '../../engine/host/clipboard';
import { attempt } from '../../engine/host/report';
import { host } from '../../platform/host';

/** Puts a text where the player can paste it from, and tells whether that worked. */
export function setClipboard(text: string, done: (copied: boolean) => void): void {
  const app = host.weChat ?? host.byteDance;
  if (!app) return void writeClipboard(text).then(done);
  const fail = (): void => done(false);
  attempt(() => app.setClipboardData({ data: text, success: () => done(true), fail }), fail);
}
