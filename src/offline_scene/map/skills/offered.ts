import type { CooldownStatus } from '../../../foundation/collections/Cooldowns';
import { BundleName } from '../../../foundation/define/Const';
import {
  AIRoleSkill,
  AIRoleSkillInfo,
  EGG_SUPER_CD,
  GHOST_MAX_TIMES,
  GhostSkill,
  GhostSkillInfoList,
  SpecialSkill,
} from '../../../foundation/define/GameDefine';
import { UI } from '../../../foundation/define/UIDefine';
import type { Skill } from '../../../game_scene/skills/SkillColumn';
import type { GhostPlayer } from '../../../offline/actors/ghosts/GhostPlayer';
import type { Role } from '../../../offline/actors/roles/Role';
import { EggModeMgr } from '../../../offline/extras/EggModeMgr';
import type { MapMgr } from '../../../offline/map/MapMgr';
import { hasSpecialSkill } from '../../../offline/orders/choices';
import { useGhostSkill } from '../../../offline/orders/ghost';
import { leftCooldown, leftSkills, useLeftSkill } from '../../../offline/orders/leftSkills';
import { sleeper } from '../../../offline/orders/player';
import { attack, barCooldown, barSkills, repair, useBarSkill, useSpecialSkill } from '../../../offline/orders/skills';
import { ViewMgr } from '../../../shell/views/ViewMgr';
import { GhostMgr } from '../../../tables/GhostMgr';
import { SpecialSkillMgr } from '../../../tables/SpecialSkillMgr';
import type { OfflineScene } from '../OfflineScene';

const GHOST_SKILLS = [GhostSkill.SKILL1, GhostSkill.SKILL2, GhostSkill.SKILL3];

/** What the player can do now as a ghost, or from his bed. */
export function rightColumn(map: MapMgr): Skill[] {
  const { mineGhost } = map;
  if (mineGhost) return [ghostShop(mineGhost), ...ghostSkills(map, mineGhost)];
  const mine = sleeper(map);
  return mine
    ? [...repairSkill(map, mine), ...specialSkill(map, mine), ...kingsAttack(map, mine), ...bar(map, mine)]
    : [];
}

/** What the egg mode and a hidden skin add to the right column. */
export function featureSkills({ map, features }: OfflineScene): Skill[] {
  if (!sleeper(map)) return [];
  const skills: Skill[] = [];
  if (map.isEggMode) {
    const eggs = EggModeMgr.inst;
    skills.push({
      name: 'btnSurperEgg',
      icon: 'skillIcon/superEgg',
      caption: 'skillIcon/superEggName',
      resting: shareLeft({ remain: eggs.getSuperEggCd(), total: EGG_SUPER_CD }),
      costsVideo: !eggs.isSuperEggFree,
      use: (video) => features.eggs.onSuperEgg(video),
    });
  }
  if (features.boySkill.isOffered) {
    const use = (): void => features.boySkill.onKuiLuoXiaoZi();
    skills.push({ name: 'btnBoySkill', icon: 'skillIcon/boySkill', caption: 'skillIcon/boySkillName', use });
  }
  return skills;
}

/** The skills that come with the mode and the skin. A video ends the cooldown of most. */
export function leftColumn(map: MapMgr): Skill[] {
  return leftSkills(map).map(({ id, icon, icon_name, CD_clean }) => {
    const resting = shareLeft(leftCooldown(map, id));
    return {
      name: `btnPublicSkill${id}`,
      bundle: BundleName.GAME_UI,
      icon: `skillicon/${icon}`,
      caption: `skillicon/${icon_name}`,
      resting,
      costsVideo: resting > 0 && Boolean(CD_clean),
      use: (video) => useLeftSkill(map, id, video),
    };
  });
}

function repairSkill(map: MapMgr, mine: Role): Skill[] {
  if (!mine.room?.doors.some((door) => door.size === mine.power)) return [];
  return [
    {
      name: 'btnServicing',
      icon: 'skillIcon/repair',
      caption: 'skillIcon/repairName',
      resting: shareLeft(mine.skills.getSkillCdStatus(AIRoleSkill.SKILL1)),
      use: () => repair(map),
    },
  ];
}

/** Its cooldown begins with its effect, and so tells how much of that is left. */
function specialSkill(map: MapMgr, mine: Role): Skill[] {
  const group = SpecialSkillMgr.inst.specialSkill;
  if (!group || !hasSpecialSkill(map)) return [];
  const cooldown = mine.skills.specialCooldowns.status(group);
  const lasts = group === SpecialSkill.FIX ? 0 : (SpecialSkillMgr.inst.getCfgByGroupId(group)?.pram ?? 0);
  const seconds = lasts - 1 - Math.floor(cooldown.total - cooldown.remain);
  return [
    {
      name: 'btnSpecialSkill',
      ...specialPictures(group),
      resting: shareLeft(cooldown),
      seconds: cooldown.remain > 0 ? seconds : undefined,
      use: () => useSpecialSkill(map),
    },
  ];
}

function kingsAttack(map: MapMgr, { king }: Role): Skill[] {
  if (!map.isGhostKingMode) return [];
  return [
    {
      name: 'btnAttack',
      icon: 'skillIcon/attack',
      caption: 'skillIcon/attackName',
      resting: king.ghostKingTimes ? 0 : king.recoveryLeft,
      charges: `${king.ghostKingTimes}/${GHOST_MAX_TIMES}`,
      use: () => attack(map),
    },
  ];
}

/** The insider's or the king's skills, and the button that explains them. The last insider gets none. */
function bar(map: MapMgr, mine: Role): Skill[] {
  const skills = barSkills(map).map((skill, index): Skill => {
    const shown = {
      resting: shareLeft(barCooldown(mine, skill)),
      costsVideo: skill.video,
      use: (video) => useBarSkill(map, index, video),
    } satisfies Partial<Skill>;
    if (skill.isSpecial) return { name: `btnInsiderSkill${skill.id}`, ...specialPictures(skill.id), ...shown };
    const { icon, name } = AIRoleSkillInfo[skill.id];
    return { name: `btnRoleSkill${skill.id}`, icon, caption: name, ...shown };
  });
  if (!skills.length || map.isInsiderSingle) return skills;
  const explain = (): void => ViewMgr.inst.show(UI.SKILL_INFO);
  return [...skills, { name: 'btnSkillInfo', icon: 'skillIcon/info', caption: 'skillIcon/infoName', use: explain }];
}

function ghostShop({ exp, lv }: GhostPlayer): Skill {
  return {
    name: 'btnGhostUpgrade',
    icon: 'skillIcon/ghostUpgadeIcon',
    caption: 'skillIcon/ghostUpgadeName',
    hasDot: GhostMgr.inst.hasUpgradeById(lv, exp),
    use: () => ViewMgr.inst.show(UI.UPGRADE_GHOST_VIEW),
  };
}

function ghostSkills(map: MapMgr, { skills }: GhostPlayer): Skill[] {
  return GHOST_SKILLS.filter((skill) => skills.getUnlockSkill(skill)).map((skill) => ({
    name: `btnGhostSkill${skill}`,
    icon: GhostSkillInfoList[skill].icon,
    caption: GhostSkillInfoList[skill].name,
    resting: shareLeft(skills.getSkillCdStatus(skill)),
    use: () => useGhostSkill(map, skill),
  }));
}

function specialPictures(group: SpecialSkill): Pick<Skill, 'icon' | 'caption'> {
  return { icon: `specialSkill/icon${group}`, caption: `specialSkill/name${group}` };
}

function shareLeft({ remain, total }: CooldownStatus): number {
  return total > 0 ? Math.min(1, Math.max(0, remain / total)) : 0;
}
