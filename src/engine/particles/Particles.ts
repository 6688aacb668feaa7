import type { Frame } from '../assets/Frame';
import { fetchAsset } from '../assets/fetchAsset';
import { Visual } from '../picture/Visual';
import type { Point } from '../tree/geometry';
import type { Particle } from './Particle';
import type { ParticleData } from './ParticleData';
import { Placement } from './Placement';
import { Swarm } from './Swarm';
import { varianceOf } from './varied';

/** Sparks, dust and trails around the node's place. An effect begins as soon as it is given, and rests with its node. */
export class Particles extends Visual {
  private swarm: Swarm | null = null;
  private pictures: (Frame | undefined)[] = [];
  private readonly placement = new Placement();
  /** Where the node stood a frame ago, unless it has just been put somewhere: that leaves no trail. */
  private readonly before: Point = { x: 0, y: 0 };
  private arrived = true;

  override get frames(): readonly (Frame | undefined)[] {
    return this.pictures;
  }

  get data(): ParticleData | null {
    return this.swarm?.data ?? null;
  }
  set data(data: ParticleData | null) {
    this.swarm = data && new Swarm(data);
    this.pictures = [];
    this.restart();
  }

  /** Seconds in which particles are born; 0 where that has no end. */
  get duration(): number {
    return this.data?.duration ?? 0;
  }

  /** By how many seconds a particle's life may be longer or shorter than the usual one. */
  get lifeVar(): number {
    return varianceOf(this.data?.life);
  }

  /** How many particles live. */
  get count(): number {
    return this.swarm?.count ?? 0;
  }

  /** Ends all particles and begins anew. */
  restart(): void {
    this.swarm?.restart();
    this.arrived = true;
    this.fetchPictures();
  }

  /** No more are born. Those that live fade as usual. */
  stop(): void {
    if (this.swarm) this.swarm.emitting = false;
  }

  /** One of the living, from the oldest at 0 to the youngest at `count` - 1. */
  at(index: number): Particle {
    return this.swarm?.particles[index] as Particle;
  }

  /** Where a particle is, in the node's space. */
  xOf({ x, homeX, homeY }: Particle): number {
    return this.data?.trail ? x + this.placement.localX(homeX, homeY) : x;
  }

  yOf({ y, homeX, homeY }: Particle): number {
    return this.data?.trail ? y + this.placement.localY(homeX, homeY) : y;
  }

  /** Missing until it has been loaded. */
  frameOf({ serial }: Particle): Frame | undefined {
    return this.pictures[serial % (this.data?.pictures.length || 1)];
  }

  override onEnable(): void {
    super.onEnable();
    this.arrived = true;
  }

  /** Late, because by then the tweens have moved the node. */
  override lateUpdate(dt: number): void {
    const { swarm, placement, before } = this;
    if (!swarm || (!swarm.emitting && !swarm.count)) return;
    placement.read(this.node);
    swarm.step(dt, this.arrived ? placement : before, placement);
    before.x = placement.x;
    before.y = placement.y;
    this.arrived = false;
  }

  /** A picture that couldn't be loaded gets another chance with every start. */
  private fetchPictures(): void {
    const { pictures } = this;
    for (const [i, picture] of (this.data?.pictures ?? []).entries()) {
      if (pictures[i]) continue;
      fetchAsset<Frame>(picture, (frame) => {
        pictures[i] = frame;
      });
    }
  }
}
