import { attempt } from '../../engine/host/report';
import { host } from '../../platform/host';

/** Asks whether the game is on the phone's desktop. A host that doesn't know gives no answer. */
export function askForShortcut(cb: (installed: boolean) => void): void {
  attempt(() => host.quickGame?.hasShortcutInstalled?.({ success: (installed) => cb(Boolean(installed)) }));
}
