import type { GravityEmitter, ParticleData } from './ParticleData';
import { around, Course, roll } from './varied';

const DEG = Math.PI / 180;

/** One speck of an effect. It is used for one life after the other. */
export class Particle {
  /** How many were born before it. */
  serial = 0;
  /** Where the emitter stood at its birth, in the space of the whole tree. */
  homeX = 0;
  homeY = 0;
  /** How far it is from there, along the axes of the emitter's node. */
  x = 0;
  y = 0;
  private age = 0;
  private life = 0;
  private speedX = 0;
  private speedY = 0;
  private radialPull = 0;
  private tangentialPull = 0;
  private direction = 0;
  private turnSpeed = 0;
  private readonly radius = new Course();
  private readonly sizes = new Course();
  private readonly spins = new Course();
  private readonly red = new Course();
  private readonly green = new Course();
  private readonly blue = new Course();
  private readonly alpha = new Course();

  get alive(): boolean {
    return this.age < this.life;
  }

  get size(): number {
    return Math.max(0, this.sizes.at(this.progress));
  }

  get angle(): number {
    return this.spins.at(this.progress);
  }

  get color(): number {
    return (this.channel(this.red) << 16) | (this.channel(this.green) << 8) | this.channel(this.blue);
  }

  get opacity(): number {
    return this.channel(this.alpha);
  }

  begin(data: ParticleData): void {
    const { emitter, startColor, endColor } = data;
    this.age = 0;
    this.life = roll(data.life);
    this.sizes.roll(data.startSize, data.endSize);
    this.spins.roll(data.startSpin, data.endSpin);
    this.red.roll(startColor[0], endColor?.[0]);
    this.green.roll(startColor[1], endColor?.[1]);
    this.blue.roll(startColor[2], endColor?.[2]);
    this.alpha.roll(startColor[3], endColor?.[3]);
    this.direction = roll(data.direction) * DEG;
    if (emitter.kind === 'radius') {
      this.radius.roll(emitter.startRadius, emitter.endRadius);
      this.turnSpeed = roll(emitter.turnSpeed) * DEG;
      return;
    }
    const speed = roll(emitter.speed);
    this.x = around(data.spreadX);
    this.y = around(data.spreadY);
    this.speedX = speed * Math.cos(this.direction);
    this.speedY = speed * Math.sin(this.direction);
    this.radialPull = roll(emitter.radialPull);
    this.tangentialPull = roll(emitter.tangentialPull);
  }

  step(dt: number, { emitter }: ParticleData): void {
    this.age += dt;
    if (emitter.kind === 'gravity') this.fly(dt, emitter);
    else this.circle();
  }

  private get progress(): number {
    return this.age / this.life;
  }

  private channel(course: Course): number {
    return Math.round(Math.min(255, Math.max(0, course.at(this.progress))));
  }

  private fly(dt: number, { gravityX = 0, gravityY = 0 }: GravityEmitter): void {
    const distance = Math.sqrt(this.x * this.x + this.y * this.y) || 1;
    const outX = this.x / distance;
    const outY = this.y / distance;
    const gainX = (gravityX + outX * this.radialPull - outY * this.tangentialPull) * dt;
    const gainY = (gravityY + outY * this.radialPull + outX * this.tangentialPull) * dt;
    // With the speed in the middle of the frame, a slow phone shows the same arc as a fast one.
    this.x += (this.speedX + gainX / 2) * dt;
    this.y += (this.speedY + gainY / 2) * dt;
    this.speedX += gainX;
    this.speedY += gainY;
  }

  private circle(): void {
    const turn = this.direction + this.turnSpeed * this.age;
    const radius = this.radius.at(this.progress);
    this.x = radius * Math.cos(turn);
    this.y = radius * Math.sin(turn);
  }
}
