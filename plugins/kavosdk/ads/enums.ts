/** The buttons that pay a player. The operator counts them by these numbers. */
export enum AdButtonType {
  /** An interstitial that pays whoever keeps it open for long enough. */
  INSERT_VIDEO,
  SHARE,
  /** A jump to another game. */
  NAVIGATE,
  VIDEO,
}

/** What is noted about a player. */
export enum UserState {
  DEFAULT,
  /** Gets nothing but videos. */
  VIDEO,
  /** The button that was asked for last is an interstitial. */
  INSERT,
  /** Gets shares and jumps. */
  SHARE,
  /** How strongly custom ads may show: a `CustomAdType`. */
  CUSTOM,
  FORCE_INSERT,
  MISCLICK,
  /** A row of buttons is under way. */
  INSERT_VIDEO,
}

export const UserStateTexts = {
  [UserState.DEFAULT]: '默认用户',
  [UserState.VIDEO]: '视频用户',
  [UserState.INSERT]: '插屏用户',
  [UserState.SHARE]: '分享转出用户',
  [UserState.CUSTOM]: '原生转出用户',
  [UserState.FORCE_INSERT]: '强弹插屏用户',
  [UserState.MISCLICK]: '误点用户',
  [UserState.INSERT_VIDEO]: '插屏视频用户',
} as const;

export enum CustomAdType {
  HIDE,
  WEAK,
  STRONG,
}

/** What a player did last with a rewarded video. */
export enum RECORD {
  CLICK_VIDEO,
  FINISH_VIDEO,
  NO_CLICK_VIDEO,
}

/** The buttons, as older games know them. */
export enum BUTTON {
  VIDEO,
  SHARE,
  NAVIGATE,
}

const { INSERT_VIDEO, SHARE, NAVIGATE, VIDEO } = AdButtonType;

export const ButtonTypeNormalArray = [INSERT_VIDEO, SHARE, NAVIGATE, VIDEO] as const;
export const ButtonTypeOldArray = [
  INSERT_VIDEO,
  INSERT_VIDEO,
  VIDEO,
  INSERT_VIDEO,
  INSERT_VIDEO,
  INSERT_VIDEO,
  VIDEO,
  VIDEO,
] as const;
export const ButtonTypeOldShareArray = [SHARE, NAVIGATE, VIDEO] as const;

// The script itself has no use for the rest. It is there for games.
export const MUTEX_STATES = [UserState.DEFAULT, UserState.VIDEO, UserState.INSERT, UserState.SHARE] as const;
export enum AdMisClick {
  TREASURE_BOX,
  DISPLACEMENT,
}
/** WeChat's error codes. */
export enum ADError {
  PRE_CLOSE = 1000,
  LOAD_ERROR,
  NO_AD = 1004,
}
export const ButtonTypeVideoInsertArray = [INSERT_VIDEO, VIDEO] as const;
export const ButtonTypeShareArray = [SHARE, NAVIGATE] as const;
export const ButtonTypeNavigateArray = [NAVIGATE, SHARE] as const;
