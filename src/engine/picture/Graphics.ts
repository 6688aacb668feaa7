import type { Point } from '../tree/geometry';
import { Visual } from './Visual';

export type Shape =
  | { kind: 'rect'; x: number; y: number; width: number; height: number; radius: number }
  | { kind: 'line'; points: readonly Point[] };

export interface Paint {
  color: number;
  /** 0 to 1. */
  alpha?: number;
  /** A line of this width around the shape instead of a filled one. */
  lineWidth?: number;
}

/** Simple shapes in one colour each, in the node's space. */
export class Graphics extends Visual {
  readonly shapes: (Shape & Paint)[] = [];

  clear(): this {
    this.shapes.length = 0;
    this.changed();
    return this;
  }

  /** A rectangle by its lower left corner, with round corners if wanted. */
  rect(x: number, y: number, width: number, height: number, paint: Paint, radius = 0): this {
    return this.put({ kind: 'rect', x, y, width, height, radius, ...paint });
  }

  line(points: readonly Point[], paint: Paint): this {
    return this.put({ kind: 'line', points, lineWidth: 1, ...paint });
  }

  private put(shape: Shape & Paint): this {
    this.shapes.push(shape);
    this.changed();
    return this;
  }
}
