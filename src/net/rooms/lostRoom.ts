import { dropPageSetting } from '../../engine/host/page';
import { StorageKey } from '../../foundation/define/const/Def';
import { StorageMgr } from '../../foundation/save/StorageMgr';

/** So long a room waits for its silent owner. */
const KEPT_MS = 600_000;

interface LostRoom {
  readonly roomid: number;
  /** When the player was last there, in milliseconds. */
  readonly seenAt: number;
}

/**
 * While the player waits for friends, his page may be loaded anew, or the phone may need its memory: often he has just
 * gone to another app to invite them. The device remembers the room, so that the next start leads back into it.
 */
export function rememberRoom(roomid: number): void {
  // The link that led to some room has done its work. It would win over this one.
  dropPageSetting('roomId');
  StorageMgr.inst.setJson(StorageKey.Room, { roomid, seenAt: Date.now() });
}

/** The player has left it in an orderly way. */
export function forgetRoom(): void {
  StorageMgr.inst.setString(StorageKey.Room, '');
}

/** The room in which the last run ended, if it may still be there. It is told once. */
export function takeLostRoom(): number | undefined {
  const lost = StorageMgr.inst.getJson<LostRoom>(StorageKey.Room);
  if (!lost) return undefined;
  forgetRoom();
  return Date.now() - lost.seenAt < KEPT_MS ? lost.roomid : undefined;
}
