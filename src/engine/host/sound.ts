import { Howl } from 'howler';

/** One sound that can play many times at once. Each playing has a number of its own. */
export class Sound {
  private constructor(private readonly howl: Howl) {}

  static load(url: string): Promise<Sound> {
    return new Promise((resolve, reject) => {
      const howl: Howl = new Howl({
        src: [url],
        onload: () => resolve(new Sound(howl)),
        onloaderror: (_id, error) => reject(new Error(`${url}: ${error}`)),
      });
    });
  }

  get seconds(): number {
    return this.howl.duration();
  }

  /** Gives the number of this playing. `ended` runs when it comes to its end by itself. */
  play(volume = 1, loop = false, ended?: () => void): number {
    const id = this.howl.play();
    this.howl.volume(volume, id);
    this.howl.loop(loop, id);
    if (ended && !loop) this.howl.once('end', ended, id);
    return id;
  }

  pause(id: number): void {
    this.howl.pause(id);
  }

  resume(id: number): void {
    if (!this.howl.playing(id)) this.howl.play(id);
  }

  stop(id: number): void {
    this.howl.stop(id);
  }

  setVolume(id: number, volume: number): void {
    this.howl.volume(volume, id);
  }

  isPlaying(id: number): boolean {
    return this.howl.playing(id);
  }
}
