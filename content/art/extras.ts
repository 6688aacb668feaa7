import { place } from './draw';
import { outlined } from './outline';

/** A point in the drawing of the whole figure, so y points down. */
export type Spot = readonly [x: number, y: number];

/** A drawing around the point that it turns on, and where that point is in the figure. */
export interface Piece {
  readonly at: Spot;
  readonly drawing: string;
}

export const piece = (x: number, y: number, drawing: string): Piece => ({ at: [x, y], drawing });

export const inPlace = (part?: Piece): string => (part ? place(...part.at, part.drawing) : '');

/** What moves by itself on a sleeper or a ghost. The harder a skin is to get, the more of these it has. */
export interface Extras {
  /** Swings on the hat. */
  readonly dangle?: Piece;
  /** Wags behind the body. */
  readonly tail?: Piece;
  /** Floats along. */
  readonly companion?: Piece;
  /** Throbs behind everything. */
  readonly glow?: Piece;
  /** Three of it drift off one after another, and trail behind whoever moves. */
  readonly mote?: Piece;
}

/** A figure that stands still, with its outline, among those extras that aren't fastened to its hat. */
export function amidExtras({ tail, companion, glow, mote }: Extras, figure: string): string {
  const motes =
    place(8, -10, inPlace(mote)) +
    (mote ? place(mote.at[0] + 24, mote.at[1] - 34, mote.drawing, { scale: 0.7, turn: 20 }) : '');
  return inPlace(glow) + outlined(inPlace(companion) + inPlace(tail) + figure) + motes;
}
