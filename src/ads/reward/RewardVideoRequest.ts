import { report } from '../../engine/host/report';
import type { Node } from '../../engine/tree/Node';
import { lacksTicketOnline } from '../../progression/tickets/ticketsOnline';

/** The node event with which a screen asks its reward button for a video. */
export const VIDEO_REQUEST = 'video';

/** The node event after which a reward button no longer shows that a video is on its way. */
export const NEW_OFFER = 'newOffer';

/** What the event carries. It runs exactly once, perhaps before the request returns, and without a `this`. */
export type RewardVideoRequest = (watched: boolean) => void;

/**
 * Plays a rewarded video, for every reward button there is. The button needs an `AdEventComponent` with `isRewardVideo`,
 * and in an online match the player a ticket.
 */
export function requestVideo(button: Node, cb: RewardVideoRequest): void {
  if (lacksTicketOnline()) return cb(false);
  if (button.hears(VIDEO_REQUEST)) return button.emit(VIDEO_REQUEST, cb);
  report(new Error(`"${button.name}" is no reward button`));
  cb(false);
}

/** For a list whose buttons offer other things from now on, as on another tab. A video that is on its way pays as before. */
export function offerAnew(list: Node): void {
  list.emit(NEW_OFFER);
  for (const child of list.children) offerAnew(child);
}
