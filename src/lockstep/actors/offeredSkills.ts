import { RED_SKIN } from '../../foundation/define/Const';
import { RULES, SKIN_UNLOCK_SKILL_LEVEL, SkillUser, SkillUseScene } from '../../foundation/define/GameDefine';
import type { SkillPublicConfig } from '../../tables/SkillMgr';
import { LogicRoomUtils } from '../core/LogicRoom';
import type { GameCore } from '../GameCore';
import { Monster } from './monster/Monster';
import type { Role } from './role/Role';

/** The public skills that somebody has at the moment: those of the room's type, and those that come with the skin. */
export function offeredSkills(actor: Role | Monster): readonly SkillPublicConfig[] {
  return actor instanceof Monster ? skillsOfGhost(actor) : skillsOfSleeper(actor);
}

function skillsOfGhost({ core, skin }: Monster): SkillPublicConfig[] {
  if (skin === RED_SKIN) return skillsOf(core, SkillUser.MONSTER, SkillUseScene.GHOST_TWINS);
  return skin === RULES.dreamSkin ? skillsOf(core, SkillUser.MONSTER, SkillUseScene.GHOST_DREAM) : [];
}

function skillsOfSleeper({ core, skin, skinlv, isSleep, room }: Role): SkillPublicConfig[] {
  if (!isSleep) return [];
  const ofRoom = core.isNoramleMode ? skillsOf(core, SkillUser.ROLE, SkillUseScene.LEFT_SINGLE) : [];
  if (skin === RULES.snowSkin) {
    // The ball flies out of a door.
    const hasDoor = LogicRoomUtils.getRoomDoor(room).length > 0;
    return hasDoor ? [...ofRoom, ...skillsOf(core, SkillUser.ROLE, SkillUseScene.SNOW)] : ofRoom;
  }
  if (skin === RULES.redHatSkin && core.isNoramleMode)
    return [...ofRoom, ...skillsOf(core, SkillUser.ROLE, SkillUseScene.RED_HAT)];
  const own = skinlv >= SKIN_UNLOCK_SKILL_LEVEL ? core.tables.skinSkills[skin] : undefined;
  return [...ofRoom, ...core.tables.publicSkills.filter(({ id, user }) => id === own && user === SkillUser.ROLE)];
}

/** Of each kind the last row, which is its highest level. */
function skillsOf({ tables }: GameCore, user: SkillUser, scene: SkillUseScene): SkillPublicConfig[] {
  const rows = tables.publicSkills.filter((row) => row.type === scene && row.user === user);
  return rows.filter((row, i) => !rows.slice(i + 1).some(({ group_id }) => group_id === row.group_id));
}
