/*
 * Tells two friends that their games differ in version, and offers a reload to bring them
 * together.
 */
import { at, button, panel, screen, text } from '../../../kit';
import { illustration } from '../menu/offers';

export default screen('OldVersionView', [
  panel('版本不一样', 580, 590, [
    at(0, 82, illustration('net/coop')),
    at(0, -88, text('labMessage', '你和好友有一位的游戏旧了\n重新加载一下就能更新', 'message', { size: 34 })),
    at(0, -210, button('btnOk', 'orange', '重新加载', { width: 300 })),
  ]),
]);
