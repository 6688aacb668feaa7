import { Lg } from '../../foundation/define/Language';
import { HttpMgr } from '../../foundation/http/HttpMgr';
import { FAILED } from '../../foundation/http/HttpResult';
import { LogicMgr } from '../../lockstep/LogicMgr';
import { FlashTextMgr } from '../../shell/toasts/FlashTextMgr';
import { NetMgr } from '../NetMgr';
import type { ROOM_TYPE } from '../protocol/MsgDefine';

/**
 * The two ways into a room. Its screen opens when the room server has answered; what fails ends in a toast, and so does
 * everything in a build without a server.
 */

export function openNewRoom(type: ROOM_TYPE): void {
  if (!HttpMgr.inst.hasServer) return FlashTextMgr.toast(Lg.MAIN.NET_NOT_OPEN);
  HttpMgr.inst.getServerInfo(({ err, msg = FAILED.status.msg, server }) => {
    if (err || !server) return FlashTextMgr.toast(msg);
    const net = NetMgr.inst;
    net.connectRoom(server, net.openid, () => net.createRoom(net.openid, type));
  });
}

/** `failed` runs when there is no such room, or nobody to ask. */
export function enterRoomOf(roomid: number | string, failed = (): void => {}): void {
  if (!HttpMgr.inst.hasServer) return FlashTextMgr.toast(Lg.MAIN.NET_NOT_OPEN);
  HttpMgr.inst.getRoomInfo(roomid, ({ err, msg = FAILED.status.msg, ws }) => {
    if (err || !ws) {
      LogicMgr.inst.removeFriendRoom();
      FlashTextMgr.toast(msg);
      return failed();
    }
    const net = NetMgr.inst;
    // Only now: a wrong number must not cost the room that the player is in.
    if (net.roomid) net.exitRoom();
    net.roomServer = { url: ws };
    net.connectByServer(net.roomServer, () => net.enterRoom(roomid));
  });
}
