import { Interpolation } from '@tweenjs/tween.js';
import type { Point } from '../tree/geometry';
import { type Ease, ease } from './ease';
import { setNumber } from './setNumber';

/** A step under way. */
export interface Run {
  /** Goes on to this moment. Gives the moment at which the step ended, or null while it lasts. */
  advance(time: number): number | null;
}

/** Begins a step at a moment, in seconds. A repeated step begins anew each time. */
export type Step = (start: number) => Run;

export type Numbers = Readonly<Record<string, number>>;

type Bag = Record<string, number>;

export const wait =
  (seconds: number): Step =>
  (start) => ({ advance: (time) => (time >= start + seconds ? start + seconds : null) });

export const call =
  (fn: () => void): Step =>
  (start) => ({
    advance: () => {
      fn();
      return start;
    },
  });

/** Moves properties to fixed values. */
export const moveTo = (target: object, seconds: number, end: Numbers, curve?: Ease): Step =>
  move(target, seconds, end, false, curve);

/** Moves properties by amounts, from wherever they are when the step begins. */
export const moveBy = (target: object, seconds: number, change: Numbers, curve?: Ease): Step =>
  move(target, seconds, change, true, curve);

function move(target: object, seconds: number, values: Numbers, areAmounts: boolean, curve: Ease = ease.linear): Step {
  const keys = Object.keys(values);
  return (start) => {
    const ways = keys.map((key) => {
      const from = (target as Bag)[key] ?? 0;
      return { key, from, to: (areAmounts ? from : 0) + (values[key] as number) };
    });
    return new Straight(start, seconds, curve, target, ways);
  };
}

/** Moves `x` and `y` along a cubic Bézier curve. */
export const moveAlong =
  (target: object, seconds: number, c1: Point, c2: Point, end: Point, curve: Ease = ease.linear): Step =>
  (start) =>
    new Curved(start, seconds, curve, target as Point, [c1, c2, end]);

/** One step after another, the whole row `times` times. */
export const inTurn =
  (steps: readonly Step[], times = 1): Step =>
  (start) => {
    let index = 0;
    let left = times;
    let now = start;
    let roundBegan = start;
    let run = steps[0]?.(start);
    return {
      advance(time) {
        while (run) {
          const end = run.advance(time);
          if (end === null) return null;
          now = end;
          index = (index + 1) % steps.length;
          if (index > 0) {
            run = steps[index]?.(now);
            continue;
          }
          left--;
          if (left <= 0) return now;
          // A round that took no time goes on in the next frame, or this one would never end.
          const stands = now === roundBegan;
          roundBegan = stands ? time : now;
          run = steps[0]?.(roundBegan);
          if (stands) return null;
        }
        return now;
      },
    };
  };

/** A step that takes its time to go a way. */
abstract class Move implements Run {
  constructor(
    private readonly start: number,
    private readonly seconds: number,
    private readonly curve: Ease,
  ) {}

  advance(time: number): number | null {
    const { start, seconds } = this;
    const isOver = time >= start + seconds;
    if (time >= start) this.show(this.curve(isOver ? 1 : (time - start) / seconds));
    return isOver ? start + seconds : null;
  }

  /** Gets the share of the way that has been gone. */
  protected abstract show(share: number): void;
}

class Straight extends Move {
  constructor(
    start: number,
    seconds: number,
    curve: Ease,
    private readonly target: object,
    private readonly ways: readonly { readonly key: string; readonly from: number; readonly to: number }[],
  ) {
    super(start, seconds, curve);
  }

  protected show(share: number): void {
    for (const { key, from, to } of this.ways) setNumber(this.target, key, from + (to - from) * share);
  }
}

class Curved extends Move {
  private readonly xs: number[];
  private readonly ys: number[];

  constructor(
    start: number,
    seconds: number,
    curve: Ease,
    private readonly target: Point,
    points: readonly Point[],
  ) {
    super(start, seconds, curve);
    this.xs = [target, ...points].map(({ x }) => x);
    this.ys = [target, ...points].map(({ y }) => y);
  }

  protected show(share: number): void {
    this.target.x = Interpolation.Bezier(this.xs, share);
    this.target.y = Interpolation.Bezier(this.ys, share);
  }
}
