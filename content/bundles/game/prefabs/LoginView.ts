/*
 * Tells the player that the login failed and offers two ways on, quitting or logging in; the
 * window has no close button.
 */
import { at, button, panel, paragraph, row, screen } from '../../../kit';
import { illustration } from '../menu/offers';

export default screen('LoginView', [
  panel(
    '还没进门',
    600,
    620,
    [
      at(0, 76, illustration('lockedOut')),
      at(0, -102, paragraph('labContext', '登录失败,请检查设备或是\n否有登录华为账号', 520)),
      at(0, -228, row([button('btnQuit', 'purple', '退出游戏'), button('btnLogin', 'orange', '登录游戏')])),
    ],
    { close: false },
  ),
]);
