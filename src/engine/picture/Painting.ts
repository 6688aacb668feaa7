import { Visual } from './Visual';

type Brush = (paper: CanvasRenderingContext2D) => void;

export interface Artwork {
  /** The size of the canvas, in its own pixels. */
  readonly width: number;
  readonly height: number;
  /** Gets an empty canvas, where y points down, or one with the ground on it. */
  readonly brush: Brush;
  readonly ground: Brush | undefined;
}

/**
 * A picture that the game paints itself, stretched smoothly over the node's rectangle: a few pixels are enough for
 * something soft, like the night with its holes of light. It keeps its own colours, and is freed with the component.
 */
export class Painting extends Visual {
  private latest: Artwork | null = null;

  get artwork(): Artwork | null {
    return this.latest;
  }

  /**
   * Replaces the picture. The brush runs when the next frame is drawn, and never where nothing is drawn. What stays the
   * same from picture to picture can be their ground: it lies below the rest, and is painted once for all of one size.
   */
  paint(width: number, height: number, brush: Brush, ground?: Brush): void {
    this.latest = { width, height, brush, ground };
    this.changed();
  }
}
