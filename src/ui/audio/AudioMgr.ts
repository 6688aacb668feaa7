import { AudioBase2 } from './AudioBase2';

export { SOUND_TYPE } from './muteFlags';

/** The game's music and sound effects. The same player serves every channel. */
export class AudioMgr extends AudioBase2 {
  declare static readonly inst: AudioMgr;
}
