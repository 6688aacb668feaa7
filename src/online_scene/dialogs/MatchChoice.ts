import { SECOUND } from '../../foundation/define/LogicDefine';
import type { UI } from '../../foundation/define/UIDefine';
import { GameDialog } from '../../game_scene/dialogs/GameDialog';
import { timeToChoose } from '../../game_scene/dialogs/timeToChoose';
import { onChange } from '../../game_scene/hud/showing';
import { playedGame } from '../../game_scene/PlayedGame';
import { LogicRoomUtils } from '../../lockstep/core/LogicRoom';
import { setLabel } from '../../ui/nodes/labels';
import type { PrefabName } from '../../ui/views/binding';
import { ViewMgr } from '../../ui/views/ViewMgr';
import { OnlineGame } from '../game/OnlineGame';

type Question = UI.HARD_SELECT | UI.WITCH_VIEW | UI.ROGUE_SKILL;

/** Of the match. An answer that it hasn't heard by then was lost with the line. */
const SECONDS_TO_ARRIVE = 2;

/**
 * Something that the match asks the player. It doesn't wait for him: when his time is up, it chooses for him and the dialog
 * goes. It may also be up before the dialog has loaded. A player whose door has fallen sees his room instead.
 */
export abstract class MatchChoice<Name extends PrefabName, Key extends Question> extends GameDialog<Name, Key> {
  private readonly showSeconds = onChange((seconds: number | undefined) =>
    setLabel(this.entries.labTips, timeToChoose(seconds)),
  );

  protected override get game(): OnlineGame {
    if (playedGame instanceof OnlineGame) return playedGame;
    throw new Error('this dialog is for matches only');
  }

  /** Nothing when there is nothing to choose, or not any more. */
  protected abstract get secondsLeft(): number | undefined;
  protected abstract fill(): void;

  override update(dt: number): void {
    super.update(dt);
    if (this.isClosed()) return;
    this.showTime();
  }

  protected override onInit(): void {
    if (this.game.isOver || this.secondsLeft === undefined || isOpenToGhosts(this.game)) return this.close();
    this.fill();
    this.showTime();
  }

  /** The dialog goes at once, and comes back if the match still asks when it should have heard. */
  protected answer(send: () => void): void {
    const { game } = this;
    const question: Question = this.uiKey;
    this.opening.answer(send);
    game.afterMatchTime(SECONDS_TO_ARRIVE * SECOUND, () => {
      if (!game.isOver && this.secondsLeft !== undefined) ViewMgr.inst.show(question);
    });
  }

  private showTime(): void {
    const { secondsLeft } = this;
    if (secondsLeft === undefined || isOpenToGhosts(this.game)) this.close();
    else this.showSeconds(this.game.isWaiting ? undefined : secondsLeft);
  }
}

export function isOpenToGhosts({ core }: OnlineGame): boolean {
  return LogicRoomUtils.isOpen(core.mine?.room);
}
