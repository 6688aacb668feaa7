/*
 * Fills the slots of the dialog with the icon, name picture and text of the skills that barSkills
 * returns, matching slot and skill by position. It does so in onInit and keeps no copy of the
 * skills.
 */
import { BundleName } from '../../foundation/define/Const';
import { AIRoleSkillInfo } from '../../foundation/define/GameDefine';
import type { UI } from '../../foundation/define/UIDefine';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { GameDialog } from '../../game_scene/dialogs/GameDialog';
import { MapMgr } from '../../offline/map/MapMgr';
import { barSkills } from '../../offline/orders/skills';
import { dropIn } from '../../ui/motions/DropIn';
import { CompUtils } from '../../ui/nodes/CompUtils';
import { slotsOf } from '../../ui/views/slots';

/** What the buttons of an insider or of a ghost king do. The game goes on behind it. */
export class SkillInfoView extends GameDialog<'ui/game/SkillInfoView', UI.SKILL_INFO> {
  static readonly viewName = 'ui/game/SkillInfoView';

  private readonly map = MapMgr.inst;

  protected override onInit(): void {
    const skills = barSkills(this.map);
    for (const [place, { node, ui }] of slotsOf<'ui/game/SkillInfoView'>(this.ui.content).entries()) {
      const skill = skills[place];
      // Comparing with false also covers a slot without a skill, where the left side is undefined:
      // with two skills, the slots from place 2 on are hidden. A special skill hides its own slot
      // too, and the later ones don't move up.
      node.active = skill?.isSpecial === false;
      if (!skill || skill.isSpecial) continue;
      const { icon, name, content } = AIRoleSkillInfo[skill.id];
      LoadMgr.inst.setSprite(ui.icon, BundleName.GAME, icon);
      LoadMgr.inst.setSprite(ui.imgName, BundleName.GAME, name);
      CompUtils.setLabel(ui.labContent, content);
      dropIn(ui.all, place);
    }
  }
}
