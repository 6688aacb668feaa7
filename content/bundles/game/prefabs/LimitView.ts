/*
 * Offers the mode with endless coins for a video, with ad markers beside the window.
 */
import { at, holding, panel, paragraph, screen, text, videoButton } from '../../../kit';
import { adMarkers, illustration, showcase } from '../menu/offers';

/**
 * Held by the showcase, near its lower edge; the illustration is moved up by 36 to make room.
 */
const riches = at(0, -104, text('_amount', '99999999!', 'gain', { size: 62 }));

export default screen('LimitView', [
  at(
    0,
    -10,
    panel('无限金币', 580, 720, [
      at(0, 92, holding(showcase(520, 300, at(0, 36, illustration('endlessCoins'))), riches)),
      at(0, -126, paragraph('_hint', '手速越快金币越多！\n但要小心噬眠者摧毁建筑哦~', 500)),
      at(0, -264, videoButton('btnVideo', '进入模式', { size: 'large' })),
    ]),
  ),
  ...adMarkers(538),
]);
