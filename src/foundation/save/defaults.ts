import { Def, KEY_MAX_COUNT, LIMIT_DEFAULT_COUNT } from '../define/Const';
import { GameModeType, SpecialSkill } from '../define/GameDefine';
import { Value } from './DataDefine';
import type { GameDataRecord } from './GameDataRecord';

/** What a new player has. Keys that are missing here stay away until somebody writes them. */
export function defaults(): GameDataRecord {
  return {
    [Value.RESET]: 0,
    [Value.VERSION]: '',
    [Value.LAST_LOGIN]: Def.INVALID,
    [Value.PRIVACY]: false,

    [Value.POWER]: KEY_MAX_COUNT,
    [Value.ITEM]: { data: {} },
    [Value.GRADE]: { exp: 0, level: 1 },
    [Value.BATTLE_PASS]: {
      exp: 0,
      vip: 0,
      btnAddExp: 1,
      pro: {},
      getTaskIds: [],
      getGiftNormalIds: [],
      getGiftSpecialIds: [],
    },
    [Value.FREE_AD]: { freeVideo: 0, pro: {}, getTaskIds: [], adDailyCount: 0 },
    [Value.WX_VIDEO]: { start: 0, count: 0, ccBoxCount: 0 },
    [Value.SHARE_GET_COUNT]: 0,
    [Value.LIMIT]: { videoAddMaxCount: 0, startTime: Date.now(), useCount: 0, maxCount: LIMIT_DEFAULT_COUNT },
    [Value.VOTE]: [],
    [Value.FAKE_VOTE]: {},

    [Value.SKINS]: [0],
    [Value.BOSS_SKINS]: [0],
    [Value.MAP_SKINS]: [0],
    [Value.USE_SKIN]: { role: 0, ghost: 0 },
    [Value.SKIN]: { unlockFind: [] },
    [Value.VIP_SKINS]: {},
    [Value.SKIN_PIECE]: {},
    [Value.SKIN_LEVEL]: {},
    [Value.SKIN_NAME]: { unlock: [], canUnlock: [], useSkin: 0, click: {}, passlv: 0 },
    [Value.BUILD_ACTION]: { unlock: [], canUnlock: [], useSkin: {} },
    [Value.PET]: { unlock: [], useSkin: 0 },

    [Value.GAME_MODE]: {
      [GameModeType.NORMAL]: 0,
      [GameModeType.HARD]: 0,
      [GameModeType.HUNTER]: 0,
      [GameModeType.SINGLE]: 0,
      [GameModeType.JOIN]: 0,
      [GameModeType.DOUBLE]: 0,
      [GameModeType.DANCE]: 0,
      [GameModeType.EGG]: 0,
    },
    [Value.UNLOCK_MODE_ASK]: {},
    [Value.SPECIAL_SKILL]: {
      [SpecialSkill.FIX]: 1,
      [SpecialSkill.ATTACK_ADDITION]: 1,
      [SpecialSkill.MAKE_MONEY]: 1,
      [SpecialSkill.ATTACK_RANGE]: 1,
      [SpecialSkill.SLOW]: 1,
    },
    [Value.Egg]: { crazy: 0, eighteen: 0 },
    [Value.AirDrop_Free]: 0,
    [Value.DOOR]: false,
    [Value.TASK]: 1,
    [Value.TASK_SUB]: { finishCount: 0 },

    [Value.GUIDE]: { state: 1 },
    [Value.GUIDE_EGG]: 0,
    [Value.GUIDE_DOUBLE_PLAYER]: 0,
    [Value.GUIDE_1V1_PLAYER]: 0,
    [Value.IS_PLAY_EGG]: 0,
    [Value.IS_PLAY_1V1_PLAYER]: 0,
    [Value.IS_PLAY_DOUBLE_PLAYER]: 0,
  };
}
