/**
 * Numbers the two kinds of sound: music 0, effect 1.
 */
export enum SOUND_TYPE {
  music = 0,
  effect = 1,
}
