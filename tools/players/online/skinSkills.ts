import { SKIN_TYPE } from '../../../src/foundation/define/Const';
import { ghostNumberOf, SKIN_UNLOCK_SKILL_LEVEL, SkillGroup } from '../../../src/foundation/define/GameDefine';
import { Monster } from '../../../src/lockstep/actors/monster/Monster';
import type { Role } from '../../../src/lockstep/actors/role/Role';
import { rowById } from '../../../src/lockstep/MatchTables';
import { SkinMgr } from '../../../src/progression/skins/SkinMgr';

const GHOST_SKILLS = new Map([
  [ghostNumberOf(15), SkillGroup.TWINS],
  [ghostNumberOf(16), SkillGroup.GHOST_DREAM],
]);

/** The public skill that somebody's skin puts into the skill bar, if it can be used now and without a video. */
export function readySkinSkill(actor: Role | Monster): number | undefined {
  const id = actor instanceof Monster ? GHOST_SKILLS.get(actor.skin) : skillOfSleeper(actor);
  const row = id ? rowById(actor.core.tables.publicSkills, id) : undefined;
  return row && !row.video && actor.skills.getPublicSkillCD(row.id)[0] <= 0 ? row.id : undefined;
}

function skillOfSleeper({ skin, skinlv }: Role): number | undefined {
  return skinlv >= SKIN_UNLOCK_SKILL_LEVEL ? SkinMgr.inst.getCfgByIndex(SKIN_TYPE.ROLE, skin)?.skill : undefined;
}
