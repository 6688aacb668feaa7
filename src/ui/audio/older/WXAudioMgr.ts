import { LogUtils } from '../../../foundation/utils/LogUtils';
import { host } from '../../../platform/host';
import { AudioBase, SOUND_TYPE } from './AudioBase';
import { InnerAudios } from './InnerAudios';

/** The older player on WeChat's own audio objects. */
export class WXAudioMgr extends AudioBase {
  private readonly audios = new InnerAudios();

  override init(): void {
    const { weChat } = host;
    if (!weChat) return;
    weChat.onAudioInterruptionBegin(() => {});
    weChat.onAudioInterruptionEnd(() => {});
    super.init();
  }

  /** Muted music runs without volume, so that it is there when the switch is turned on. */
  override play(isMusic: boolean, key: string, loop = false): void {
    const { weChat } = host;
    if (!weChat || (!isMusic && this.muted[SOUND_TYPE.effect])) return;
    const volume = (): number => (isMusic && this.muted[SOUND_TYPE.music] ? 0 : 1);
    if (this.audios.replay(key, loop, volume())) return;
    this.loadClip(isMusic, key, (clip) => {
      // Another request for the key may have been served meanwhile.
      if (!this.audios.replay(key, loop, volume())) this.audios.create(weChat, key, clip.url, loop, volume());
    });
  }

  override pause(): void {
    LogUtils.log('pauseAll');
    this.audios.pause();
  }

  override resume(): void {
    LogUtils.log('resumeAll');
    if (!this.muted[SOUND_TYPE.music]) this.audios.resume();
  }

  override stop(): void {
    this.audios.stop();
  }

  override systemEnableAudio(on: boolean): void {
    if (on) this.resume();
    else this.pause();
  }

  clearAll(): void {
    this.audios.destroy();
  }

  protected override muteMusic(): void {
    this.pause();
  }
}
