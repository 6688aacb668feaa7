export const Version = '1.1.0';

/** The hosts. */
export enum EPlat {
  /** ByteDance */
  TT = 1,
  /** Kuaishou */
  KS,
  QQ,
  OPPO,
  VIVO,
  UC,
  /** WeChat */
  WX,
  /** None that is known. */
  WEB,
  /** Huawei */
  HW,
  /** Never found. */
  IOS,
  /** Xiaomi */
  XM,
}

/** The engine that the game runs on. */
export enum EEngine {
  SCENE = 1,
  /** Not supported. */
  STAGE,
}

/** Under which keys the device keeps what. */
export enum EStorage {
  /** The events that were counted, of those that count once. */
  REPORT = 'KAVOREPORT',
  OPENID = 'KAVOOPENID',
  /** What is counted and not uploaded yet. */
  CACHE = 'KAVOCACHE',
  APPID = 'KAVOAPPID',
}

/** The parts of a shared link's query. */
export const Key = { SHARE_KEY: 'kavoshareid=', SHARE_ID: 'shareid=' } as const;

export const Define = {
  /** Milliseconds for which a list of other games is fresh. */
  NAVIGATE_FRESH_INTERVAL: 120_000,
  /** Seconds between uploads that nothing else brings about. */
  DELAY_UPLOAD_INTERVAL: 35,
  ALIVE_INTERVAL: 1,
  /** Seconds before what has failed is tried again, and by how much that grows for logins. */
  DELAY_RETRY: 15,
  RETRY_OFFSET: 5,
  /** The `err` of an answer that never came. */
  TIME_OUT: -1,
} as const;

/** How many milliseconds a record must cover to be uploaded: the first of a run, the second, and so on. */
export const ReportInterval = [2000, 2000, 2000, 2000, 2000, 5000] as const;

export enum UserTag {
  NEW = 1,
  C,
  B,
  A,
  S,
}
