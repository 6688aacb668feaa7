import type { ViewMgr } from '../shell/views/ViewMgr';

/** All that the lockstep game calls outside itself. It may not import these managers, because they import it. */
export interface AboveLockstep {
  readonly ViewMgr: Pick<ViewMgr, 'show'>;
}

/** Filled before anything runs, but after the modules are loaded: read it inside functions only. */
export let above: AboveLockstep;

export function connectLockstep(managers: AboveLockstep): void {
  above = managers;
}
