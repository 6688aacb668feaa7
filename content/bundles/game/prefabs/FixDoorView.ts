import { acceptButton, at, declineButton, hidden, offerPanel, paragraph, picture, screen } from '../../../kit';

/** The player's door has fallen, and a video would put it up again. */
export default screen('FixDoorView', [
  offerPanel('房门被砸坏了！', [
    at(0, 46, picture('_scene', 'game', 'offer/fixDoor')),
    at(0, -200, paragraph('labDes', '立即恢复门的所有血量并提升1级\n(如果是满级则不提升)', 540)),
  ]),
  acceptButton('btnVideo', '立即补救'),
  hidden(acceptButton('btnCusVideo', '点击体验15S 立即补救', 'labCusTitle')),
  declineButton('btnNormal', '下次一定', 'labNormal'),
]);
