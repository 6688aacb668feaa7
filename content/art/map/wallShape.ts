/** On which sides a wall goes on. */
export interface Neighbours {
  readonly north: boolean;
  readonly east: boolean;
  readonly south: boolean;
  readonly west: boolean;
}

/** The top face of a wall: running down it fills the middle of the cell, running across its upper part. */
export const TOP_FACE = { left: 22, right: 78, top: 2.5, bottom: 56 } as const;

/** Width of the ink lines around walls. */
export const WALL_LINE = 5;
