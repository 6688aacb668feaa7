import { Value } from './DataDefine';
import { type Key, read } from './keyPath';

/**
 * What becomes of a number that two devices have changed. What both have added to a count is added up, for `today` only
 * as long as the day lasts. Of levels and best results the higher holds.
 */
export type Rule = 'add' | 'today' | 'higher';
export interface Rules {
  readonly [key: string]: Rule | Rules;
}

/**
 * A rule holds for all numbers below its key. Whatever has none is a choice, of which the latest holds. Lists need none:
 * they name what the player owns or has claimed, and are joined.
 */
export const RULES: Rules = {
  [Value.POWER]: 'add',
  [Value.CURRENCY]: 'add',
  [Value.COINS_DUE]: 'add',
  [Value.ITEM]: 'add',
  [Value.PROP]: 'add',
  [Value.ENDLESS_GAMES]: 'add',
  [Value.SKIN_PIECE]: 'add',
  [Value.VIP_SKINS]: 'add',
  [Value.GRADE]: 'add',
  [Value.TASK_SUB]: 'add',
  [Value.FREE_AD]: { freeVideo: 'add', pro: 'today', adDailyCount: 'today' },
  [Value.BATTLE_PASS]: { exp: 'add', vip: 'higher', pro: 'today' },
  [Value.ONLINE_DAY_TIME]: 'today',
  [Value.SHARE_GET_COUNT]: 'today',
  [Value.WX_VIDEO]: 'today',
  [Value.LIMIT]: { videoAddMaxCount: 'today', useCount: 'today', maxCount: 'today' },

  [Value.LAST_LOGIN]: 'higher',
  [Value.SKIN_LEVEL]: 'higher',
  [Value.SPECIAL_SKILL]: 'higher',
  [Value.SKIN_NAME]: { click: 'higher', passlv: 'higher' },
  [Value.GAME_MODE]: 'higher',
  [Value.UNLOCK_MODE_ASK]: 'higher',
  [Value.FAKE_VOTE]: 'higher',
  [Value.AirDrop_Free]: 'higher',
  [Value.TASK]: 'higher',
  [Value.GUIDE]: 'higher',
  [Value.GUIDE_EGG]: 'higher',
  [Value.GUIDE_DOUBLE_PLAYER]: 'higher',
  [Value.GUIDE_1V1_PLAYER]: 'higher',
  [Value.IS_PLAY_EGG]: 'higher',
  [Value.IS_PLAY_1V1_PLAYER]: 'higher',
  [Value.IS_PLAY_DOUBLE_PLAYER]: 'higher',
};

/** What is owed is as good as paid: two devices would both pay it. */
export const PAID_INTO: Readonly<Record<string, string>> = { [Value.COINS_DUE]: `${Value.CURRENCY}.coin` };

/** Whether the player has chosen what lies there, rather than earned or reached it. */
export function isChoice(path: readonly Key[]): boolean {
  let rule: Rule | Rules | undefined = RULES;
  for (const key of path) if (typeof rule === 'object') rule = read(rule, key) as Rule | Rules | undefined;
  return typeof rule !== 'string';
}
