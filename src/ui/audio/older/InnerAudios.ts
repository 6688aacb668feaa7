import type { InnerAudio, InnerAudioHost } from '../../../platform/InnerAudio';

/** A host's own players, one for each key. */
export class InnerAudios {
  private readonly byKey = new Map<string, InnerAudio>();
  /** The paused ones too. */
  private readonly playing = new Set<InnerAudio>();

  /** False when the key has no player yet. */
  replay(key: string, loop: boolean, volume = 1): boolean {
    const audio = this.byKey.get(key);
    if (!audio) return false;
    audio.loop = loop;
    audio.volume = volume;
    audio.play();
    return true;
  }

  /** The new player starts as soon as it can. */
  create(host: InnerAudioHost, key: string, src: string, loop: boolean, volume = 1): void {
    const audio = host.createInnerAudioContext();
    this.byKey.set(key, audio);
    audio.onCanplay(() => audio.play());
    audio.onPlay(() => this.playing.add(audio));
    audio.onEnded(() => audio.loop || this.playing.delete(audio));
    audio.loop = loop;
    audio.volume = volume;
    audio.src = src;
  }

  pause(): void {
    for (const audio of this.playing) audio.pause();
  }

  resume(): void {
    for (const audio of this.playing) {
      audio.volume = 1;
      audio.play();
    }
  }

  stop(): void {
    for (const audio of this.playing) audio.stop();
    this.playing.clear();
  }

  destroy(): void {
    for (const audio of this.byKey.values()) audio.destroy();
    this.byKey.clear();
    this.playing.clear();
  }
}
