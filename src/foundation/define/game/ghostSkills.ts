import { fmt } from '../../utils/texts';
import { RULES } from './ruleNumbers';

export enum GhostSkill {
  SKILL1 = 1,
  SKILL2,
  SKILL3,
}

/** What the boss does when a wave begins. */
export enum BossSkill {
  STUN = 1,
  SMASH,
  HASTE,
}

/** The order of the buttons. */
export const GhostSkillList = [GhostSkill.SKILL1, GhostSkill.SKILL2, GhostSkill.SKILL3] as const;

/** Seconds that a skill lasts, and until it can be used again. */
export interface SkillTimes {
  readonly time: number;
  readonly cd: number;
}

export interface GhostSkillOffer extends SkillTimes {
  /** In a ghost's coins, which online are its experience. */
  readonly cost: number;
  readonly icon: string;
  /** The picture of the skill's name. */
  readonly name: string;
  readonly content: string;
}

export const ghostSkillArt = (skill: GhostSkill) => ({
  icon: `skillIcon/ghostSkill${skill}`,
  /** The picture of the skill's name. */
  name: `skillIcon/ghostSkillName${skill}`,
});

const offer = (skill: GhostSkill, cost: number, time: number, cd: number, content: string): GhostSkillOffer => ({
  time,
  cd,
  cost,
  ...ghostSkillArt(skill),
  content: fmt(content, time, cd),
});

/** The skills as the ghosts' shop offers them. */
export const GhostSkillInfoList: { readonly [skill in GhostSkill]: GhostSkillOffer } = {
  [GhostSkill.SKILL1]: offer(GhostSkill.SKILL1, 300, 10, 30, '获得技能：狂暴；加快攻击速度。持续{0}秒，CD时间{1}秒'),
  [GhostSkill.SKILL2]: offer(
    GhostSkill.SKILL2,
    1000,
    5,
    60,
    `获得技能：震撼；眩晕以自身为中心，${RULES.shakeCells}个格子内的所有建筑{0}秒，CD时间{1}秒 `,
  ),
  [GhostSkill.SKILL3]: offer(GhostSkill.SKILL3, 2400, 10, 30, '获得技能：神速；增加自身100%移动速度{0}秒，CD时间{1}秒'),
};

export const GhostSkillInfo: { readonly [skill in GhostSkill]: SkillTimes } = GhostSkillInfoList;
