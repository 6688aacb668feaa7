import { UI } from '../../foundation/define/UIDefine';
import { GameEvent } from '../../foundation/events/GameEvent';
import { ViewMgr } from '../../shell/views/ViewMgr';
import { OnlinePart } from '../OnlinePart';

type Choice = UI.WITCH_VIEW | UI.ROGUE_SKILL | UI.SINGLE_SKILL;

/** Opens what the match asks the player, after its steps. Each dialog asks the match whether it still wants to know. */
export class Choices extends OnlinePart {
  private readonly asked = new Set<Choice>();

  override onLoad(): void {
    const note = (choice: Choice, isOpen = true): void => void (isOpen && this.asked.add(choice));
    this.on(GameEvent.SHOW_WITCH, (isHere) => note(UI.WITCH_VIEW, isHere));
    this.on(GameEvent.PVP_3V3_NEXT_SKILL, (isOpen) => note(UI.ROGUE_SKILL, isOpen));
    this.on(GameEvent.SHOW_SINGLE_SKILL, () => note(UI.SINGLE_SKILL));
  }

  override lateUpdate(): void {
    if (!this.asked.size) return;
    for (const choice of this.asked) ViewMgr.inst.show(choice);
    this.asked.clear();
  }
}
