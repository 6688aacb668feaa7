/*
 * Mirrors an audio graph whose real nodes live on the page: objects here carry an id, and their
 * calls go to the speakers with it. News comes back through `set`, which replaces the clock, and
 * `ended`, which finishes a source. Once an object is garbage collected, the page is told to
 * forget its id.
 */
import type { Remote } from './connect';
import type { SoundClock, SpeakerSide } from './sides';

type Speakers = Remote<SpeakerSide>;

interface Clip {
  readonly id: number;
  readonly duration: number;
}

/**
 * Nodes and clips share this counter. It is raised before use, so the first id is 1 and 0 stays
 * the destination's.
 */
let ids = 0;

/** The page's Web Audio, as far as hosts promise it. The game lives in a worker, which has none of its own. */
export class SoundContext {
  readonly destination = { id: 0 };
  private clock: SoundClock = { state: 'suspended', time: 0, at: 0 };
  /** They sound to their end, even when the game has let go of them. */
  private readonly playing = new Map<number, SoundSource>();
  /**
   * Holds the bare id, since a reference to the object would keep it from ever being collected.
   */
  private readonly dropped = new FinalizationRegistry<number>((id) => this.speakers.forget(id));

  constructor(private readonly speakers: Speakers) {
    speakers.openSound().then((clock) => this.set(clock));
  }

  get state(): AudioContextState {
    return this.clock.state;
  }

  /**
   * Reckoned from the last clock without asking the page: running with time 2 and `at` 500 ms ago
   * gives 2.5. In other states it stands still.
   */
  get currentTime(): number {
    const { state, time, at } = this.clock;
    return state === 'running' ? time + (Date.now() - at) / 1000 : time;
  }

  set(clock: SoundClock): void {
    this.clock = clock;
  }

  ended(id: number): void {
    const source = this.playing.get(id);
    this.playing.delete(id);
    source?.onended?.();
  }

  resume(): Promise<void> {
    return this.speakers.wakeSound(true);
  }

  suspend(): Promise<void> {
    return this.speakers.wakeSound(false);
  }

  createGain(): SoundGain {
    return this.watch(new SoundGain(this.speakers, 'Gain'));
  }

  createBufferSource(): SoundSource {
    return this.watch(new SoundSource(this.speakers, (source) => this.playing.set(source.id, source)));
  }

  /** Answers by a call, and gives no promise. */
  decodeAudioData(bytes: ArrayBuffer, done: (clip: Clip) => void, failed?: (error: Error) => void): void {
    const id = ++ids;
    this.speakers.decode(id, bytes).then((duration) => done(this.watch({ id, duration })), failed);
  }

  private watch<Kept extends { id: number }>(kept: Kept): Kept {
    this.dropped.register(kept, kept.id);
    return kept;
  }
}

class SoundNode {
  readonly id = ++ids;

  constructor(
    protected readonly speakers: Speakers,
    kind: 'Gain' | 'BufferSource',
  ) {
    speakers.makeNode(this.id, kind);
  }

  /** Gives nothing, unlike a browser's, so calls can't be chained. */
  connect(to: { id: number }): void {
    this.speakers.join(this.id, to.id);
  }

  disconnect(): void {
    this.speakers.part(this.id);
  }
}

class SoundGain extends SoundNode {
  readonly gain = gainOf(this.id, this.speakers);
}

function gainOf(id: number, speakers: Speakers): { value: number } {
  // Kept here so that reading needs no answer from the page, which hears only of later writes.
  let now = 1;
  return {
    get value() {
      return now;
    },
    set value(value) {
      now = value;
      speakers.setGain(id, value);
    },
  };
}

class SoundSource extends SoundNode {
  buffer: Clip | null = null;
  loop = false;
  loopStart = 0;
  loopEnd = 0;
  onended: (() => void) | null = null;

  constructor(
    speakers: Speakers,
    private readonly started: (source: SoundSource) => void,
  ) {
    super(speakers, 'BufferSource');
  }

  /**
   * Loop settings go out as they are now; later changes don't reach the page. Without a buffer
   * nothing starts, so `onended` won't follow.
   */
  start(when = 0, offset = 0): void {
    const { buffer, loop, loopStart, loopEnd } = this;
    if (!buffer) return;
    this.started(this);
    this.speakers.start(this.id, { clip: buffer.id, loop, loopStart, loopEnd }, when, offset);
  }

  /**
   * The source stays in `playing` until the page reports its end.
   */
  stop(): void {
    this.speakers.stop(this.id);
  }
}
