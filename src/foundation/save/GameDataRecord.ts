import type { Books } from './books';
import type { Value } from './DataDefine';
import type { Origin } from './origin';

/** Something for each id, mode or kind. The numbers are stored as texts. */
export type ById<T> = { [id: string]: T };
export type Counts = ById<number>;
/** 1 for yes. */
export type Flag = number;

export interface OwnedPet {
  readonly id: number;
  readonly lv: number;
}

/** Everything that the game remembers about a player. */
export interface GameDataRecord {
  origin?: Origin;
  /** Who has added what to the counts below. */
  books?: Books;
  [Value.RESET]: Flag;
  [Value.VERSION]: string;
  /** In milliseconds; -1 for a player who was never seen. */
  [Value.LAST_LOGIN]: number;
  /** Seconds that the game has run today. */
  [Value.ONLINE_DAY_TIME]?: number;
  /** The terms were accepted. */
  [Value.PRIVACY]: boolean;
  /** True for what is muted. */
  [Value.SOUND]?: { music?: boolean; effect?: boolean };
  /** What happens only once in a player's life. */
  [Value.ONCE]?: { tiktokFocus?: Flag; pkAskWxAuth?: Flag };

  /** Keys, which pay for starting a mode. */
  [Value.POWER]: number;
  [Value.CURRENCY]?: { coin?: number; diamond?: number };
  /** What the results show and haven't paid yet. */
  [Value.COINS_DUE]?: number;
  [Value.ITEM]: { data: Counts };
  /** Free buildings, by building. */
  [Value.PROP]?: Counts;
  [Value.GRADE]: { exp: number; level: number };
  [Value.BATTLE_PASS]: {
    exp: number;
    /** The paid track is open. */
    vip: Flag;
    /** Today's extra experience is still to be had. */
    btnAddExp: Flag;
    /** Progress by kind of task. */
    pro: Counts;
    getTaskIds: number[];
    getGiftNormalIds: number[];
    getGiftSpecialIds: number[];
  };
  [Value.FREE_AD]: {
    /** Tickets that stand for a video. */
    freeVideo: number;
    pro: Counts;
    getTaskIds: number[];
    adDailyCount: number;
  };
  /** Today's videos. */
  [Value.WX_VIDEO]: { start: number; count: number; ccBoxCount: number };
  /** Today's rewards for sharing. */
  [Value.SHARE_GET_COUNT]: number;
  /** Games with endless coins. */
  [Value.LIMIT]: { videoAddMaxCount: number; startTime: number; useCount: number; maxCount: number };
  /** Those that were paid for and still wait for a choice of map. */
  [Value.ENDLESS_GAMES]?: number;
  [Value.VOTE]: unknown[];
  /** The votes of today. */
  [Value.FAKE_VOTE]: ById<Flag>;

  /** Skins are counted from 0 here, in the order of their table. */
  [Value.SKINS]: number[];
  [Value.BOSS_SKINS]: number[];
  [Value.MAP_SKINS]: number[];
  [Value.USE_SKIN]: { role: number; ghost: number; map?: number };
  /** Hidden skins that were found. */
  [Value.SKIN]: { unlockFind: number[] };
  /** Videos watched for a skin. */
  [Value.VIP_SKINS]: ById<number | { videoNum: number }>;
  [Value.SKIN_PIECE]: Counts;
  [Value.SKIN_LEVEL]: Counts;
  /** Titles. */
  [Value.SKIN_NAME]: {
    unlock: number[];
    canUnlock: number[];
    useSkin: number;
    click: ById<Flag>;
    /** The highest level of hell that was passed. */
    passlv: number;
  };
  [Value.BUILD_ACTION]: { unlock: number[]; canUnlock: number[]; useSkin: Counts };
  [Value.PET]: { unlock: OwnedPet[]; useSkin: number };
  [Value.CAR]?: { useSkin?: number };

  /** How far the player is with unlocking a mode. */
  [Value.GAME_MODE]: Counts;
  /** The modes whose first question was answered. */
  [Value.UNLOCK_MODE_ASK]: ById<Flag>;
  /** Levels by group of skills. */
  [Value.SPECIAL_SKILL]: Counts;
  [Value.Egg]: { crazy: Flag; eighteen: Flag };
  /** The free airdrop was taken. */
  [Value.AirDrop_Free]: Flag;
  /** A video has opened the door's extra upgrade in this game. */
  [Value.DOOR]: boolean;
  /** The next task that pays. */
  [Value.TASK]: number;
  [Value.TASK_SUB]: { finishCount: number };

  [Value.GUIDE]: { state: number };
  [Value.GUIDE_EGG]: Flag;
  [Value.GUIDE_DOUBLE_PLAYER]: Flag;
  [Value.GUIDE_1V1_PLAYER]: Flag;
  [Value.IS_PLAY_EGG]: Flag;
  [Value.IS_PLAY_1V1_PLAYER]: Flag;
  [Value.IS_PLAY_DOUBLE_PLAYER]: Flag;
}

/** The player's rank: the level, and the experience within it. */
export type GradeInfo = GameDataRecord[typeof Value.GRADE];

/** The keys of a map, whatever else may lie in its place. */
export type KeyOf<Map> = Map extends object ? keyof Map : never;

/** What lies under a key of a map. Nothing, when an older game wrote the map without it. */
export type Entry<Map, Key> = (Map extends object ? Map[Key & keyof Map] : never) | undefined;
