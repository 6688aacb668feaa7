import type { Node } from '../../engine/tree/Node';
import type { VideoHeard } from '../../foundation/define/AskVideo';
import { Lg } from '../../foundation/define/Language';
import { lacksTicketOnline } from '../../progression/tickets/ticketsOnline';
import { FlashTextMgr } from '../../ui/toasts/FlashTextMgr';
import { LEFT_EARLY, videoShow } from '../VideoShow';
import { logAd } from './placement';
import { playVideo } from './playVideo';
import { VideoWaiting } from './VideoWaiting';

/** Runs exactly once, perhaps before the request returns, and without a `this`. */
export type RewardVideoRequest = VideoHeard;

/**
 * Plays a rewarded video, for every reward button there is. In an online match the player needs a ticket. If no video comes
 * he is told so. What goes wrong in a native shell has no code: the shell has told him already. One that he has watched for
 * something that can't be given any more pays his next request.
 */
export function requestVideo(button: Node, cb: RewardVideoRequest): void {
  if (lacksTicketOnline()) return void cb(false);
  logAd(button.name, 'rewarded video', 0);
  const stopWaiting = (button.get(VideoWaiting) ?? button.addComponent(VideoWaiting)).begin();
  const answered = (watched: boolean, code?: number): void => {
    stopWaiting();
    if (!watched && code && code !== LEFT_EARLY) FlashTextMgr.toast(Lg.FAILED_FLASH.SDK_NO_AD);
    if (cb(watched) === false && watched) videoShow.owe();
  };
  videoShow.ask(answered, playVideo);
}

/** For a list whose buttons offer other things from now on, as on another tab. A video that is on its way pays as before. */
export function offerAnew(list: Node): void {
  list.get(VideoWaiting)?.end();
  for (const child of list.children) offerAnew(child);
}
