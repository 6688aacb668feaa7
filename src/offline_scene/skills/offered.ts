/*
 * Builds the lists behind the skill buttons of an offline game from the present state of the map.
 * Nothing is kept here between calls: the getters of Skills call the exported functions, so a
 * later read gives fresh entries with the cooldowns of that moment. An entry holds its pictures,
 * how far it still rests, and a use function that hands the order on when the button is pressed.
 */
import type { CooldownStatus } from '../../foundation/collections/Cooldowns';
import {
  AIRoleSkill,
  AIRoleSkillInfo,
  EGG_SUPER_CD,
  GHOST_MAX_TIMES,
  GhostSkillList,
  SpecialSkill,
} from '../../foundation/define/GameDefine';
import { UI } from '../../foundation/define/UIDefine';
import {
  codeWordSkill,
  ghostShop,
  ghostSkill,
  publicSkill,
  repairSkill,
  shareLeft,
} from '../../game_scene/skills/commonSkills';
import type { Skill } from '../../game_scene/skills/SkillColumn';
import type { GhostPlayer } from '../../offline/actors/ghosts/GhostPlayer';
import type { Role } from '../../offline/actors/roles/Role';
import type { MapMgr } from '../../offline/map/MapMgr';
import { hasSpecialSkill } from '../../offline/orders/choices';
import { useGhostSkill } from '../../offline/orders/ghost';
import { leftCooldown, leftSkills, useLeftSkill } from '../../offline/orders/leftSkills';
import { sleeper } from '../../offline/orders/player';
import { attack, barCooldown, barSkills, repair, useBarSkill, useSpecialSkill } from '../../offline/orders/skills';
import { GhostMgr } from '../../tables/GhostMgr';
import { SpecialSkillMgr } from '../../tables/SpecialSkillMgr';
import { ViewMgr } from '../../ui/views/ViewMgr';
import type { OfflineScene } from '../OfflineScene';

/** What the player can do now as a ghost, or from his bed. */
export function rightColumn(map: MapMgr): Skill[] {
  const { mineGhost } = map;
  // Being a ghost is asked first and settles the whole column. The shop stays in the list even
  // when the ghost can't rise; canRise only hands that on to it.
  if (mineGhost) return [ghostShop(canRise(mineGhost)), ...ghostSkills(map, mineGhost)];
  const mine = sleeper(map);
  return mine ? [...wrench(map, mine), ...specialSkill(map, mine), ...kingsAttack(map, mine), ...bar(map, mine)] : [];
}

/** What the egg mode and a hidden skin add to the right column. */
export function featureSkills({ map, features }: OfflineScene): Skill[] {
  // This holds for the code word as well: without a sleeper neither is offered, whatever the mode
  // has.
  if (!sleeper(map)) return [];
  const skills: Skill[] = [];
  if (map.traits.hasEggs) {
    const { eggs } = map;
    skills.push({
      name: 'btnSurperEgg',
      icon: 'skillIcon/superEgg',
      caption: 'skillIcon/superEggName',
      resting: restOf({ remain: eggs.getSuperEggCd(), total: EGG_SUPER_CD }),
      costsVideo: !eggs.isSuperEggFree,
      use: (video) => features.eggs.onSuperEgg(video),
    });
  }
  const { codeWord } = features;
  return codeWord.isOffered ? [...skills, codeWordSkill(() => codeWord.ask())] : skills;
}

/** The skills that come with the mode and the skin. A video ends the cooldown of most. */
export function leftColumn(map: MapMgr): Skill[] {
  return leftSkills(map).map((row) => {
    const resting = restOf(leftCooldown(map, row.id));
    const skill = publicSkill(row, resting, (video) => useLeftSkill(map, row.id, video));
    // The spread has to come first, so that this costsVideo replaces one that publicSkill may have
    // set. A skill that is ready costs none, and one that rests does so only if its row has
    // CD_clean.
    return { ...skill, costsVideo: resting > 0 && Boolean(row.CD_clean) };
  });
}

function wrench(map: MapMgr, mine: Role): Skill[] {
  // Without a room, or with no door whose size equals his power, there is no wrench. One such door
  // is enough.
  if (!mine.room?.doors.some((door) => door.size === mine.power)) return [];
  return [repairSkill(restOf(mine.skills.getSkillCdStatus(AIRoleSkill.SKILL1)), () => repair(map))];
}

/** Its cooldown begins with its effect, and so tells how much of that is left. */
function specialSkill(map: MapMgr, mine: Role): Skill[] {
  const group = SpecialSkillMgr.inst.specialSkill;
  if (!group || !hasSpecialSkill(map)) return [];
  const cooldown = mine.skills.specialCooldowns.status(group);
  const lasts = group === SpecialSkill.FIX ? 0 : (SpecialSkillMgr.inst.getCfgByGroupId(group)?.pram ?? 0);
  // Whole seconds left of the effect, counted from the start of the cooldown. With lasts 10, total
  // 60 and remain 57.5, 2.5 seconds have passed, which gives 10 - 1 - 2 = 7. It reaches 0 in the
  // tenth second and is negative after that; FIX, which lasts 0, begins at -1.
  const seconds = lasts - 1 - Math.floor(cooldown.total - cooldown.remain);
  return [
    {
      name: 'btnSpecialSkill',
      ...specialPictures(group),
      resting: restOf(cooldown),
      seconds: cooldown.remain > 0 ? seconds : undefined,
      use: () => useSpecialSkill(map),
    },
  ];
}

function kingsAttack(map: MapMgr, { king }: Role): Skill[] {
  if (!map.traits.hasKings) return [];
  // One attack in store is enough to be ready, even while others recover. The recovery shows only
  // when ghostKingTimes is 0.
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
  // The index goes back to useBarSkill as the place in barSkills, so filter or reorder nothing
  // before this step, or a button would use another skill.
  const skills = barSkills(map).map((skill, index): Skill => {
    const shown = {
      resting: restOf(barCooldown(mine, skill)),
      costsVideo: skill.video,
      use: (video) => useBarSkill(map, index, video),
    } satisfies Partial<Skill>;
    // The two kinds have different name prefixes, so a special skill and a role skill with the
    // same id stay apart.
    if (skill.isSpecial) return { name: `btnInsiderSkill${skill.id}`, ...specialPictures(skill.id), ...shown };
    const { icon, name } = AIRoleSkillInfo[skill.id];
    return { name: `btnRoleSkill${skill.id}`, icon, caption: name, ...shown };
  });
  if (!skills.length || map.isInsiderSingle) return skills;
  const explain = (): void => ViewMgr.inst.show(UI.SKILL_INFO);
  return [...skills, { name: 'btnSkillInfo', icon: 'skillIcon/info', caption: 'skillIcon/infoName', use: explain }];
}

const canRise = ({ exp, lv }: GhostPlayer): boolean => GhostMgr.inst.hasUpgradeById(lv, exp);

function ghostSkills(map: MapMgr, { skills }: GhostPlayer): Skill[] {
  return GhostSkillList.filter((skill) => skills.getUnlockSkill(skill)).map((skill) =>
    ghostSkill(skill, restOf(skills.getSkillCdStatus(skill)), () => useGhostSkill(map, skill)),
  );
}

/**
 * A group with the value 3 needs the pictures icon3 and name3.
 */
function specialPictures(group: SpecialSkill): Pick<Skill, 'icon' | 'caption'> {
  return { icon: `specialSkill/icon${group}`, caption: `specialSkill/name${group}` };
}

const restOf = ({ remain, total }: CooldownStatus): number => shareLeft(remain, total);
