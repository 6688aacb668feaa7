export enum GhostSkill {
  SKILL1 = 1,
  SKILL2,
  SKILL3,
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

/** The skills as the ghosts' shop offers them. */
export const GhostSkillInfoList: { readonly [skill in GhostSkill]: GhostSkillOffer } = {
  [GhostSkill.SKILL1]: {
    time: 10,
    cd: 30,
    cost: 300,
    icon: 'skillIcon/ghostSkill1',
    name: 'skillIcon/ghostSkillName1',
    content: '获得技能：狂暴；加快攻击速度。持续10秒，CD时间30秒',
  },
  [GhostSkill.SKILL2]: {
    time: 5,
    cd: 60,
    cost: 1000,
    icon: 'skillIcon/ghostSkill2',
    name: 'skillIcon/ghostSkillName2',
    content: '获得技能：震撼；眩晕以自身为中心，4个格子内的所有建筑5秒，CD时间60秒 ',
  },
  [GhostSkill.SKILL3]: {
    time: 10,
    cd: 30,
    cost: 2400,
    icon: 'skillIcon/ghostSkill3',
    name: 'skillIcon/ghostSkillName3',
    content: '获得技能：神速；增加自身100%移动速度10秒，CD时间30秒',
  },
};

export const GhostSkillInfo: { readonly [skill in GhostSkill]: SkillTimes } = GhostSkillInfoList;
