import type { Node } from '../../engine/tree/Node';
import { BundleName } from '../../foundation/define/Const';
import type { SpecialSkill } from '../../foundation/define/GameDefine';
import { Lg } from '../../foundation/define/Language';
import { Report } from '../../foundation/define/Report';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { Utils } from '../../foundation/utils/Utils';
import { paintButton } from '../../game_scene/dialogs/shopCards';
import { SdkMgr } from '../../platform/sdk/SdkMgr';
import { type SpecialSkillConfig, SpecialSkillMgr } from '../../tables/SpecialSkillMgr';
import { DropIn } from '../../ui/motions/DropIn';
import { setLabel } from '../../ui/nodes/labels';
import { updateVideoIcon } from '../../ui/nodes/pictures';
import { showEach } from '../../ui/nodes/showEach';
import type { Opening } from '../../ui/views/Opening';
import { type Slot, slotsOf } from '../../ui/views/slots';
import { cheer } from '../cheer';

type Row = Slot<'SpecialSkillView'>;

/** The cooldown stands behind it, and gets a line of its own. */
const LAST_COMMA = /，(?=[^，]*$)/;

/** The special skills at the player's levels, each with a video for the next. Two screens show this list. */
export class SkillList {
  readonly rows: readonly Row[];
  private skills: readonly SpecialSkillConfig[] = [];

  constructor(private readonly node: Node) {
    this.rows = slotsOf(node);
  }

  show(): void {
    this.draw();
    this.node.get(DropIn)?.play();
  }

  /** A tap on the button of a row. At the top level a video would bring nothing, so none is played. */
  upgrade(row: Row, opening: Opening): void {
    const skill = this.skills[this.rows.indexOf(row)];
    if (!skill?.next_des) return;
    const show = (): void => {
      this.draw();
      cheer(row.ui.imgSkill);
    };
    opening.purchase(row.ui.btnUpgrade, () => levelUp(skill.groupid), show);
  }

  private draw(): void {
    const groups = SpecialSkillMgr.inst.getGroups();
    this.skills = groups.flatMap((group) => SpecialSkillMgr.inst.getCfgByGroupId(group) ?? []);
    showEach(this.rows, this.skills, drawSkill);
  }
}

function levelUp(group: SpecialSkill): void {
  if (SpecialSkillMgr.inst.levelUp(group)) SdkMgr.inst.reportEvent(Report.UPGRADE_SKILL, group);
}

function drawSkill({ ui }: Row, skill: SpecialSkillConfig): void {
  const canRise = Boolean(skill.next_des);
  LoadMgr.inst.setSprite(ui.imgSkill, BundleName.GAME, `specialSkill/skill${skill.groupid}`);
  setLabel(ui.labLevel, Utils.fmt(Lg.SPECIAL_SKILL.LEVEL, skill.level));
  setLabel(ui.labName, skill.name);
  setLabel(ui.labContent, skill.des.replace(LAST_COMMA, '\n'));
  setLabel(ui.labNext, skill.next_des);
  setLabel(ui.labUpgrade, canRise ? Lg.SPECIAL_SKILL.UPGRADE : Lg.SPECIAL_SKILL.AT_TOP);
  paintButton(ui.btnUpgrade, canRise ? 'green' : 'grey');
  ui.next.active = ui.imgVideo.active = canRise;
  updateVideoIcon(ui.imgVideo);
}
