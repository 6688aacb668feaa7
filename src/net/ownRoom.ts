import { dropPageSetting } from '../engine/host/page';
import { StorageKey } from '../foundation/define/const/Def';
import { HttpMgr } from '../foundation/http/HttpMgr';
import { StorageMgr } from '../foundation/save/StorageMgr';
import { LONGEST_SILENCE_IN_MATCH_MS } from './protocol/MsgDefine';

/** A browser grants a page only few writes, and the player's progress needs them more. */
const MS_BETWEEN_WRITES = 5 * 60_000;
/** So long a room or a match waits for a player whose page is gone, since he was last written to be there. */
const KEPT_MS = LONGEST_SILENCE_IN_MATCH_MS + MS_BETWEEN_WRITES;
/** Names this page among all of the player's. */
const PAGE = Math.random();

interface OwnRoom {
  readonly roomid: number;
  /** When the room server was heard, in milliseconds. */
  readonly seenAt: number;
  readonly page: number;
  /** By which the game server knows him, and so the room. Older games didn't write it. */
  readonly account?: string;
}

/** As the page before this one has left it; null when it is settled what has become of that. */
let left: OwnRoom | null | undefined;

const read = (): OwnRoom | null => StorageMgr.inst.getJson<OwnRoom>(StorageKey.Room);

/**
 * The device remembers in which room or match the player is. His page may be loaded anew there, or the phone may need its
 * memory: often he has just gone to another app to invite somebody. The next page asks the server what has become of it.
 */
export function rememberRoom(roomid: number): void {
  left = null;
  // The link that led to some room has done its work.
  dropPageSetting('roomId');
  const known = read();
  const isOwn = known?.roomid === roomid && known.page === PAGE;
  if (isOwn && Date.now() - known.seenAt < MS_BETWEEN_WRITES) return;
  const account = HttpMgr.inst.loggedInAs;
  StorageMgr.inst.setJson(StorageKey.Room, { roomid, seenAt: Date.now(), page: PAGE, account } satisfies OwnRoom);
}

/** The player has left it, or it is gone. What a newer page of his has written stays. */
export function forgetRoom(): void {
  const { page } = read() ?? {};
  if (page !== undefined && (page === PAGE || page === leftRoom()?.page))
    StorageMgr.inst.setString(StorageKey.Room, '');
  left = null;
}

/** The room in which the player was when his last page ended, until it is settled what has become of it. */
export function lostRoom(): number | undefined {
  return leftRoom()?.roomid;
}

/** Who the player was there. Nobody else is let in again. */
export function accountInLostRoom(): string | undefined {
  return leftRoom()?.account;
}

/** Whoever comes back to his match with a new page hasn't begun another one. Without a server, each is a new one. */
export function isFirstTimeIn(roomid: number): boolean {
  const counted = Number(StorageMgr.inst.getString(StorageKey.Match));
  StorageMgr.inst.setString(StorageKey.Match, String(roomid));
  return !roomid || counted !== roomid;
}

/** The player has seen the end of this match, and has what it has brought. */
export function rememberEnd(roomid: number): void {
  if (roomid) StorageMgr.inst.setString(StorageKey.EndedMatch, String(roomid));
}

export function hasSeenEnd(roomid: number): boolean {
  return StorageMgr.inst.getString(StorageKey.EndedMatch) === String(roomid);
}

function leftRoom(): OwnRoom | null {
  if (left === undefined) left = read();
  const isOver = left && Date.now() - left.seenAt > KEPT_MS;
  // Another page of his may have found out since.
  if (isOver || left?.page !== read()?.page) left = null;
  const { loggedInAs } = HttpMgr.inst;
  // Another player of the same phone may have logged in meanwhile.
  const isOthers = loggedInAs && left?.account && left.account !== loggedInAs;
  return isOthers ? null : left;
}
