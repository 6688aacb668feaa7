import { LogicMgr } from '../lockstep/LogicMgr';
import { roomIdOf } from './launchQuery';
import type { LaunchOptions } from './MiniGameHost';

/** A friend's link leads into his room as soon as the menu is open. The newest one counts. Tells whether this was one. */
export function followLink(launch: LaunchOptions | undefined): boolean {
  const roomId = roomIdOf(launch);
  if (roomId) LogicMgr.inst.friendRoomId = roomId;
  return roomId !== undefined;
}
