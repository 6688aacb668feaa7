import { loopOf } from './loops';
import { report } from './report';
import { speaker } from './speaker';

/** How long a loop waits before it asks again for a file that didn't come. */
const RETRY_MS = 5000;
/** Seconds: a sound that ends or changes its volume from one sample to the next clicks. */
const GLIDE = 0.03;

const all = new Set<Playing>();

interface Output {
  readonly context: AudioContext;
  readonly source: AudioBufferSourceNode;
  readonly gain: GainNode;
  /** When it began, by the context's time. */
  readonly since: number;
}

/** One playing of a sound, from its start until it ends or is stopped. */
export class Playing {
  private samples: AudioBuffer | null = null;
  private output: Output | null = null;
  /** Seconds that were played before the present output. */
  private played = 0;
  private isPaused = false;
  /** Paused together with everything else. */
  private isHeld = false;

  constructor(
    private readonly getSamples: () => Promise<AudioBuffer | null>,
    private volume: number,
    private readonly loop: boolean,
    private readonly ended?: () => void,
    /** Above 1 it is shorter and higher. */
    private readonly speed = 1,
  ) {
    all.add(this);
    this.begin().catch(report);
  }

  static pauseAll(): void {
    for (const playing of all) playing.hold(true);
  }

  /** Undoes `pauseAll`. What was paused by itself stays so. */
  static resumeAll(): void {
    for (const playing of all) playing.hold(false);
  }

  static stopAll(): void {
    for (const playing of all) playing.stop();
  }

  /** Also while it waits for its samples or for the speaker. */
  get isPlaying(): boolean {
    return all.has(this) && !this.isPaused && !this.isHeld;
  }

  pause(): void {
    this.isPaused = true;
    this.refresh();
  }

  resume(): void {
    this.isPaused = false;
    this.hold(false);
  }

  /** It fades away within these seconds, but is over for everybody at once. */
  stop(fade = GLIDE): void {
    all.delete(this);
    this.disconnect(fade);
  }

  setVolume(volume: number): void {
    if (volume === this.volume) return;
    this.volume = volume;
    if (this.output) glide(this.output, volume, GLIDE);
  }

  /** A loop waits for a sleeping speaker and for its file. Anything else belongs to its moment, and is left out. */
  private async begin(): Promise<void> {
    const samples = await this.getSamples().catch((error) => {
      report(error);
      if (this.loop) setTimeout(() => all.has(this) && this.begin().catch(report), RETRY_MS);
      return null;
    });
    if (!this.loop && !(samples && (await speaker.wakesSoon()))) return this.end();
    this.samples = samples;
    this.refresh();
  }

  private end(): void {
    if (!all.has(this)) return;
    this.stop();
    this.ended?.();
  }

  private hold(isHeld: boolean): void {
    this.isHeld = isHeld;
    this.refresh();
  }

  private refresh(): void {
    if (!this.isPlaying) this.disconnect();
    else if (!this.output) this.connect();
  }

  private connect(): void {
    const { samples } = this;
    const context = samples && speaker.context;
    if (!context) return;
    const source = context.createBufferSource();
    const gain = context.createGain();
    const { start, end } = loopOf(samples.duration);
    source.buffer = samples;
    source.loop = this.loop;
    source.loopStart = start;
    source.loopEnd = end;
    source.onended = () => this.end();
    // Older hosts know no speeds.
    if (source.playbackRate) source.playbackRate.value = this.speed;
    gain.gain.value = this.volume;
    // Not in a chain: a mini-game's nodes answer nothing.
    source.connect(gain);
    gain.connect(context.destination);
    const hasLooped = this.loop && this.played > start;
    source.start(0, hasLooped ? start + ((this.played - start) % (end - start)) : this.played);
    this.output = { context, source, gain, since: context.currentTime };
  }

  private disconnect(fade = GLIDE): void {
    if (!this.output) return;
    const { output } = this;
    const { context, source, gain, since } = output;
    this.output = null;
    this.played += (context.currentTime - since) * this.speed;
    const fades = glide(output, 0, fade);
    source.onended = fades ? () => gain.disconnect() : null;
    source.stop(fades ? context.currentTime + fade : 0);
    if (!fades) gain.disconnect();
  }
}

/** False where it can't: a sleeping device's time stands still, and some mini-games' hosts only know whole steps. */
function glide({ context, gain: { gain } }: Output, volume: number, seconds: number): boolean {
  if (context.state !== 'running' || !gain.linearRampToValueAtTime) {
    gain.value = volume;
    return false;
  }
  const now = context.currentTime;
  gain.cancelScheduledValues(now);
  gain.setValueAtTime(gain.value, now);
  gain.linearRampToValueAtTime(volume, now + seconds);
  return true;
}
