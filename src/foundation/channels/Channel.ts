/** Where a build can be published. */
export enum Channel {
  /** No mini-game host. */
  WEB,
  /** WeChat */
  WX,
  /** ByteDance hosts such as Douyin */
  BYTE,
  OPPO,
  VIVO,
  /** The native iOS shell */
  IOS,
  /** A native shell with the same bridge as iOS */
  OVX,
  /** Kuaishou */
  KS_M,
  /** A native shell with the same bridge as iOS */
  GF,
  OPPO_APK,
  /** Xiaomi */
  XM,
  TEST,
  /** Huawei */
  HW,
  QQ,
}
