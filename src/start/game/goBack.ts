import { UI } from '../../foundation/define/UIDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { mainMenuKey } from '../../menus/modes/startRoad';
import { ViewMgr } from '../../ui/views/ViewMgr';

/** They belong to the game that is being played, and don't cover it. */
const IN_GAME: readonly UI[] = [UI.GAME, UI.GUIDE_GAME_TIPS];

/** The browser's "back" closes the top dialog, or leads from the game to its pause. Only the menu lets the player leave. */
export function goBack(): boolean {
  const views = ViewMgr.inst;
  const top = views.getPile().findLast((key) => !IN_GAME.includes(key));
  if (top === mainMenuKey()) return false;
  if (top === undefined) EventMgr.inst.fire(Evt.GO_BACK);
  else views.getView(top)?.goBack();
  return true;
}
