import { acceptButton, at, declineButton, looping, offerPanel, paragraph, picture, screen, swing } from '../../../kit';

const skill = looping({ name: 'icon', parts: [{ type: 'Sprite' }] }, swing('y', 42, 54, 1.1));

/** Tells what a skill does before the player watches a video for it. */
export default screen('UseSkillView', [
  offerPanel(
    '一键装修',
    [
      at(0, 46, picture('_scene', 'gameui', 'offer/limelight')),
      skill,
      at(0, -200, paragraph('labDes', '60秒内，点一下自己的建筑\n它就直接升到满级', 540)),
    ],
    'labTitle',
  ),
  acceptButton('btnVideo', '立即使用'),
  declineButton('btnClose', '先不用'),
]);
