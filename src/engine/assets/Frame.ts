import type { Rect } from '../tree/geometry';

/** One big picture that holds many small ones. `image` is what the renderer draws from, as soon as it can. */
export interface Page {
  readonly image: unknown;
  /** Pixels of the picture per pixel of the design. */
  readonly density: number;
  /** Only a page that comes later has it: asks for the image. It may be called in every frame. */
  need?(): void;
}

/** Widths of the edges that keep their size when a picture is stretched: left, top, right, bottom. */
export type Border = readonly [number, number, number, number];

/** A small picture. All sizes are in design pixels, y down, as in the picture file. */
export interface Frame {
  readonly name: string;
  readonly page: Page;
  /** Where it lies on its page. */
  readonly rect: Rect;
  /** The size before empty edges were cut off. */
  readonly width: number;
  readonly height: number;
  /** How much was cut off on the left and at the top. */
  readonly trimX: number;
  readonly trimY: number;
  readonly border?: Border;
}

/** The picture's page, as long as that is still to come. */
export function awaitedPage(frame: Frame | null | undefined): Page | undefined {
  return frame?.page.need && !frame.page.image ? frame.page : undefined;
}
