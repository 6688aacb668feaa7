import { at, holding, panel, paragraph, screen, text, videoButton } from '../../../kit';
import { adMarkers, illustration, showcase } from '../menu/offers';

const riches = at(0, -124, text('_amount', '99999999！', 'gain', { size: 62 }));

export default screen('LimitView', [
  panel('无限金币', 580, 780, [
    at(0, 92, holding(showcase(520, 360, at(0, 44, illustration('endlessCoins'))), riches)),
    at(0, -156, paragraph('_hint', '手速越快金币越多！\n但要小心噬眠者摧毁建筑哦~', 500)),
    at(0, -294, videoButton('btnVideo', '进入模式', { size: 'large' })),
  ]),
  ...adMarkers(590),
]);
