import { EGG_SKIN } from '../../foundation/define/Const';
import { RED_GHOST_FIND, RINGED_BED_ACTION_FIND } from '../../foundation/define/GameDefine';
import { UI } from '../../foundation/define/UIDefine';
import { GameEvent } from '../../foundation/events/GameEvent';
import { LogUtils } from '../../foundation/utils/LogUtils';
import { LogicRoomUtils } from '../../lockstep/core/LogicRoom';
import { BuildActionMgr } from '../../progression/buildActions/BuildActionMgr';
import { SkinMgr } from '../../progression/skins/SkinMgr';
import { ViewMgr } from '../../ui/views/ViewMgr';
import { OnlinePart } from '../OnlinePart';

/** What can be found in a match: another way for beds to move, and the red ghost's skin. */
export class Finds extends OnlinePart {
  override onLoad(): void {
    this.on(GameEvent.ADD_BUILDING, (building) => LogicRoomUtils.closesOwnRing(building) && this.findRing());
    // Shown when the steps of this frame are done.
    this.on(GameEvent.TWIN_FLOWER_NET, () => this.after(0, () => this.findRedGhost()));
  }

  /** The others play on, so no dialog covers the match: the collection shows the find afterwards. */
  private findRing(): void {
    const actions = BuildActionMgr.inst;
    if (actions.canUnlockById(RINGED_BED_ACTION_FIND)) return;
    actions.addCanUnlockById(RINGED_BED_ACTION_FIND);
    LogUtils.log('解锁建筑动作：', RINGED_BED_ACTION_FIND);
  }

  private findRedGhost(): void {
    const skins = SkinMgr.inst;
    if (skins.hasUnlockFindById(RED_GHOST_FIND)) return;
    skins.addUnlockFindById(RED_GHOST_FIND);
    ViewMgr.inst.show(UI.SKIN_EGG, EGG_SKIN.SKIN, RED_GHOST_FIND, () => {});
  }
}
