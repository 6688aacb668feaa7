/*
 * Draws special skills, lays them out as cards and passes the player's pick on to the game. The
 * button of a card answers the opening with a callback that runs choose, which hands the skill to
 * chooseSpecialSkill before it calls the caller's chosen. When nothing is drawn, the caller is
 * answered at once and goes on without a skill.
 */
import type { Node } from '../../engine/tree/Node';
import { BundleName, CALL } from '../../foundation/define/Const';
import { Report } from '../../foundation/define/Report';
import type { UI } from '../../foundation/define/UIDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { GameDialog } from '../../game_scene/dialogs/GameDialog';
import { MapMgr } from '../../offline/map/MapMgr';
import { chooseSpecialSkill, drawSpecialSkills } from '../../offline/orders/choices';
import { SdkMgr } from '../../platform/sdk/SdkMgr';
import type { SpecialSkillConfig } from '../../tables/SpecialSkillMgr';
import { dropIn } from '../../ui/motions/DropIn';
import { CompUtils } from '../../ui/nodes/CompUtils';
import { slotsOf } from '../../ui/views/slots';

/** Three special skills, of which the player takes one into the game. Choosing is the only way on. */
export class SpecialSkillSelectView extends GameDialog<'game/SpecialSkillSelectView', UI.SPECIALSKILL_SELECT_VIEW> {
  static readonly viewName = 'game/SpecialSkillSelectView';

  /** The cards' buttons that can lead to an ad. Whoever places the ads shows them. */
  adBtns: readonly Node[] = [];
  private readonly map = MapMgr.inst;

  protected override onCreate(): void {
    // Taken from all the slots, whether or not onInit gives them a skill.
    this.adBtns = slotsOf<'game/SpecialSkillSelectView'>(this.ui.content).map(({ ui }) => ui.btnAd);
  }

  protected override onInit(chosen: () => void): void {
    const skills = drawSpecialSkills();
    // With an empty draw the loop below would hide every card, and with them the buttons that lead
    // to chosen.
    if (!skills.length) return this.opening.answer(chosen);
    for (const [place, { node, ui }] of slotsOf<'game/SpecialSkillSelectView'>(this.ui.content).entries()) {
      const skill = skills[place];
      // If fewer skills are drawn than there are slots, the slots left over are hidden.
      node.active = skill !== undefined;
      if (!skill) continue;
      LoadMgr.inst.setSprite(ui.imgIcon, BundleName.GAME, `specialSkill/skill${skill.groupid}`);
      CompUtils.setLabel(ui.labName, skill.name);
      // A line for each clause keeps the numbers with their units.
      CompUtils.setLabel(ui.labContent, skill.des.replaceAll('，', '\n'));
      this.addClick(ui.btnUpgrade, () => this.opening.answer(() => this.choose(skill, chosen)));
      dropIn(ui.all, place);
    }
  }

  private choose(skill: SpecialSkillConfig, chosen: () => void): void {
    // The skill has to be handed over first, because the chosen that leadIntoGame passes in goes
    // on to map.startGame. The report and the dream toast follow after that.
    chooseSpecialSkill(skill);
    chosen();
    SdkMgr.inst.reportEvent(Report.SELECT_SKILL, skill.groupid);
    if (this.map.traits.isDream) EventMgr.inst.fire(Evt.SHOW_DREAM_TOAST, CALL.GO);
  }
}
