import { GhostSkill, ghostSkillArt, type SkillTimes } from './ghostSkills';
import { RULES } from './ruleNumbers';

/** The skills of sleepers: the repair, what an insider does to the ghosts, what ghost kings do. */
export enum AIRoleSkill {
  SKILL1 = 1,
  SKILL2,
  SKILL3,
  SKILL4,
  SKILL5,
  WHOLE,
  SPECIAL_FORCES,
  MONEY_ROLLS,
  TIME_MONEY,
  TIME_STOP,
}

export interface RoleSkillInfo extends SkillTimes {
  readonly icon: string;
  /** The picture of the skill's name. */
  readonly name: string;
  /** What the list of skills says; some skills are in no list. */
  readonly content?: string;
  /** Each use costs a rewarded video. */
  readonly video: boolean;
}

const art = (skill: number) => ({ icon: `roleSkillIcon/${skill}`, name: `roleSkillIcon/name${skill}` });

export const AIRoleSkillInfo: { readonly [skill in AIRoleSkill]: RoleSkillInfo } = {
  [AIRoleSkill.SKILL1]: { ...ghostSkillArt(GhostSkill.SKILL1), time: 10, cd: 25, video: false },
  [AIRoleSkill.SKILL2]: {
    time: 0,
    cd: 30,
    video: false,
    ...ghostSkillArt(GhostSkill.SKILL1),
    content: '狂暴：可以让噬眠者生气进入狂暴状态，攻击速度提高',
  },
  [AIRoleSkill.SKILL3]: {
    time: 0,
    cd: 30,
    video: false,
    ...ghostSkillArt(GhostSkill.SKILL2),
    content: '震撼：噬眠者散发气场，让周围宿舍内的物品进入眩晕状态',
  },
  [AIRoleSkill.SKILL4]: {
    time: 0,
    cd: 30,
    video: true,
    icon: 'skillIcon/ghostSkill3',
    name: 'insiderSkill/insiderSkillName4',
    content: '索敌：噬眠者暂时累了，TA会去敲其他宿舍的门',
  },
  [AIRoleSkill.SKILL5]: {
    time: 15,
    cd: 30,
    video: true,
    icon: 'specialSkill/icon5',
    name: 'insiderSkill/insiderSkillName5',
    content: '刮痧：安抚噬眠者的情绪，让噬眠者攻击变得刮痧起来',
  },
  [AIRoleSkill.WHOLE]: {
    time: 0,
    cd: 60,
    video: true,
    ...art(6),
    content: `全军出击：一次性放出${RULES.wholeArmy}个当前等级普通噬眠者`,
  },
  [AIRoleSkill.SPECIAL_FORCES]: {
    time: 0,
    cd: 60,
    video: true,
    ...art(7),
    content: `特殊部队：观看视频后，一次性放出${RULES.specialForces}个超级噬眠者`,
  },
  [AIRoleSkill.MONEY_ROLLS]: {
    time: 30,
    cd: 60,
    video: true,
    ...art(8),
    content: `财源滚滚：所有金币能量收益翻${RULES.moneyRolls}倍，可以和神秘技能叠加倍数`,
  },
  [AIRoleSkill.TIME_MONEY]: { ...art(9), time: 0, cd: 240, video: true },
  [AIRoleSkill.TIME_STOP]: { ...art(10), time: 15, cd: 180, video: true },
};

/** The buttons of an insider and of a ghost king. */
export const InsiderAIRoleSkillList = [
  AIRoleSkill.SKILL2,
  AIRoleSkill.SKILL3,
  AIRoleSkill.SKILL4,
  AIRoleSkill.SKILL5,
] as const;
export const KingAIRoleSkillList = [AIRoleSkill.WHOLE, AIRoleSkill.SPECIAL_FORCES, AIRoleSkill.MONEY_ROLLS] as const;
