import { Singleton } from '../../foundation/Singleton';

/** Plays music and sounds. There are none yet, so it does nothing. */
export class AudioMgr extends Singleton {
  isShowVideo = false;

  static get inst(): AudioMgr {
    return AudioMgr.getInstance();
  }

  init(): void {}

  systemEnableAudio(_on: boolean): void {}

  play(_isMusic: boolean, _key: string, _loop = false, _bundle = 'sound'): void {}
}
