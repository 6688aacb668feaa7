import type { FileMgr } from '../menus/debug/FileMgr';
import type { Action } from '../net/protocol/messages';
import type { SkinMgr } from '../progression/skins/SkinMgr';
import type { FlashTextMgr } from '../ui/toasts/FlashTextMgr';

/** A front's line to the room server. */
export interface RoomLink {
  /** There is no server: own actions are filed at once. */
  readonly isSingle: boolean;
  isRoomConnectOK(): boolean;
  sendAction(action: Action): void;
  /** Asks for all actions from this `msgIndex` on. */
  frameSync(start: number): void;
  reset(): void;
}

/**
 * All that the lockstep game calls outside itself. It may not import these managers, because they import it. Nothing
 * that they answer may find its way into the state of a match.
 */
export interface AboveLockstep {
  readonly NetMgr: RoomLink;
  readonly FileMgr: Pick<FileMgr, 'pushRand'>;
  readonly FlashTextMgr: Pick<typeof FlashTextMgr, 'toast'>;
  readonly SkinMgr: Pick<SkinMgr, 'getCfgByIndex' | 'getSkinResByIndexLevel'>;
}

/** Filled before anything runs, but after the modules are loaded: read it inside functions only. */
export let above: AboveLockstep;

export function connectLockstep(managers: AboveLockstep): void {
  above = managers;
}
