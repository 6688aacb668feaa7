import { UI } from '../../../foundation/define/UIDefine';
import { ViewMgr } from '../ViewMgr';

/** No other screen lies over this one. The game itself is no screen, and the tutorial's tip covers nothing. */
export function isOnTop(screen: UI): boolean {
  const top = ViewMgr.inst.getShowRecords().findLast((key) => key === screen || key !== UI.GUIDE_GAME_TIPS);
  return (top ?? UI.GAME) === screen;
}
