import type { Frame } from '../assets/Frame';
import { report } from '../host/report';
import { Component } from '../tree/Component';
import { Figure } from './Figure';
import { Mixer } from './Mixer';
import type { SkeletonData, SkinData } from './SkeletonData';
import type { SlotChange } from './Slot';
import { Timeline } from './Timeline';
import { Track } from './Track';

export interface PlayOptions {
  readonly loop?: boolean;
  /** A higher track plays over the lower ones, in all that it moves. */
  readonly track?: number;
  /** Seconds to glide into the animation, in place of the skeleton's own. */
  readonly mix?: number;
  /** The moment of the animation to begin at. */
  readonly from?: number;
}

/** A figure that moves on bones, in its node's colour. All can be set before its data is there, and holds from then on. */
export class Skeleton extends Component {
  /** What loops from the start, unless something else was played before, and from which of its moments. */
  defaultAnimation = '';
  defaultFrom = 0;
  paused = false;
  /** Runs whenever an animation comes to its end, in a loop after every pass. */
  onComplete: ((animation: string, track: number) => void) | null = null;
  private rig: { readonly data: SkeletonData; readonly figure: Figure; readonly mixer: Mixer } | null = null;
  private readonly tracks: (Track | undefined)[] = [];
  private readonly changes = new Map<string, SlotChange>();
  private worn = '';
  private dull = false;
  private tint = 0xffffff;
  /** A figure that is new, or fresh from a pool, has no pose to glide from. */
  private seen = false;

  get data(): SkeletonData | null {
    return this.rig?.data ?? null;
  }
  set data(data: SkeletonData | null) {
    if (data === this.data) return;
    this.rig?.figure.node.destroy();
    this.rig = data && { data, figure: new Figure(data), mixer: new Mixer(data) };
    this.seen = false;
    for (const [i, track] of this.tracks.entries()) if (track && !this.bind(track)) this.tracks[i] = undefined;
    if (!this.rig) return;
    this.node.add(this.rig.figure.node);
    this.rig.mixer.mix(this.tracks);
    this.wear();
  }

  /** Empty for the first one. */
  get skin(): string {
    return this.worn;
  }
  set skin(name: string) {
    if (name === this.worn) return;
    this.worn = name;
    this.wear();
  }

  get grey(): boolean {
    return this.dull;
  }
  set grey(on: boolean) {
    this.dull = on;
    this.dress();
  }

  /** False while it waits for its pictures, and nothing of it shows. */
  get isWhole(): boolean {
    return Boolean(this.rig?.figure.node.opacity);
  }

  /** What track 0 plays or has played to its end; empty when nothing. */
  get animation(): string {
    return this.tracks[0]?.animation ?? '';
  }

  override onLoad(): void {
    if (this.defaultAnimation && !this.animation)
      this.play(this.defaultAnimation, { loop: true, from: this.defaultFrom });
  }

  override update(dt: number): void {
    this.seen = true;
    if (!this.rig || this.paused) return;
    const { tracks } = this;
    let moved = this.rig.mixer.step(dt);
    for (const track of tracks) if (track?.step(dt)) moved = true;
    if (moved) this.pose();
    // The callback comes last: it may play the next animation, or put the node away.
    for (let i = 0; i < tracks.length && this.isValid; i++) {
      const track = tracks[i];
      if (track?.completed) this.onComplete?.(track.animation, i);
    }
  }

  override lateUpdate(): void {
    if (this.node.color !== this.tint) this.dress();
    this.rig?.figure.showIfWhole();
  }

  override onEnable(): void {
    this.rig?.figure.hideUnlessWhole();
  }

  override onDisable(): void {
    this.seen = false;
  }

  override destroy(): void {
    this.data = null;
    super.destroy();
  }

  /** Begins an animation. One that is asked to loop while it runs already just goes on, so a walk doesn't stutter. */
  play(animation: string, { loop = false, track = 0, mix, from = 0 }: PlayOptions = {}): void {
    const running = this.tracks[track];
    if (loop && running?.animation === animation && !running.over) {
      running.loop = true;
      return;
    }
    const next = new Track(animation, loop, from);
    if (this.bind(next)) this.put(track, next, mix);
  }

  /** Takes one track's animation off the figure. */
  stop(track: number, mix?: number): void {
    if (this.tracks[track]) this.put(track, undefined, mix);
  }

  /** Ends all animations without their callback. The figure stays as it is. */
  clearTracks(): void {
    this.tracks.length = 0;
    this.rig?.mixer.glide(0);
  }

  hasSlot(name: string): boolean {
    return this.data?.slots.some((slot) => slot.name === name) ?? false;
  }

  setSlotColor(slot: string, color: number, opacity = 255): void {
    this.change(slot, { color, opacity });
  }

  /** Shows a picture of one's own wherever the slot would show one of the skin; null gives that one back. */
  setSlotPicture(slot: string, frame: Frame | null): void {
    this.change(slot, { frame });
  }

  private put(index: number, track: Track | undefined, mix = this.data?.mix ?? 0): void {
    this.tracks[index] = track;
    this.rig?.mixer.glide(this.seen ? mix : 0);
    this.pose();
  }

  /** False when the data is there and has no such animation. */
  private bind(track: Track): boolean {
    if (!this.data) return true;
    track.timeline = Timeline.of(this.data, track.animation);
    if (!track.timeline) report(new Error(`${this.node.name}: no animation "${track.animation}"`));
    return track.timeline !== undefined;
  }

  private pose(): void {
    this.rig?.mixer.mix(this.tracks);
    this.rig?.figure.take(this.rig.mixer.pose);
  }

  private wear(): void {
    if (!this.rig) return;
    const { skins } = this.rig.data;
    if (this.worn && !skins[this.worn]) report(new Error(`${this.node.name}: no skin "${this.worn}"`));
    this.rig.figure.wear(skins[this.worn] ?? (Object.values(skins)[0] as SkinData));
    this.dress();
    this.rig.figure.showIfWhole();
  }

  private change(slot: string, change: SlotChange): void {
    this.changes.set(slot, { ...this.changes.get(slot), ...change });
    this.dress();
  }

  private dress(): void {
    this.tint = this.node.color;
    if (!this.rig) return;
    const { figure, mixer } = this.rig;
    for (const slot of figure.slots) slot.dress(this.changes.get(slot.name) ?? {}, this.tint);
    figure.collage.grey = this.dull;
    figure.collage.changed();
    figure.take(mixer.pose);
  }
}
