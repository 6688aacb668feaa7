import type { CooldownStatus } from '../../foundation/collections/Cooldowns';
import type { AskVideo } from '../../foundation/define/AskVideo';
import { Mp3Key } from '../../foundation/define/Const';
import {
  AIRoleSkill,
  AIRoleSkillInfo,
  InsiderAIRoleSkillList,
  InsiderSpecialSkillInfo,
  InsiderSpecialSkillList,
  InsiderSpSkillCd,
  KingAIRoleSkillList,
  SpecialSkill,
} from '../../foundation/define/GameDefine';
import { Lg } from '../../foundation/define/Language';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { type SpecialSkillConfig, SpecialSkillMgr } from '../../tables/SpecialSkillMgr';
import { above } from '../above';
import { Sending } from '../actors/roles/GhostKing';
import type { Role } from '../actors/roles/Role';
import type { MapMgr } from '../map/MapMgr';
import { hasSpecialSkill } from './choices';
import { holdForVideo, ifAccepted, lacksDoor, noVideo, refuse, sleeper } from './player';

/** A button of the insider's or the ghost king's bar. */
export type BarSkill =
  | { readonly isSpecial: false; readonly id: AIRoleSkill; readonly video: boolean }
  | { readonly isSpecial: true; readonly id: SpecialSkill; readonly video: boolean };

const roleSkill = (id: AIRoleSkill): BarSkill => ({ isSpecial: false, id, video: AIRoleSkillInfo[id].video });
const INSIDER_BAR = InsiderAIRoleSkillList.map(roleSkill);
const KING_BAR = KingAIRoleSkillList.map(roleSkill);
const LAST_INSIDER_BAR = InsiderSpecialSkillList.map(
  (id): BarSkill => ({ isSpecial: true, id, video: InsiderSpecialSkillInfo[id].video }),
);
const NO_BAR: readonly BarSkill[] = [];

const SECONDS_BETWEEN_ATTACKS = 0.1;
const haveJustAttacked = new WeakSet<Role>();

/** The wrench. While it rests, a tap does nothing. */
export function repair(map: MapMgr): boolean {
  const mine = sleeper(map);
  if (!mine?.skills.hasSkillCd(AIRoleSkill.SKILL1)) return false;
  mine.skills.useSkill(AIRoleSkill.SKILL1);
  above.AudioMgr.play(false, Mp3Key.REPAIR);
  return true;
}

/** The skill that was chosen before the game. Gives its row when it was ready. */
export function useSpecialSkill(map: MapMgr): SpecialSkillConfig | undefined {
  const mine = sleeper(map);
  const group = SpecialSkillMgr.inst.specialSkill;
  if (!mine || !group || !hasSpecialSkill(map) || !mine.skills.specialCooldowns.isReady(group)) return undefined;
  const row = SpecialSkillMgr.inst.getCfgByGroupId(group);
  if (row) castSpecial(mine, group, row.cd);
  return row;
}

/** Another list only when there are other buttons. */
export function barSkills(map: MapMgr): readonly BarSkill[] {
  if (map.traits.isInsider) return map.isInsiderSingle ? LAST_INSIDER_BAR : INSIDER_BAR;
  return map.traits.hasKings ? KING_BAR : NO_BAR;
}

/** The last insider's skills rest for less than their rows say, so their bars begin partly filled. */
export function barCooldown({ skills }: Role, skill: BarSkill): CooldownStatus {
  if (!skill.isSpecial) return skills.getSkillCdStatus(skill.id);
  const total = SpecialSkillMgr.inst.getCfgByGroupId(skill.id)?.cd ?? 0;
  return { total, remain: skills.specialCooldowns.status(skill.id).remain };
}

/** By the button's place in the bar. */
export function useBarSkill(map: MapMgr, index: number, video: AskVideo = noVideo): void {
  const mine = sleeper(map);
  const skill = barSkills(map)[index];
  if (!mine || !skill) return;
  const mends = skill.isSpecial && skill.id === SpecialSkill.FIX;
  const use = (): void => {
    if (skill.isSpecial) castSpecial(mine, skill.id, InsiderSpSkillCd);
    else map.actions.useAIRoleSkill(mine.roleIndex, skill.id);
  };
  if (barCooldown(mine, skill).remain > 0) refuse(Lg.GAME.TIP_SKILL_CD);
  else if (mends && lacksDoor(map)) return;
  else if (!skill.video) use();
  // The door must not fall while the video is on its way.
  else if (mends) holdForVideo(map, video, (isHeld) => map.setPause('mending', isHeld), use);
  else video(ifAccepted(map, use));
}

/** A ghost king sends one ghost out of his door, for one charge. */
export function attack(map: MapMgr): boolean {
  const mine = sleeper(map);
  if (!mine || !map.traits.hasKings || haveJustAttacked.has(mine)) return false;
  haveJustAttacked.add(mine);
  map.delay(SECONDS_BETWEEN_ATTACKS, () => haveJustAttacked.delete(mine));
  const { king } = mine;
  const sending = king.canRandomlyNewGhost();
  if (sending === Sending.AT_LIMIT) return refuse(Lg.GAME.CAMP_IS_FULL);
  if (sending === Sending.NO_CHARGE) return false;
  king.send(king.drawGhostType(), above.SkinMgr.getNoTwinSkin());
  king.updateGhostKingTimes(-1);
  EventMgr.inst.fire(Evt.GHOSTKING_UPDATE_ATTCKTIMES);
  return true;
}

function castSpecial({ map, skills }: Role, group: SpecialSkill, cooldown: number): void {
  skills.specialCooldowns.start(group, cooldown);
  map.specialSkills.useSpecialSkill(group);
}
