/** The size that all screens are drawn for. */
export const DESIGN = { width: 720, height: 1280 } as const;

/** From this width to height on, a screen counts as a tablet. */
export const TABLET = 0.625;

export interface Fit {
  /** The visible part of the game, in design pixels. */
  readonly width: number;
  readonly height: number;
  /** Pixels of the page for each design pixel. */
  readonly scale: number;
}

/** A phone shows the design's full width and more or less height; a tablet its full height and more width. */
export function fitScreen(width: number, height: number): Fit {
  if (width <= 0 || height <= 0) return { ...DESIGN, scale: 1 };
  const scale = width / height >= TABLET ? height / DESIGN.height : width / DESIGN.width;
  return { width: width / scale, height: height / scale, scale };
}
