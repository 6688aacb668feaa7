import { UI, UIKey } from '../../foundation/define/UIDefine';
import { ViewLayerType } from '../../ui/views/LayerMgr';
import { ViewMgr } from '../../ui/views/ViewMgr';

const LAYERS = Object.values(ViewLayerType);

/**
 * No other screen lies over this one: a menu opens behind the dialogs that lead back to it. The game itself is no screen,
 * and the tutorial's tip covers nothing.
 */
export function isOnTop(screen: UI): boolean {
  const open = ViewMgr.inst.getShowRecords().filter((key) => key === screen || key !== UI.GUIDE_GAME_TIPS);
  const highest = Math.max(...open.map(layerOf));
  return (open.findLast((key) => layerOf(key) === highest) ?? UI.GAME) === screen;
}

function layerOf(key: UI): number {
  const entry = ViewMgr.inst.UIConfig[key];
  return entry ? LAYERS.indexOf(entry[UIKey.LAYER]) : 0;
}
