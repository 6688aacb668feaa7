import { readBytes } from './files';
import { Playing } from './Playing';
import { report } from './report';
import { speaker } from './speaker';

/** A clip that can play many times at once. It is decoded when it first plays, so loading is only the download. */
export class Sound {
  private samples?: Promise<AudioBuffer | null>;

  private constructor(
    readonly url: string,
    private readonly bytes: ArrayBuffer,
  ) {}

  static async load(url: string): Promise<Sound> {
    speaker.listen();
    return new Sound(url, await readBytes(url));
  }

  /** `ended` runs when it is over without having been stopped, and never before this call has returned. */
  play(volume = 1, loop = false, ended?: () => void): Playing {
    this.samples ??= this.decode();
    return new Playing(this.samples, volume, loop, ended);
  }

  /** What the device can't play is silence. */
  private async decode(): Promise<AudioBuffer | null> {
    try {
      return (await speaker.context?.decodeAudioData(this.bytes)) ?? null;
    } catch (error) {
      report(new Error(`${this.url}: ${error}`));
      return null;
    }
  }
}
