import { UI } from '../../foundation/define/UIDefine';
import { GameEvent } from '../../foundation/events/GameEvent';
import { SingleSkillView } from '../../game_scene/dialogs/SingleSkillView';
import { ViewMgr } from '../../ui/views/ViewMgr';
import { OnlinePart } from '../OnlinePart';
import { isOpenToGhosts } from './MatchChoice';
import { RogueSkillView } from './RogueSkillView';
import { WitchView } from './WitchView';

/** The first seconds belong to the house. */
const SECONDS_UNTIL_PRELOAD = 8;

type Choice = UI.WITCH_VIEW | UI.ROGUE_SKILL | UI.SINGLE_SKILL;

/**
 * Opens what the match asks the player, after its steps, but not over a fallen door: that would hide his last stand. Each
 * dialog asks the match whether it still wants to know.
 */
export class Choices extends OnlinePart {
  private readonly asked = new Set<Choice>();

  override onLoad(): void {
    const note = (choice: Choice, isOpen = true): void => void (isOpen && this.asked.add(choice));
    this.on(GameEvent.SHOW_WITCH, (isHere) => note(UI.WITCH_VIEW, isHere));
    this.on(GameEvent.PVP_3V3_NEXT_SKILL, (isOpen) => note(UI.ROGUE_SKILL, isOpen));
    this.on(GameEvent.SHOW_SINGLE_SKILL, () => note(UI.SINGLE_SKILL));
  }

  /** Ten seconds are too few to wait for pictures in them. */
  override onStart(): void {
    const { isSoleMode, isNoramleMode, isSingleBossMode } = this.core;
    this.after(SECONDS_UNTIL_PRELOAD, () => {
      if (isSoleMode) RogueSkillView.preload();
      if (isNoramleMode) WitchView.preload();
      if (isNoramleMode || isSingleBossMode) SingleSkillView.preload();
    });
  }

  override lateUpdate(): void {
    if (isOpenToGhosts(this.game)) return this.putCardsAside();
    for (const choice of this.asked) {
      this.asked.delete(choice);
      if (choice === UI.ROGUE_SKILL) closeShops();
      ViewMgr.inst.show(choice);
    }
  }

  /** The other dialogs go by themselves. */
  private putCardsAside(): void {
    if (!ViewMgr.inst.isShow(UI.SINGLE_SKILL)) return;
    ViewMgr.inst.close(UI.SINGLE_SKILL);
    this.asked.add(UI.SINGLE_SKILL);
  }
}

/** They lie on a higher layer, and the player would never see what he is asked. */
function closeShops(): void {
  for (const shop of [UI.BUILDING_VIEW, UI.UPGRADE_VIEW]) if (ViewMgr.inst.getView(shop)) ViewMgr.inst.close(shop);
}
