import { Lg } from '../../foundation/define/Language';
import { FRAME_INTERVAL, GAME_HARD_TIME, SECOUND } from '../../foundation/define/LogicDefine';
import { UI } from '../../foundation/define/UIDefine';
import { GameEvent } from '../../foundation/events/GameEvent';
import { fmt } from '../../foundation/utils/texts';
import { setLabel } from '../../ui/nodes/labels';
import { ViewMgr } from '../../ui/views/ViewMgr';
import { HardSelectView } from '../dialogs/HardSelectView';
import { OnlinePart } from '../OnlinePart';

const RESULT_SECONDS = 10;

/** A co-op match begins with a vote on how strong its ghosts are, and tells what it has come to. */
export class Vote extends OnlinePart {
  private isCounted = false;

  override onLoad(): void {
    if (this.core.isNoramleMode) HardSelectView.preload();
    this.on(GameEvent.HARD_SELECTED, () => {
      this.isCounted = true;
    });
  }

  override onStart(): void {
    const { isNoramleMode, stream } = this.core;
    // Whoever comes back to his match has nothing to choose any more.
    const isOver = stream.offsetFrame * FRAME_INTERVAL > GAME_HARD_TIME * SECOUND;
    if (isNoramleMode && !isOver) ViewMgr.inst.show(UI.HARD_SELECT);
  }

  override lateUpdate(): void {
    if (!this.isCounted) return;
    this.isCounted = false;
    this.showResult();
  }

  /** The flames of hell burn all night. */
  private showResult(): void {
    const { gameHard, isHell } = this.core;
    const { warningHard, warningHell, labHardTip, labHardValue } = this.scene.mount('VoteResult');
    const sign = isHell ? warningHell : warningHard;
    setLabel(labHardTip, Lg.GAME.HARD_SELECTED_TIPS1);
    setLabel(labHardValue, fmt(Lg.GAME.HARD_SELECTED_TIPS2, (100 * gameHard) >> 10));
    sign.active = true;
    this.scene.hud.danger.ui.flame.active = isHell;
    this.after(RESULT_SECONDS, () => {
      sign.active = false;
    });
  }
}
