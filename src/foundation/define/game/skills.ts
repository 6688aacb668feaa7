/** Chosen before a game. The numbers are keys in the players' save records: they may never change. */
export enum SpecialSkill {
  FIX = 1,
  ATTACK_ADDITION = 2,
  MAKE_MONEY = 3,
  ATTACK_RANGE = 4,
  SLOW = 5,
}

/** What an insider has at the end, in the order of the buttons; some cost a rewarded video each time. */
export const InsiderSpecialSkillList = [
  SpecialSkill.FIX,
  SpecialSkill.ATTACK_ADDITION,
  SpecialSkill.MAKE_MONEY,
  SpecialSkill.ATTACK_RANGE,
  SpecialSkill.SLOW,
] as const;
export const InsiderSpecialSkillInfo: { readonly [skill in SpecialSkill]: { readonly video: boolean } } = {
  [SpecialSkill.FIX]: { video: true },
  [SpecialSkill.ATTACK_ADDITION]: { video: false },
  [SpecialSkill.MAKE_MONEY]: { video: true },
  [SpecialSkill.ATTACK_RANGE]: { video: false },
  [SpecialSkill.SLOW]: { video: false },
};

/** Seconds until an insider can use one of them again. */
export const InsiderSpSkillCd = 30;

/** The cards that are offered between waves. */
export enum SingleSkill {
  COIN_UP = 1,
  SLOW_GHOST,
  UPGRADE,
  STOP_GHOST,
  FIX_DOOR,
  TIME_UP,
  TOWER_UP,
  ENERGY_UP,
}

export enum SINGLE_SKILL_TYPE {
  NORMAL = 1,
  SUPER,
}

/** What a public skill does; most belong to a skin. There is no 4. */
export enum SkillGroup {
  ONE_CLICK_UPGRADE = 1,
  INVINCIBLE_CANNON = 2,
  SNOW = 3,
  TWINS = 5,
  RED_HAT = 6,
  GHOST_DREAM = 7,
  VINE_VORTEX = 8,
  BEAR_SPIRIT = 9,
}

/** Whose public skill it is. */
export enum SkillUser {
  ROLE = 1,
  MONSTER,
}

/** What a button of the skill bar stands for: a witch's potion, a public skill or a ghost's own. */
export enum SkillType {
  NPC = 1,
  PUBLIC,
  MONSTER,
}

/** The occasions for which the table of public skills lists some. There is no 3. */
export enum SkillUseScene {
  LEFT_SINGLE = 1,
  SNOW = 2,
  GHOST_TWINS = 4,
  RED_HAT = 5,
  GHOST_DREAM = 6,
}

/** The witch's potions. */
export enum NPCSkill {
  GREEN_POTION = 1,
  RED_POTION,
}
