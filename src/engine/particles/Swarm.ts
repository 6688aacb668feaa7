import type { Point } from '../tree/geometry';
import { Particle } from './Particle';
import type { ParticleData } from './ParticleData';

/** The particles of one effect: their births, lives and ends. */
export class Swarm {
  /** The first `count` of them live, the oldest in front. The others wait for their next life. */
  readonly particles: Particle[] = [];
  count = 0;
  emitting = true;
  private time = 0;
  private born = 0;

  constructor(readonly data: ParticleData) {}

  restart(): void {
    this.count = this.time = this.born = 0;
    this.emitting = true;
  }

  /** One frame, in which the emitter went from one place to the other. */
  step(dt: number, from: Point, to: Point): void {
    this.age(dt);
    if (this.emitting && dt > 0) this.emit(dt, from, to);
  }

  private age(dt: number): void {
    const { particles } = this;
    let living = 0;
    for (let i = 0; i < this.count; i++) {
      const particle = particles[i] as Particle;
      particle.step(dt, this.data);
      if (!particle.alive) continue;
      particles[i] = particles[living] as Particle;
      particles[living++] = particle;
    }
    this.count = living;
  }

  /** Each is born at its own moment and place within the frame, so that a fast trail has no gaps. */
  private emit(dt: number, from: Point, to: Point): void {
    const { rate, max, duration = Number.POSITIVE_INFINITY } = this.data;
    this.time += dt;
    this.emitting = this.time < duration;
    for (const due = Math.min(this.time, duration) * rate; this.born < due; this.born++) {
      if (this.count >= max) continue;
      const age = this.time - this.born / rate;
      const particle = this.spare();
      particle.serial = this.born;
      particle.homeX = to.x + ((from.x - to.x) * age) / dt;
      particle.homeY = to.y + ((from.y - to.y) * age) / dt;
      particle.begin(this.data);
      particle.step(age, this.data);
      if (particle.alive) this.count++;
    }
  }

  private spare(): Particle {
    if (this.count === this.particles.length) this.particles.push(new Particle());
    return this.particles[this.count] as Particle;
  }
}
