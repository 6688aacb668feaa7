import { Lg } from '../../foundation/define/Language';
import { Utils } from '../../foundation/utils/Utils';
import type { QueryParams } from '../launchQuery';

/** One of the lines that make a friend curious, at random. */
export function shareLine(): string {
  return Utils.randArray(Lg.SHARE_CONTENT);
}

/** The title of an invitation that leads to a room. */
export function roomTitle({ roomId }: QueryParams): string | undefined {
  return roomId ? Utils.fmt(Lg.ROOM.NET_ROOM_INVITE, roomId) : undefined;
}
