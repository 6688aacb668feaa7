import { vi } from 'vitest';

/** Every clip lasts this long: 3 seconds and the overlap of a loop. */
const CLIP_SECONDS = 3.5;

interface Samples {
  readonly name: string;
  readonly duration: number;
}

class FakeSource {
  buffer?: Samples;
  loop = false;
  offset = 0;
  onended: (() => void) | null = null;
  readonly playbackRate = { value: 1 };
  output = { gain: new FakeGain() };

  constructor(readonly context: FakeSpeaker) {}

  connect(output: FakeSource['output']): unknown {
    this.output = output;
    return output;
  }

  start(_when: number, offset: number): void {
    this.offset = offset;
    this.context.sources.add(this);
  }

  /** Nobody hears what is fading away. */
  stop(when = 0): void {
    this.context.sources.delete(this);
    this.context.lastFade = { seconds: when && when - this.context.currentTime, to: this.output.gain.value };
    this.onended?.();
  }
}

class FakeGain {
  value = 1;
  cancelScheduledValues(): void {}
  setValueAtTime(): void {}
  linearRampToValueAtTime(value: number): void {
    this.value = value;
  }
}

/** A browser's audio context and its page, which refuse to sound before the first touch. A file's text is its name. */
export class FakeSpeaker {
  state = 'suspended';
  currentTime = 0;
  readonly sources = new Set<FakeSource>();
  /** How the last sound that was cut has gone. */
  lastFade = { seconds: 0, to: 1 };
  private readonly page = Object.assign(new EventTarget(), { hidden: false });
  private wasTouched = false;

  /** The file "broken" can't be decoded, and "missing" isn't on the server. */
  constructor() {
    vi.stubGlobal('document', this.page);
    vi.stubGlobal(
      'AudioContext',
      new Proxy(FakeSpeaker, {
        construct: () => this,
      }),
    );
    vi.stubGlobal('fetch', async (url: string) => new Response(url, { status: url.includes('missing') ? 404 : 200 }));
  }

  /** From now on it is that of an iPhone before iOS 14.5, which answers by a call and doesn't say what is wrong. */
  becomeOldSafari(): void {
    vi.stubGlobal('webkitAudioContext', AudioContext);
    vi.stubGlobal('AudioContext', undefined);
    const decode = this.decodeAudioData;
    const answer = (bytes: ArrayBuffer, done: (samples: Samples) => void, failed: (error: null) => void): void =>
      void decode(bytes).then(done, () => failed(null));
    Object.assign(this, { decodeAudioData: answer });
  }

  /** The names of the files that somebody beside the device would hear. */
  get heard(): string[] {
    return this.audible.map(({ buffer }) => buffer?.name ?? '').sort();
  }

  /** How loud each of them is, in the order in which they have started. */
  get volumes(): number[] {
    return this.audible.map(({ output }) => output.gain.value);
  }

  private get audible(): FakeSource[] {
    return [...this.sources].filter((source) => this.state === 'running' && source.output.gain.value > 0);
  }

  touch(): void {
    this.wasTouched = true;
    this.page.dispatchEvent(new Event('pointerup'));
  }

  setHidden(hidden: boolean): void {
    this.page.hidden = hidden;
    this.page.dispatchEvent(new Event('visibilitychange'));
  }

  /** Lets all that doesn't loop come to its end. */
  playOut(): void {
    for (const source of this.sources) if (!source.loop) source.stop();
  }

  async resume(): Promise<void> {
    await (this.wasTouched ? Promise.resolve() : new Promise(() => {}));
    this.state = 'running';
  }

  async suspend(): Promise<void> {
    this.state = 'suspended';
  }

  async decodeAudioData(bytes: ArrayBuffer): Promise<Samples> {
    const name = new TextDecoder().decode(bytes);
    if (name === 'broken') throw new Error('no sound');
    return { name, duration: CLIP_SECONDS };
  }

  createBufferSource(): FakeSource {
    return new FakeSource(this);
  }

  createGain(): object {
    return { gain: new FakeGain(), connect() {}, disconnect() {} };
  }
}

/** With fake timers: lets downloads and decoding finish, and a speaker wake that is going to. */
export async function settle(): Promise<void> {
  await vi.advanceTimersByTimeAsync(1000);
}
