import { Lg } from '../../foundation/define/Language';
import { LogicMgr } from '../../lockstep/LogicMgr';
import { FlashTextMgr } from '../../shell/toasts/FlashTextMgr';
import { FreeADMgr } from './FreeADMgr';

/** An online match can't wait for a video, so there a reward takes a ticket. Whoever has none is told so. */
export function lacksTicketOnline(): boolean {
  if (!LogicMgr.inst.isNet || FreeADMgr.inst.hasCount()) return false;
  FlashTextMgr.toast(Lg.FREE_AD.TIP_USE);
  return true;
}
