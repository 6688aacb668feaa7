/*
 * Plays music through a single scene source and effects straight from their loaded clips, and
 * keeps a mute flag for each of the two in memory beside the saved one. `init` has to come first:
 * it hands over the source, without which `play` does nothing, and reads both flags. While the
 * system holds the audio back, requests to play are dropped, not queued.
 */
import type { Sound } from '../../../engine/host/sound';
import { Singleton } from '../../../foundation/Singleton';
import { LogUtils } from '../../../foundation/utils/LogUtils';
import { loadBundledClip } from '../clips';
import { readMute, SOUND_TYPE, saveMute } from '../muteFlags';

export { SOUND_TYPE };

/** Something in a scene that plays one clip at a time. */
export interface AudioSource {
  clip: Sound | null;
  loop: boolean;
  /** From `play` until `stop`: a pause doesn't end it. */
  readonly isPlaying: boolean;
  play(): void;
  pause(): void;
  stop(): void;
}

/** The older player, with the music on a source in the scene. No channel uses it at present. */
export class AudioBase extends Singleton {
  isShowVideo = false;
  protected readonly muted = { [SOUND_TYPE.music]: false, [SOUND_TYPE.effect]: false };
  private source?: AudioSource;
  private isPausedBySystem = false;

  init(source?: AudioSource): void {
    this.source = source;
    this.getMute(SOUND_TYPE.music);
    this.getMute(SOUND_TYPE.effect);
  }

  /** Music always loops, an effect never. */
  play(isMusic: boolean, key: string, _loop = false): void {
    const { source } = this;
    if (!source || this.isPausedBySystem) return;
    if (isMusic) this.playMusic(source, key);
    else if (!this.muted[SOUND_TYPE.effect]) this.loadClip(false, key, (clip) => this.playClip(clip, false));
  }

  playClip(clip: Sound, loop: boolean, volume = 1): void {
    if (!this.muted[SOUND_TYPE.effect]) clip.play(volume, loop);
  }

  stop(): void {
    this.source?.stop();
  }

  pause(): void {
    this.source?.pause();
  }

  resume(): void {
    // `isPlaying` outlasts a pause but not a stop, so paused music goes on here while stopped
    // music stays silent.
    if (!this.muted[SOUND_TYPE.music] && this.source?.isPlaying) this.source.play();
  }

  systemEnableAudio(on: boolean): void {
    LogUtils.log('[AudioBase systemEnableAudio]:', on);
    // While a video shows, even `on` = true leaves this set and the music paused.
    this.isPausedBySystem = !on || this.isShowVideo;
    if (this.isPausedBySystem) this.pause();
    else this.resume();
  }

  setMute(muted: boolean, type: SOUND_TYPE): void {
    this.muted[type] = muted;
    saveMute(muted, type);
    if (type !== SOUND_TYPE.music) return;
    if (muted) this.muteMusic();
    else this.resume();
  }

  getMute(type: SOUND_TYPE): boolean {
    this.muted[type] = readMute(type);
    return this.muted[type];
  }

  loadClip(isMusic: boolean, key: string, cb: (clip: Sound) => void): void {
    loadBundledClip(isMusic, key, cb);
  }

  getMusicName(): void {}

  protected muteMusic(): void {
    this.source?.stop();
  }

  private playMusic(source: AudioSource, key: string): void {
    // The flag in memory can end the request at once; if it is false, the saved one is read again
    // and replaces it.
    if (this.muted[SOUND_TYPE.music] || this.getMute(SOUND_TYPE.music)) return;
    // The old music ends before the new clip is asked for, so there is silence for as long as the
    // load takes.
    source.stop();
    this.loadClip(true, key, (clip) => {
      LogUtils.log('[AudioBase] play ', key);
      source.clip = clip;
      source.loop = true;
      source.play();
    });
  }
}
