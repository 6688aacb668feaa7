/*
 * Builds the policy screen as a prefab tree: one growing panel around a column of three wide
 * buttons, of which btnPower starts hidden.
 */
import { button, column, group, growingPanel, hidden, popping, screen } from '../../../kit';

const WIDE = { width: 340 };

export default screen('PolicyView', [
  popping(
    growingPanel('政策与账号', 560, [
      group('_air', [], 0, 14),
      column(
        [
          button('btnUser', 'blue', '用户协议', WIDE),
          button('btnPrivacy', 'blue', '隐私政策', WIDE),
          hidden(button('btnPower', 'purple', '权限管理', WIDE)),
        ],
        { gap: 22 },
      ),
      group('_air', [], 0, 4),
    ]),
  ),
]);
