import { Lg } from '../../foundation/define/Language';
import { LogicMgr } from '../../lockstep/LogicMgr';
import { FlashTextMgr } from '../../shell/toasts/FlashTextMgr';
import { FreeADMgr } from './FreeADMgr';

/** In an online match only who has a ticket may earn something with a video. He keeps it; the others are told so. */
export function lacksTicketOnline(): boolean {
  if (!LogicMgr.inst.isNet || FreeADMgr.inst.hasCount()) return false;
  FlashTextMgr.toast(Lg.FREE_AD.TIP_USE);
  return true;
}
