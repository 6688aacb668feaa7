import { Lg } from '../foundation/define/Language';
import { fmt } from '../foundation/utils/texts';
import { LogicMgr } from '../lockstep/LogicMgr';
import { settleMatch } from '../menus/results/settle';
import { NetMgr } from './NetMgr';
import { hasSeenEnd } from './ownRoom';
import { ERR } from './protocol/MsgDefine';

/**
 * There is no way back into the player's match. Gives the words that tell him why. Nobody has to pay for what a server has
 * lost: he gets what a defeat would have brought him by now.
 */
export function endLostMatch(error: ERR): string {
  const net = NetMgr.inst;
  const { wasAwayTooLong } = net;
  const core = LogicMgr.inst.realityCore;
  // Another page of his may have been there too.
  const isServersLoss = error === ERR.ROOM_MISS && !wasAwayTooLong && !hasSeenEnd(net.roomid);
  if (core && isServersLoss) return fmt(Lg.ROOM.SERVER_LOST, settleMatch(core, false).coin);
  net.closeConnect();
  return wasAwayTooLong ? Lg.ROOM.MATCH_OVER : Lg.ROOM.LINE_LOST;
}
