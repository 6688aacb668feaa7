import { acceptButton, at, declineButton, offerPanel, paragraph, picture, screen } from '../../../kit';

/** A locked cell of the player's room opens for a video. */
export default screen('UnlockCellView', [
  offerPanel('上锁的箱子', [
    at(0, 46, picture('_scene', 'gameui', 'offer/unlock')),
    at(0, -200, paragraph('_text', '打开它，腾出一格空地\n里面藏着金币、闪电或一座建筑', 540)),
  ]),
  acceptButton('btnVideo', '立即解锁'),
  declineButton('btnClose', '先锁着'),
]);
