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

/** What a notch, a status bar or a home bar takes from the visible part. */
export interface Insets {
  readonly top: number;
  readonly right: number;
  readonly bottom: number;
  readonly left: number;
}

export const NO_INSETS: Insets = { top: 0, right: 0, bottom: 0, left: 0 };
