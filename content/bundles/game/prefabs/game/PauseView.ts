/*
 * Lays out the pause dialog over a backdrop: an illustration, a button that continues and one for
 * the main menu. The panel gets no close button.
 */
import { at, backdrop, band, button, glow, mainButton, panel, screen } from '../../../../kit';
import { adMarkers, illustration } from '../../menu/offers';

export default screen('PauseView', [
  backdrop(),
  panel(
    '暂停',
    580,
    720,
    [
      at(0, 94, band(520, 300, [glow(300), illustration('truce')])),
      at(0, -146, mainButton('btnContinue', '继续游戏')),
      at(0, -274, button('btnMain', 'purple', '返回主界面', { icon: 'house', width: 340 })),
    ],
    { close: false, titleName: 'labTitle' },
  ),
  ...adMarkers(528),
]);
