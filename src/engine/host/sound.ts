import { readBytes } from './files';
import { Playing } from './Playing';
import { report } from './report';
import { speaker } from './speaker';

/** A clip that can play many times at once. It is decoded when it first plays, so loading is only the download. */
export class Sound {
  private samples?: Promise<AudioBuffer | null>;

  private constructor(
    readonly url: string,
    private readonly read: () => Promise<ArrayBuffer>,
  ) {}

  static async load(url: string): Promise<Sound> {
    speaker.listen();
    const bytes = await readBytes(url);
    return new Sound(url, async () => bytes);
  }

  /** A clip whose file is asked for when it first plays. It can be paused and stopped while that is on its way. */
  static later(url: string, read: () => Promise<ArrayBuffer>): Sound {
    speaker.listen();
    return new Sound(url, read);
  }

  /** `ended` runs when it is over without having been stopped, and never before this call has returned. */
  play(volume = 1, loop = false, ended?: () => void, speed?: number): Playing {
    return new Playing(() => (this.samples ??= this.decode()), volume, loop, ended, speed);
  }

  /** What can't be played is silence. A file that doesn't come is a failure, and the next call asks again. */
  private async decode(): Promise<AudioBuffer | null> {
    const bytes = await this.read().catch((error) => {
      this.samples = undefined;
      throw error;
    });
    try {
      return await speaker.decode(bytes);
    } catch (error) {
      report(new Error(`${this.url}: ${error}`));
      return null;
    }
  }
}
