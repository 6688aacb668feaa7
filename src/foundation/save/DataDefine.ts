/** The keys of the save record. Their texts are stored on the players' devices: they may never change. */
export const Value = {
  /** Not 0: the player wants to begin anew, and the record is thrown away at the next start. */
  RESET: 'r',
  VERSION: 'version',
  LAST_LOGIN: 'lastLogin',
  ONLINE_DAY_TIME: 'onlineDayTime',
  PRIVACY: 'privacy',
  SOUND: 'sound',
  ONCE: 'once',

  POWER: 'power',
  CURRENCY: 'currency',
  COINS_DUE: 'coinsDue',
  ITEM: 'item',
  PROP: 'prop',
  GRADE: 'grade',
  BATTLE_PASS: 'battlePass',
  FREE_AD: 'freeAd',
  WX_VIDEO: 'wxVideo',
  SHARE_GET_COUNT: 'dailyShareGetRewardCount',
  LIMIT: 'limit',
  ENDLESS_GAMES: 'endlessGames',
  VOTE: 'vote',
  FAKE_VOTE: 'FakeVote',

  SKINS: 'dress',
  BOSS_SKINS: 'bossskins',
  MAP_SKINS: 'mapSkins',
  USE_SKIN: 'useSkin',
  SKIN: 'skin',
  VIP_SKINS: 'vipSkins',
  SKIN_PIECE: 'skinpiece',
  SKIN_LEVEL: 'skinlevel',
  SKIN_NAME: 'skinName',
  BUILD_ACTION: 'buildAction',
  PET: 'pet',
  CAR: 'car',

  GAME_MODE: 'gameMode',
  UNLOCK_MODE_ASK: 'unlockModeAsk',
  SPECIAL_SKILL: 'special_skill',
  Egg: 'egg',
  AirDrop_Free: 'airdrop_free',
  DOOR: 'door',
  TASK: 'task',
  TASK_SUB: 'taskSub',

  GUIDE: 'guide',
  GUIDE_EGG: 'guide_egg',
  GUIDE_DOUBLE_PLAYER: 'guide_two_player',
  GUIDE_1V1_PLAYER: 'guide_one_player',
  IS_PLAY_EGG: 'isplay_egg',
  IS_PLAY_1V1_PLAYER: 'isplay_one_player',
  IS_PLAY_DOUBLE_PLAYER: 'isplay_two_player',

  /** No key of the record: the last online game is stored beside it. */
  RECORD: 'RECORD',

  // Never stored.
  REPORT: 'report',
  ONLINE_TIME: 'onlineTime',
  OFFLINE_TIME: 'offline_time',
  GAME_TIME: 'gameTime',
  REGISTER_TIME: 'registerTime',
  EXTRA_DRESS: 'extra_dress',
  ROOM: 'room',
  WIN_COUNT: 'win',
  CARDPOOL_FREETIME: 'cardpoolFreeTime',
  CARDPOOL_MONEY: 'cardpoolMoney',
  GIFT1: 'gift1',
  GIFT2: 'gift2',
  NEW_GET: 'newGet',
} as const;

// The keys inside the entries.

export const OnceKey = { tiktokFocus: 'tiktokFocus', pkAskWxAuth: 'pkAskWxAuth' } as const;
export const SoundKey = { music: 'music', effect: 'effect' } as const;
export const CurrencyKey = { coin: 'coin', diamond: 'diamond' } as const;
export const ItemKey = { data: 'data' } as const;
export const GradeKey = { level: 'level', exp: 'exp' } as const;
export const BattlePassKey = {
  exp: 'exp',
  vip: 'vip',
  btnAddExp: 'btnAddExp',
  pro: 'pro',
  getTaskIds: 'getTaskIds',
  getGiftNormalIds: 'getGiftNormalIds',
  getGiftSpecialIds: 'getGiftSpecialIds',
} as const;
export const FreeAdKey = {
  freeAd: 'freeVideo',
  pro: 'pro',
  getTaskIds: 'getTaskIds',
  adDailyCount: 'adDailyCount',
} as const;
export const WxVideoKey = { startCount: 'start', count: 'count', ccBoxC: 'ccBoxCount' } as const;
export const LimitKey = {
  videoAddMaxCount: 'videoAddMaxCount',
  startTime: 'startTime',
  useCount: 'useCount',
  maxCount: 'maxCount',
} as const;

export const UseSkinKey = { role: 'role', ghost: 'ghost', map: 'map' } as const;
export const SkinKey = { unlockFind: 'unlockFind' } as const;
export const VipSkinKey = { videoNum: 'videoNum' } as const;
export const SkinNameKey = {
  unlock: 'unlock',
  canUnlock: 'canUnlock',
  useSkin: 'useSkin',
  click: 'click',
  passlv: 'passlv',
} as const;
export const BuildActionKey = { unlock: 'unlock', canUnlock: 'canUnlock', useSkin: 'useSkin' } as const;
export const PetKey = { unlock: 'unlock', useSkin: 'useSkin' } as const;
export const CarKey = { useSkin: 'useSkin' } as const;

export const EggKey = { crazy: 'crazy', eighteen: 'eighteen' } as const;
export const TaskSubKey = { finishCount: 'finishCount' } as const;
export const GuideKey = { state: 'state' } as const;
