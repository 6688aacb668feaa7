import { Lg } from '../../foundation/define/Language';
import { LogicMgr } from '../../lockstep/LogicMgr';
import { FlashTextMgr } from '../../ui/toasts/FlashTextMgr';
import { FreeADMgr } from './FreeADMgr';

/** In an online match only who has a ticket may earn something with a video. He keeps it; for the others its button is grey. */
export function isVideoBarred(): boolean {
  return LogicMgr.inst.isNet && !FreeADMgr.inst.hasCount();
}

/** Asked at a tap on a video's button: who has no ticket for it is told so. */
export function lacksTicketOnline(): boolean {
  if (!isVideoBarred()) return false;
  FlashTextMgr.toast(Lg.FREE_AD.TIP_USE);
  return true;
}
