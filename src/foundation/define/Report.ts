/** The ids under which the operator counts what players do. */
export const Report = {
  /** Only the second is sent: the game's scene has started. */
  LOAD_GAME: [1001, 1002],
  START_GAME: 2001,
  SELECT_SKILL: 2002,
  SHOP_BUY: 2003,
  UPGRADE_SKILL: 2004,
  PLAYER_SKIN: 2005,
  GHOST_SKIN: 2006,
  SINGLE_MODE_LEVEL: 2007,
  VIDEO: {
    /** A rewarded video was asked for, was watched to its end, has failed. */
    GENERAL: [3001, 3002, 3003],
  },
} as const;

/** The ids of a share's start, failure and success, in one text. */
export const ShareReport = {
  BOTH_SHARE: '310;311;3111',
} as const;
