import { attempt } from '../../engine/host/report';
import type { SystemInfo } from '../../platform/host';
import { host } from '../../platform/host';

let known: { readonly of: object; readonly system: SystemInfo | undefined } | undefined;

/** Asking the host is slow, so it is asked once. */
export function quickGameSystem(): SystemInfo | undefined {
  const { quickGame } = host;
  if (!quickGame) return undefined;
  if (known?.of !== quickGame) known = { of: quickGame, system: attempt(() => quickGame.getSystemInfoSync()) };
  return known.system;
}

/** Whether the phone maker's host is there, and at least so new. */
export function isHostSince(version: number): boolean {
  return Number(quickGameSystem()?.platformVersionCode) >= version;
}
