import type { Frame } from '../assets/Frame';
import { Visual } from '../picture/Visual';

/** How letters look. */
export interface TextStyle {
  readonly size: number;
  readonly color: number;
  readonly bold?: boolean;
  readonly italic?: boolean;
  readonly outline?: { readonly color: number; readonly width: number };
}

/** Letters or a picture, `x` pixels from the left end of the whole text. */
export type Piece =
  | { readonly x: number; readonly width: number; readonly text: string; readonly style: TextStyle }
  | { readonly x: number; readonly width: number; readonly height: number; readonly frame: Frame };

export interface Line {
  readonly pieces: readonly Piece[];
  /** From the top of the whole text down to the line the letters stand on. */
  readonly baseline: number;
}

/** A text with every piece in its place, in design pixels. */
export interface TextLayout {
  readonly lines: readonly Line[];
  readonly width: number;
  readonly height: number;
}

/** Something written: it works out where its letters stand, and the stage draws them once and keeps the picture. */
export abstract class Writing extends Visual {
  /** What shows, in the middle of the node unless the component says otherwise; null when there is nothing to read. */
  abstract get layout(): TextLayout | null;
}
