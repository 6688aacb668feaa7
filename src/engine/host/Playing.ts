import { loopOf } from './loops';
import { report } from './report';
import { speaker } from './speaker';

/** How long a loop waits before it asks again for a file that didn't come. */
const RETRY_MS = 5000;

const all = new Set<Playing>();

/** One playing of a sound, from its start until it ends or is stopped. */
export class Playing {
  private samples: AudioBuffer | null = null;
  private output: { context: AudioContext; source: AudioBufferSourceNode; gain: GainNode; since: number } | null = null;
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

  stop(): void {
    all.delete(this);
    this.refresh();
  }

  setVolume(volume: number): void {
    this.volume = volume;
    if (this.output) this.output.gain.gain.value = volume;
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
    gain.gain.value = this.volume;
    // Not in a chain: a mini-game's nodes answer nothing.
    source.connect(gain);
    gain.connect(context.destination);
    const hasLooped = this.loop && this.played > start;
    source.start(0, hasLooped ? start + ((this.played - start) % (end - start)) : this.played);
    this.output = { context, source, gain, since: context.currentTime };
  }

  private disconnect(): void {
    if (!this.output) return;
    const { context, source, gain, since } = this.output;
    this.output = null;
    this.played += context.currentTime - since;
    source.onended = null;
    source.stop();
    gain.disconnect();
  }
}
