import { aboveAd, button, group, pin, popping } from '../../../kit';

/** Below whatever the match was asking when it stopped. */
export default aboveAd(
  group('WayOut', [
    pin({ bottom: 34, horizontalCenter: 0 }, popping(button('btnLeave', 'orange', '返回主界面', { width: 260 }))),
  ]),
);
