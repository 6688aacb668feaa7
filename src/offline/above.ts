import type { GuideMgr } from '../shell/guide/GuideMgr';
import type { ViewMgr } from '../shell/views/ViewMgr';

/** All that the offline game calls outside itself. It may not import these managers, because they import it. */
export interface AboveOffline {
  readonly ViewMgr: Pick<ViewMgr, 'show'>;
  readonly GuideMgr: Pick<GuideMgr, 'startId' | 'startGameGuide' | 'gotoSkip'>;
}

/** Filled before anything runs, but after the modules are loaded: read it inside functions only. */
export let above: AboveOffline;

export function connectOffline(managers: AboveOffline): void {
  above = managers;
}
