import { UI } from '../../foundation/define/UIDefine';
import { ViewMgr } from '../../ui/views/ViewMgr';

/** No other screen lies over this one. The game itself is no screen, and the tutorial's tip covers nothing. */
export function isOnTop(screen: UI): boolean {
  const top = ViewMgr.inst.getPile().findLast((key) => key === screen || key !== UI.GUIDE_GAME_TIPS);
  return (top ?? UI.GAME) === screen;
}
