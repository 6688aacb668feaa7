import { button, group, pin, popping, stretched } from '../../../kit';

/** Below the sign that the match waits. */
export default stretched(
  group('WayOut', [
    pin({ top: 415, horizontalCenter: 0 }, popping(button('btnLeave', 'orange', '返回主界面', { width: 260 }))),
  ]),
);
