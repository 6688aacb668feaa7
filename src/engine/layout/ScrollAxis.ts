import { ease } from '../tween/ease';

/** Seconds over which a finger's speed is taken: one that rests before it leaves doesn't throw. */
const MEMORY = 0.05;
/** How fast a thrown content gets slower, and how hard an edge pulls back, each per second. */
const FRICTION = 2.5;
const SPRING = 15;
/** Beyond an edge the content follows the finger only in part. */
const RESISTANCE = 0.5;
/** Below these, in pixels and pixels per second, nobody sees it move. */
const NEAR = 0.5;
const SLOW = 10;

/** A scroll to a fixed place. */
interface Trip {
  readonly from: number;
  readonly to: number;
  readonly seconds: number;
  time: number;
}

/**
 * One direction of a scroll view: how far its content went, and how it moves on by itself.
 * All motion is solved over time, not summed up, so that slow phones scroll as far as fast ones.
 */
export class ScrollAxis {
  /** From 0 at the start of the content to `max` at its end; farther while an edge is stretched. */
  at = 0;
  max = 0;
  private speed = 0;
  private held = false;
  /** How far the finger went since the last frame. */
  private pulled = 0;
  private trip: Trip | null = null;

  /** Whether it stays where it is. */
  get rests(): boolean {
    return !this.held && !this.trip && !this.speed && this.at === this.inside(this.at);
  }

  get atEnd(): boolean {
    return this.at >= this.max;
  }

  /** Takes how much longer the content is than the view. */
  fit(surplus: number): void {
    this.max = Math.max(0, surplus);
    this.at = this.inside(this.at);
  }

  /** The nearest place at which the content may rest. */
  inside(at: number): number {
    return Math.min(this.max, Math.max(0, at));
  }

  stop(): void {
    this.speed = 0;
    this.trip = null;
  }

  drag(by: number): void {
    this.trip = null;
    this.held = true;
    const step = this.at === this.inside(this.at) ? by : by * RESISTANCE;
    this.at += step;
    this.pulled += step;
  }

  release(inertia: boolean): void {
    this.held = false;
    this.pulled = 0;
    if (!inertia) this.speed = 0;
  }

  go(to: number, seconds: number): void {
    this.stop();
    if (seconds > 0) this.trip = { from: this.at, to: this.inside(to), seconds, time: 0 };
    else this.at = this.inside(to);
  }

  step(dt: number): void {
    if (dt <= 0) return;
    if (this.trip) this.travel(this.trip, dt);
    else if (this.held) this.measure(dt);
    else this.drift(dt);
  }

  private travel(trip: Trip, dt: number): void {
    trip.time += dt;
    if (trip.time >= trip.seconds) this.go(trip.to, 0);
    else this.at = trip.from + (trip.to - trip.from) * ease.quadOut(trip.time / trip.seconds);
  }

  private measure(dt: number): void {
    this.speed += (this.pulled / dt - this.speed) * (1 - Math.exp(-dt / MEMORY));
    this.pulled = 0;
  }

  private drift(dt: number): void {
    const { at, speed, max } = this;
    if (at < 0 || (at === 0 && speed < 0)) return this.pullBack(0, dt);
    if (at > max || (at === max && speed > 0)) return this.pullBack(max, dt);
    const kept = Math.exp(-FRICTION * dt);
    // It stops at an edge for this frame and stretches it from the next on: a long frame mustn't throw it far out.
    this.at = this.inside(at + (speed * (1 - kept)) / FRICTION);
    this.speed = Math.abs(speed * kept) < SLOW ? 0 : speed * kept;
  }

  /** A spring that doesn't swing. */
  private pullBack(edge: number, dt: number): void {
    const kept = Math.exp(-SPRING * dt);
    const out = this.at - edge;
    const pull = this.speed + SPRING * out;
    this.at = edge + (out + pull * dt) * kept;
    this.speed = (this.speed - SPRING * pull * dt) * kept;
    if (Math.abs(this.at - edge) >= NEAR || Math.abs(this.speed) >= SLOW) return;
    this.at = edge;
    this.speed = 0;
  }
}
