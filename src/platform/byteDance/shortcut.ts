import { attempt } from '../../engine/host/report';
import { host } from '../host';

/** Puts the game on the phone's desktop, and tells whether it is there. */
export function addShortcut(cb: (added: boolean) => void): void {
  const fail = (): void => cb(false);
  if (!host.byteDance) return fail();
  attempt(() => host.byteDance?.addShortcut({ success: () => cb(true), fail }), fail);
}

export function hasShortcut(cb: (exists: boolean) => void): void {
  const fail = (): void => cb(false);
  if (!host.byteDance) return fail();
  attempt(() => host.byteDance?.checkShortcut({ success: ({ status }) => cb(status?.exist ?? false), fail }), fail);
}
