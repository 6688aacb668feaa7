import { SINGLE_SKILL_TYPE, SingleSkill, SpecialSkill } from '../../foundation/define/GameDefine';
import { mixArray } from '../../foundation/utils/picks';
import { type SingleSkillConfig, SingleSkillMgr } from '../../tables/SingleSkillMgr';
import { type SpecialSkillConfig, SpecialSkillMgr } from '../../tables/SpecialSkillMgr';
import type { MapMgr } from '../map/MapMgr';
import { isAllAtTop } from './building';
import { hasDoor, onceInThisGame } from './player';

const { FIX, ATTACK_ADDITION, MAKE_MONEY, ATTACK_RANGE, SLOW } = SpecialSkill;
const SPECIAL_SKILLS_OFFERED = 3;

/** The two cards of a big wave. The game waits until one is taken. */
export interface WaveSkillOffer {
  readonly free: SingleSkillConfig;
  readonly forVideo: SingleSkillConfig;
  take(card: SingleSkillConfig): void;
}

/** Whether the player chooses a special skill before this game, and has its button in bed. */
export function hasSpecialSkill(map: MapMgr): boolean {
  return !map.isHunting && map.traits.hasSpecialSkill;
}

/** At the levels that the player has bought. */
export function drawSpecialSkills(): SpecialSkillConfig[] {
  return mixArray([FIX, ATTACK_ADDITION, MAKE_MONEY, ATTACK_RANGE, SLOW])
    .slice(0, SPECIAL_SKILLS_OFFERED)
    .sort((a, b) => a - b)
    .flatMap((group) => SpecialSkillMgr.inst.getCfgByGroupId(group) ?? []);
}

export function chooseSpecialSkill({ id, groupid }: SpecialSkillConfig): void {
  SpecialSkillMgr.inst.specialSkillId = id;
  SpecialSkillMgr.inst.specialSkill = groupid;
}

/** Where the table has no cards, the game just goes on. */
export function offerWaveSkills(map: MapMgr): WaveSkillOffer | undefined {
  const free = SingleSkillMgr.inst.randSkill(SINGLE_SKILL_TYPE.NORMAL);
  const forVideo = SingleSkillMgr.inst.randSkill(SINGLE_SKILL_TYPE.SUPER, uselessCards(map));
  if (!free || !forVideo) return undefined;
  map.setPause('waveSkill', true);
  const take = onceInThisGame(map, (card: SingleSkillConfig) => {
    map.waveSkills.useSkill(card);
    map.setPause('waveSkill', false);
  });
  return { free, forVideo, take };
}

/** Nobody should watch a video for a card without effect, nor for coins and energy with nothing left to spend them on. */
function uselessCards(map: MapMgr): SingleSkill[] {
  return [
    ...(hasDoor(map) ? [] : [SingleSkill.FIX_DOOR]),
    ...(isAllAtTop(map) ? [SingleSkill.UPGRADE, SingleSkill.COIN_UP, SingleSkill.ENERGY_UP] : []),
  ];
}
