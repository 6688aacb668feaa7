import { attempt } from '../../engine/host/report';
import { host } from '../../platform/host';
import { onlyOnce } from '../../platform/onlyOnce';

/** Asks whether the game is on the phone's desktop. A host that doesn't know gives no answer. */
export function askForShortcut(cb: (installed: boolean) => void): void {
  attempt(() => host.quickGame?.hasShortcutInstalled?.({ success: (installed) => cb(Boolean(installed)) }));
}

/** Puts the game there unless it is. `done` says only that the host has finished: ask again to know how it went. */
export function installShortcut(done: () => void, refused = (): void => {}): void {
  const { quickGame } = host;
  const end = onlyOnce(done);
  const fail = (): void => {
    refused();
    end();
  };
  const install = (): unknown => attempt(() => quickGame?.installShortcut?.({ success: end, fail }), end);
  const success = (installed: unknown): unknown => (installed ? end() : install());
  attempt(() => quickGame?.hasShortcutInstalled?.({ success, fail: end }), end);
}
