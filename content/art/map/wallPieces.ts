/** The pictures of floors, by their number in every map skin. */
export const floorTiles = { corridor: 1, lawn: 2, doorway: 3, room: 4, underBed: 11 } as const;

/** What one walks on beside a wall. */
export type Floor = 'corridor' | 'room';

/** A wall in its cell: where it goes on, and what floor lies to its west and east where it doesn't. */
export interface WallPiece {
  /** Some of N, E, S and W, in this order. */
  readonly goesOn: string;
  readonly west?: Floor;
  readonly east?: Floor;
}

/** The pictures of walls, by their number in every map skin. */
export const wallPieces: Readonly<Record<number, WallPiece>> = {
  5: { goesOn: 'EW' },
  6: { goesOn: 'NEW' },
  7: { goesOn: 'ESW' },
  8: { goesOn: 'NESW' },

  9: { goesOn: 'NS', west: 'corridor', east: 'corridor' },
  10: { goesOn: 'NS', west: 'corridor', east: 'room' },
  12: { goesOn: 'NS', west: 'room', east: 'corridor' },
  13: { goesOn: 'NS', west: 'room', east: 'room' },

  14: { goesOn: 'NE', west: 'corridor' },
  15: { goesOn: 'NE', west: 'room' },
  16: { goesOn: 'ES', west: 'corridor' },
  17: { goesOn: 'ES', west: 'room' },
  18: { goesOn: 'NES', west: 'corridor' },
  19: { goesOn: 'NES', west: 'room' },

  20: { goesOn: 'NW', east: 'corridor' },
  21: { goesOn: 'NW', east: 'room' },
  22: { goesOn: 'SW', east: 'corridor' },
  23: { goesOn: 'SW', east: 'room' },
  24: { goesOn: 'NSW', east: 'corridor' },
  25: { goesOn: 'NSW', east: 'room' },
};
