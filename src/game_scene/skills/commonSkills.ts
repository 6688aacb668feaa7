import { BundleName } from '../../foundation/define/Const';
import { type GhostSkill, GhostSkillInfoList } from '../../foundation/define/GameDefine';
import { UI } from '../../foundation/define/UIDefine';
import type { SkillPublicConfig } from '../../tables/SkillMgr';
import { ViewMgr } from '../../ui/views/ViewMgr';
import type { Skill } from './SkillColumn';

/** The buttons that offline games and online matches both have. Each game says how long they rest and what they do. */

type Use = Skill['use'];

export const repairSkill = (resting: number, use: Use): Skill => ({
  name: 'btnServicing',
  icon: 'skillIcon/repair',
  caption: 'skillIcon/repairName',
  resting,
  use,
});

/** The dot tells that the player's ghost can pay for something. */
export const ghostShop = (hasDot: boolean): Skill => ({
  name: 'btnGhostUpgrade',
  icon: 'skillIcon/ghostUpgadeIcon',
  caption: 'skillIcon/ghostUpgadeName',
  hasDot,
  use: () => ViewMgr.inst.show(UI.UPGRADE_GHOST_VIEW),
});

export const ghostSkill = (skill: GhostSkill, resting: number, use: Use): Skill => ({
  name: `btnGhostSkill${skill}`,
  icon: GhostSkillInfoList[skill].icon,
  caption: GhostSkillInfoList[skill].name,
  resting,
  use,
});

type Pictured = Pick<SkillPublicConfig, 'id' | 'icon' | 'icon_name'>;

/** One that comes with the mode or the skin. */
export const publicSkill = ({ id, icon, icon_name }: Pictured, resting: number, use: Use): Skill => ({
  name: `btnPublicSkill${id}`,
  bundle: BundleName.GAME_UI,
  icon: `skillicon/${icon}`,
  caption: `skillicon/${icon_name}`,
  resting,
  use,
});

export const codeWordSkill = (use: Use): Skill => ({
  name: 'btnBoySkill',
  icon: 'skillIcon/boySkill',
  caption: 'skillIcon/boySkillName',
  use,
});

/** Of a cooldown; both numbers in the game's own unit. */
export function shareLeft(remain: number, total: number): number {
  return total > 0 ? Math.min(1, Math.max(0, remain / total)) : 0;
}
