import type { Playing } from '../../engine/host/Playing';
import type { Sound } from '../../engine/host/sound';

export interface ClipName {
  readonly mp3Key: string;
  readonly bundleName: string;
}

/** How one playing of a clip differs from the others. */
export interface Manner {
  /** Its share of the volume. */
  readonly share?: number;
  /** Above 1 it is shorter and higher. */
  readonly speed?: number;
}

interface TrackInfo extends ClipName, Manner {
  readonly isLoop: boolean;
  readonly isMusic: boolean;
}

export interface Track extends TrackInfo {
  readonly id: number;
  readonly playing: Playing;
}

/** Every clip that has started and is neither over nor stopped, the oldest first. */
export class Tracks {
  private readonly byId = new Map<number, Track>();
  private lastId = 0;

  get all(): Track[] {
    return [...this.byId.values()];
  }

  /** Gives the new track's id, which is never 0. Music stays listed after its end, until it is stopped. */
  start(clip: Sound, volume: number, info: TrackInfo): number {
    const id = ++this.lastId;
    const ended = info.isMusic ? undefined : (): boolean => this.byId.delete(id);
    const playing = clip.play(volume, info.isLoop, ended, info.speed);
    this.byId.set(id, { ...info, id, playing });
    return id;
  }

  get(id: number): Track | undefined {
    return this.byId.get(id);
  }

  find(idOrKey: number | string): Track[] {
    return this.all.filter((track) => track.id === idOrKey || track.mp3Key === idOrKey);
  }

  stop(track: Track, fade?: number): void {
    track.playing.stop(fade);
    this.byId.delete(track.id);
  }

  forgetAll(): void {
    this.byId.clear();
  }
}
