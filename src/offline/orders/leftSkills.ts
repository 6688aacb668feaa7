import type { CooldownStatus } from '../../foundation/collections/Cooldowns';
import type { AskVideo } from '../../foundation/define/AskVideo';
import { RED_SKIN } from '../../foundation/define/Const';
import {
  RULES,
  SKIN_UNLOCK_SKILL_LEVEL,
  SkillGroup,
  SkillUser,
  SkillUseScene,
} from '../../foundation/define/GameDefine';
import { Lg } from '../../foundation/define/Language';
import { UI } from '../../foundation/define/UIDefine';
import { SkillMgr, type SkillPublicConfig } from '../../tables/SkillMgr';
import { above } from '../above';
import type { Role } from '../actors/roles/Role';
import type { MapMgr } from '../map/MapMgr';
import { isAllAtTop } from './building';
import { ifAccepted, lacksDoor, noVideo, refuse } from './player';

type SceneBySkin = Readonly<Partial<Record<number, SkillUseScene>>>;

/** Ghosts' skins are counted from 1, sleepers' from 0. */
const GHOST_SCENES: SceneBySkin = {
  [RED_SKIN]: SkillUseScene.GHOST_TWINS,
  [RULES.dreamSkin]: SkillUseScene.GHOST_DREAM,
};
const SLEEPER_SCENES: SceneBySkin = {
  [RULES.snowSkin]: SkillUseScene.SNOW,
  16: SkillUseScene.GHOST_DREAM,
  [RULES.redHatSkin]: SkillUseScene.RED_HAT,
};
const FREE_FOR_GHOSTS: readonly number[] = [SkillGroup.TWINS, SkillGroup.GHOST_DREAM];
const READY: CooldownStatus = { total: 0, remain: 0 };

/** The column on the left of the screen: the skills that come with the mode and with the player's skin. */
export function leftSkills(map: MapMgr): SkillPublicConfig[] {
  const { mine, mineGhost } = map;
  if (mineGhost) return rowsFor(SkillUser.MONSTER, idsOf(GHOST_SCENES[mineGhost.skin]));
  return mine ? rowsFor(SkillUser.ROLE, [...idsOfMode(map), ...idsOfSkin(mine)]) : [];
}

export function leftCooldown(map: MapMgr, id: number): CooldownStatus {
  return (map.mine ?? map.mineGhost)?.skills.publicCooldowns.status(id) ?? READY;
}

/** A skill that costs a video asks first, in a dialog of its own. `video` is for ending a cooldown early. */
export function useLeftSkill(map: MapMgr, id: number, video: AskVideo = noVideo): void {
  const row = leftSkills(map).find((offered) => offered.id === id);
  if (!row) return;
  const isReady = leftCooldown(map, id).remain <= 0;
  if (!isReady && !row.CD_clean) return;
  const isInVain = (): boolean =>
    (id === SkillGroup.SNOW && lacksDoor(map)) ||
    (id === SkillGroup.ONE_CLICK_UPGRADE && isAllAtTop(map) && !refuse(Lg.BUILD.ALL_AT_TOP));
  if (isInVain()) return;
  const isFree = row.user === SkillUser.MONSTER ? FREE_FOR_GHOSTS.includes(row.group_id) : !row.video;
  const use = (): unknown => !isInVain() && map.actions.useSkillPublic(id);
  if (isFree) use();
  else if (isReady) above.ViewMgr.show(UI.USE_SKILL, id, ifAccepted(map, use));
  else video(ifAccepted(map, () => endRest(map, id)));
}

/** False if the rest has ended by itself while the video was on its way. */
function endRest(map: MapMgr, id: number): boolean {
  if (leftCooldown(map, id).remain <= 0) return false;
  map.actions.resetSkillPublicCD(id);
  return true;
}

function idsOfMode(map: MapMgr): number[] {
  const ids = idsOf(SkillUseScene.LEFT_SINGLE);
  if (map.isSingleBossMode()) return ids.filter((id) => id !== SkillGroup.INVINCIBLE_CANNON);
  return map.traits.hasPublicSkills ? ids : [];
}

function idsOfSkin({ isSleep, skinIndex, skinConfig }: Role): number[] {
  if (!isSleep) return [];
  const ids = idsOf(SLEEPER_SCENES[skinIndex]);
  const own = skinConfig?.skill;
  return own && (above.SkinMgr.getSkinLevelByIndex(skinIndex) ?? 0) >= SKIN_UNLOCK_SKILL_LEVEL ? [...ids, own] : ids;
}

function idsOf(scene: SkillUseScene | undefined): number[] {
  return (scene && SkillMgr.inst.getIdList(scene)) ?? [];
}

/** A skill for the other kind of actor would be a button that does nothing. */
function rowsFor(user: SkillUser, ids: readonly number[]): SkillPublicConfig[] {
  return ids.flatMap((id) => SkillMgr.inst.getCfgById(id) ?? []).filter((row) => row.user === user);
}
