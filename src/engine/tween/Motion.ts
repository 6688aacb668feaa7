import { Component } from '../tree/Component';
import type { Point } from '../tree/geometry';
import { Node } from '../tree/Node';
import type { Ease } from './ease';
import { motions } from './motions';
import { call, inTurn, moveAlong, moveBy, moveTo, type Numbers, type Run, type Step, wait } from './steps';

type Movable<T> = { readonly [K in keyof T as T[K] extends number ? K : never]?: number };

/** What a target does over time, told step by step. Nothing happens before `start`. */
export class Motion<T extends object = object> {
  private steps: Step[] = [];
  private time = 0;
  private run: Run | null = null;
  /** The node that it rests and ends with. */
  private readonly node: Node | null;
  paused = false;

  constructor(readonly target: T) {
    this.node = target instanceof Component ? target.node : target instanceof Node ? target : null;
  }

  to(seconds: number, end: Movable<T>, curve?: Ease): this {
    return this.next(moveTo(this.target, seconds, end as Numbers, curve));
  }

  by(seconds: number, change: Movable<T>, curve?: Ease): this {
    return this.next(moveBy(this.target, seconds, change as Numbers, curve));
  }

  set(values: Partial<T>): this {
    return this.call(() => void Object.assign(this.target, values));
  }

  /** A cubic Bézier curve from where the target is, with two control points. */
  curve(seconds: number, c1: Point, c2: Point, end: Point, curve?: Ease): this {
    return this.next(moveAlong(this.target, seconds, c1, c2, end, curve));
  }

  delay(seconds: number): this {
    return this.next(wait(seconds));
  }

  call(fn: () => void): this {
    return this.next(call(fn));
  }

  /** The node goes, and the motion with it. */
  thenDestroy(): this {
    return this.call(() => this.node?.destroy());
  }

  /** Plays all steps so far this many times. */
  repeat(times: number): this {
    this.steps = [inTurn(this.steps, times)];
    return this;
  }

  forever(): this {
    return this.repeat(Number.POSITIVE_INFINITY);
  }

  start(): this {
    this.time = 0;
    this.run = inTurn(this.steps)(0);
    motions.add(this);
    return this;
  }

  stop(): void {
    motions.drop(this);
    this.node?.off('wake', this.wake, this);
  }

  /** One frame. A node's motion rests while the node isn't live, and ends with it. */
  step(dt: number): void {
    const { node } = this;
    if (node && !node.isValid) return this.stop();
    if (node && !node.live) return this.rest(node);
    if (this.paused) return;
    this.time += dt;
    if (this.run?.advance(this.time) !== null) this.stop();
  }

  /** The node may lie in a pool for long, or never come back: meanwhile nothing but the node holds on to the motion. */
  private rest(node: Node): void {
    motions.rest(this);
    node.on('wake', this.wake, this);
  }

  private wake(): void {
    this.node?.off('wake', this.wake, this);
    motions.wake(this.target);
  }

  private next(step: Step): this {
    this.steps.push(step);
    return this;
  }
}
