import { Visual } from './Visual';

export interface Artwork {
  /** The size of the canvas, in its own pixels. */
  readonly width: number;
  readonly height: number;
  /** Gets an empty canvas, where y points down. */
  readonly brush: (paper: CanvasRenderingContext2D) => void;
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

  /** Replaces the picture. The brush runs when the next frame is drawn, and never where nothing is drawn. */
  paint(width: number, height: number, brush: Artwork['brush']): void {
    this.latest = { width, height, brush };
    this.changed();
  }
}
