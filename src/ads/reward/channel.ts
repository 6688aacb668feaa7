/** Who plays the videos of the reward buttons. It has nothing to do with the build's `Channel`. */
export enum CHANNEL {
  TEST,
  /** The native shell; where there is none, the ads of the build's channel. */
  ANDROID,
  VIVO,
  OPPO,
  ALIPAY,
}

/** Every build has this one; tests try the others. */
export const rewardLayer = { channel: CHANNEL.ANDROID };
