import { Value } from './DataDefine';
import type { GameDataRecord } from './GameDataRecord';
import { type Key, read } from './keyPath';

/**
 * What becomes of a value that two devices have changed. What both have added to a count is added up, for `today` only as
 * long as the day lasts. Of levels and best results the higher holds, of choices the latest. Lists are joined: they name
 * what the player owns or has claimed.
 */
export type Rule = 'add' | 'today' | 'higher' | 'latest' | 'joined';
export interface Rules {
  readonly [key: string]: Rule | Rules;
}

/** A rule for each value, or one for all that lies under the ids of a map. */
type RulesOf<Value> = Value extends readonly unknown[]
  ? 'joined'
  : Value extends object
    ? string extends keyof Value
      ? Exclude<Rule, 'joined'>
      : { readonly [Key in keyof Value]-?: RulesOf<Value[Key]> }
    : Value extends number
      ? Exclude<Rule, 'joined'>
      : 'latest';

/**
 * Nothing that players have may become a count later: each of their devices would bring all of it anew. What the game
 * doesn't know, because a newer one has written it, is taken for a choice.
 */
export const RULES: Rules = {
  [Value.RESET]: 'latest',
  [Value.VERSION]: 'latest',
  [Value.LAST_LOGIN]: 'higher',
  [Value.ONLINE_DAY_TIME]: 'today',
  [Value.PRIVACY]: 'latest',
  [Value.SOUND]: { music: 'latest', effect: 'latest' },
  [Value.ONCE]: { tiktokFocus: 'latest', pkAskWxAuth: 'latest' },

  [Value.POWER]: 'add',
  [Value.CURRENCY]: { coin: 'add', diamond: 'add' },
  [Value.COINS_DUE]: 'add',
  [Value.ITEM]: { data: 'add' },
  [Value.PROP]: 'add',
  [Value.GRADE]: { exp: 'add', level: 'add' },
  [Value.BATTLE_PASS]: {
    exp: 'add',
    vip: 'higher',
    btnAddExp: 'latest',
    pro: 'today',
    getTaskIds: 'joined',
    getGiftNormalIds: 'joined',
    getGiftSpecialIds: 'joined',
  },
  [Value.FREE_AD]: { freeVideo: 'add', pro: 'today', getTaskIds: 'joined', adDailyCount: 'today' },
  [Value.WX_VIDEO]: { start: 'today', count: 'today', ccBoxCount: 'today' },
  [Value.SHARE_GET_COUNT]: 'today',
  [Value.LIMIT]: { videoAddMaxCount: 'today', startTime: 'latest', useCount: 'today', maxCount: 'today' },
  [Value.ENDLESS_GAMES]: 'add',
  [Value.VOTE]: 'joined',
  [Value.FAKE_VOTE]: 'higher',

  [Value.SKINS]: 'joined',
  [Value.BOSS_SKINS]: 'joined',
  [Value.MAP_SKINS]: 'joined',
  [Value.USE_SKIN]: { role: 'latest', ghost: 'latest', map: 'latest' },
  [Value.SKIN]: { unlockFind: 'joined' },
  [Value.VIP_SKINS]: 'add',
  [Value.SKIN_PIECE]: 'add',
  [Value.SKIN_LEVEL]: 'higher',
  [Value.SKIN_NAME]: { unlock: 'joined', canUnlock: 'joined', useSkin: 'latest', click: 'higher', passlv: 'higher' },
  [Value.BUILD_ACTION]: { unlock: 'joined', canUnlock: 'joined', useSkin: 'latest' },
  [Value.PET]: { unlock: 'joined', useSkin: 'latest' },
  [Value.CAR]: { useSkin: 'latest' },

  [Value.GAME_MODE]: 'higher',
  [Value.UNLOCK_MODE_ASK]: 'higher',
  // Each level has cost a video.
  [Value.SPECIAL_SKILL]: 'add',
  [Value.Egg]: { crazy: 'latest', eighteen: 'higher' },
  [Value.AirDrop_Free]: 'higher',
  [Value.DOOR]: 'latest',
  [Value.TASK]: 'higher',
  [Value.TASK_SUB]: { finishCount: 'add' },

  [Value.GUIDE]: { state: 'higher' },
  [Value.GUIDE_EGG]: 'higher',
  [Value.GUIDE_DOUBLE_PLAYER]: 'higher',
  [Value.GUIDE_1V1_PLAYER]: 'higher',
  [Value.IS_PLAY_EGG]: 'higher',
  [Value.IS_PLAY_1V1_PLAYER]: 'higher',
  [Value.IS_PLAY_DOUBLE_PLAYER]: 'higher',
} satisfies RulesOf<Omit<GameDataRecord, 'origin' | 'books'>>;

/** What is owed is as good as paid: two devices would both pay it. */
export const PAID_INTO: Readonly<Record<string, string>> = { [Value.COINS_DUE]: `${Value.CURRENCY}.coin` };

/** Whether the player has chosen what lies there, rather than earned or reached it. */
export function isChoice(path: readonly Key[]): boolean {
  let rule: Rule | Rules | undefined = RULES;
  for (const key of path) if (typeof rule === 'object') rule = read(rule, key) as Rule | Rules | undefined;
  return typeof rule !== 'string' || rule === 'latest';
}
