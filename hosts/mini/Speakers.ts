/*
 * Plays sound through one audio context for a caller that knows nodes and clips only by number.
 * The caller picks the numbers, makes and joins nodes, decodes clips and starts sources; two maps
 * turn its numbers into the real objects until it lets go of them. News goes back by two
 * callbacks: the clock whenever the context changes state, and the number of a source that has
 * ended.
 */
import type { ClipSettings, SoundClock, SpeakerSide } from './sides';

/** The page's side of the game's sound. Browsers allow none before the first touch, and only then does time pass here. */
export class Speakers implements SpeakerSide {
  private readonly context = new AudioContext();
  private readonly nodes = new Map<number, AudioNode>([[0, this.context.destination]]);
  private readonly clips = new Map<number, AudioBuffer>();
  private isWanted = true;

  constructor(
    tell: (clock: SoundClock) => void,
    private readonly ended: (id: number) => void,
  ) {
    this.context.addEventListener('statechange', () => tell(this.openSound()));
    // The capture phase hears the touch before any element can stop the event. The flag keeps a
    // touch from waking sound that was put to sleep on purpose.
    addEventListener('pointerup', () => this.isWanted && this.context.resume(), { capture: true });
  }

  openSound(): SoundClock {
    const { state, currentTime: time } = this.context;
    // The pair lets the receiver work out the audio time without asking: with time 2 taken at 1000
    // ms, a running clock stands at 2.5 when the wall clock shows 1500 ms.
    return { state, time, at: Date.now() };
  }

  /** A browser that waits for a touch leaves the promise open, so nobody waits for it. */
  async wakeSound(isAwake: boolean): Promise<void> {
    this.isWanted = isAwake;
    if (isAwake) this.context.resume();
    else this.context.suspend();
  }

  makeNode(id: number, kind: 'Gain' | 'BufferSource'): void {
    const node = this.context[`create${kind}`]();
    this.nodes.set(id, node);
    if (node instanceof AudioBufferSourceNode) node.onended = () => this.ended(id);
  }

  setGain(id: number, value: number): void {
    this.node(id, GainNode).gain.value = value;
  }

  join(from: number, to: number): void {
    this.node(from, AudioNode).connect(this.node(to, AudioNode));
  }

  part(id: number): void {
    this.node(id, AudioNode).disconnect();
  }

  start(id: number, { clip, ...loop }: ClipSettings, when: number, offset: number): void {
    // An unknown clip leaves the buffer null, and the source then plays silence. A source can
    // start only once, so each playback needs a new node.
    const source = Object.assign(this.node(id, AudioBufferSourceNode), { buffer: this.clips.get(clip) ?? null }, loop);
    source.start(when, offset);
  }

  stop(id: number): void {
    this.node(id, AudioBufferSourceNode).stop();
  }

  async decode(id: number, bytes: ArrayBuffer): Promise<number> {
    const clip = await this.context.decodeAudioData(bytes);
    this.clips.set(id, clip);
    return clip.duration;
  }

  forget(id: number): void {
    // The number goes from both maps, so a node and a clip must not share one unless both may go
    // together.
    this.nodes.delete(id);
    this.clips.delete(id);
  }

  private node<Kind extends AudioNode>(id: number, kind: { new (...args: never[]): Kind } | typeof AudioNode): Kind {
    const node = this.nodes.get(id);
    // An unknown number and a node of another kind fail alike.
    if (!(node instanceof kind)) throw new Error(`no ${kind.name} ${id}`);
    return node as Kind;
  }
}
