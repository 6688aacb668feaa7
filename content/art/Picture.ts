/** Widths of the edges that keep their size when a picture is stretched: left, top, right, bottom. */
export type Border = readonly [number, number, number, number];

/** One picture of an atlas, in design pixels. */
export interface Picture {
  /** SVG elements, drawn from the upper left corner. */
  readonly svg: string;
  readonly width: number;
  readonly height: number;
  readonly border?: Border;
}

/** Pictures by their path inside the bundle, such as "images/coin". */
export type Pictures = Readonly<Record<string, Picture>>;
