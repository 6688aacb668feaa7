import type { Monster } from '../../../src/lockstep/actors/monster/Monster';
import { offeredSkills } from '../../../src/lockstep/actors/offeredSkills';
import type { Role } from '../../../src/lockstep/actors/role/Role';

/** A public skill in somebody's skill bar that can be used now and without a video. */
export function readySkinSkill(actor: Role | Monster): number | undefined {
  return offeredSkills(actor).find(({ id, video }) => !video && actor.skills.getPublicSkillCD(id)[0] <= 0)?.id;
}
