/** A place in pixels of the design size; y points up. */
export interface Point {
  x: number;
  y: number;
  /** Only the compiler sees this: it refuses places in any other unit. */
  readonly __unit?: 'pixel';
}

/** A rectangle by its lower left corner. */
export interface Rect {
  x: number;
  y: number;
  width: number;
  height: number;
}
