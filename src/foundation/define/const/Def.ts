/** Where the game keeps things on the device. */
export const StorageKey = {
  /** The whole save record. */
  Data: 'tekrpulo',
  /** An id made for players whom the platform doesn't name. */
  Account: 'Account',
  /** When the online match began that is being played. */
  Match: 'Match',
  /** The online match whose end the player has seen last. */
  EndedMatch: 'EndedMatch',
  /** The online room in which the player waits for the others. */
  Room: 'Room',
  /** Written, but never read: the switches that count are in the save record. */
  EffectToggle: 'EffectToggle',
  MusicToggle: 'MusicToggle',
} as const;

/** The folder on the resource server, or beside the game's page, with what the game and its hosts fetch by itself. */
export const REMOTE = 'nelv';
export const SHARE_PICTURE = `${REMOTE}/imageShare1.png`;

export const Def = {
  /** No id, no sound, no time. */
  INVALID: -1,

  SharePicCount: 5,
  ShareUrl: `${import.meta.env.VITE_RESOURCE_HOST || '.'}/${SHARE_PICTURE}`,
  BYTE_SHARE_TEMPLATE_ID: import.meta.env.VITE_BYTE_SHARE_TEMPLATE_ID ?? '',
  DefaultShareText: '这游戏太难了，我坚持10分钟还是被噬眠者抓住了！ ',

  /** Who was last seen before this moment (2022-04-14 14:00 UTC) is never asked about unlocking modes. */
  UNLOCK_MODE_ASK_TIME: '1649944800000',
  /** Who was last seen before this moment (2022-06-14 16:00 UTC) needs no tutorial. */
  UNLOCK_GUIDE_TIME: '1655222400000',

  /** The name of every node that carries particles. */
  PAR_NODE_NAME: 'PAR_NODE_NAME',
} as const;
