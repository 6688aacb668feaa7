import type { UI } from '../../foundation/define/UIDefine';
import type { ParamsOf } from '../../foundation/define/ViewParams';
import { LogicMgr } from '../../lockstep/LogicMgr';
import { BaseView } from '../../ui/views/BaseView';

/** The HUD of an online match, as a screen: whoever ends the match closes it by its key. `Hud` and its parts fill it. */
export class GameView extends BaseView<'ui/game/GameView', UI.GAME> {
  static readonly viewName = 'ui/game/GameView';

  protected override onInit(...[hud]: ParamsOf<UI.GAME>): void {
    this.node.add(hud);
    // The room's screen stays for half a second, and would wear it.
    this.node.siblingIndex = 0;
    // The match may have ended while the screen loaded.
    if (!LogicMgr.inst.isNet) this.close();
  }
}
