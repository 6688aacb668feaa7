/*
 * Tells the player that the connection is gone; without a close button, `btnMain` is the one way
 * on that is offered here.
 */
import { at, button, panel, screen, text } from '../../../kit';
import { illustration } from '../menu/offers';

export default screen('ConnectErrorView', [
  panel(
    '掉线了',
    580,
    590,
    [
      at(0, 62, illustration('bittenCable')),
      at(0, -106, text('labMessage', '网络连接已断开', 'message', { size: 34 })),
      at(0, -210, button('btnMain', 'orange', '返回主界面', { width: 300 })),
    ],
    { close: false },
  ),
]);
