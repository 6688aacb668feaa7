import { StorageKey } from '../foundation/define/const/Def';
import { StorageMgr } from '../foundation/save/StorageMgr';

/** After that, the others have finished it too. */
const LONGEST_MATCH_MS = 20 * 60_000;

/**
 * A match is lost with its page, when that is loaded anew or the phone needs its memory. The others play on. The device
 * remembers it, so that the next start can say what has happened.
 */
export function rememberMatch(): void {
  StorageMgr.inst.setString(StorageKey.Match, String(Date.now()));
}

/** The player has left it in an orderly way. */
export function forgetMatch(): void {
  StorageMgr.inst.setString(StorageKey.Match, '');
}

/** Whether the last start ended in a match that may still go on. It is told once. */
export function takeLostMatch(): boolean {
  const begun = Number(StorageMgr.inst.getString(StorageKey.Match));
  if (begun) forgetMatch();
  return Date.now() - begun < LONGEST_MATCH_MS;
}
