/** Widths of the edges that keep their size when a picture is stretched: left, top, right, bottom. */
export type Border = readonly [number, number, number, number];

/** One picture of an atlas, in design pixels. */
export interface Picture {
  /** SVG elements, drawn from the upper left corner. */
  readonly svg: string;
  readonly width: number;
  readonly height: number;
  readonly border?: Border;
  /** Set by `later`: pictures with the same name here share a page. */
  readonly later?: string;
  /** A newcomer's first game goes without it: the content build marks what `firstGame.ts` leaves out. */
  readonly soon?: boolean;
}

/** Pictures by their path inside the bundle, such as "images/coin". */
export type Pictures = Readonly<Record<string, Picture>>;

/**
 * Gives these pictures a page of their own that the start doesn't wait for, and that takes no memory until one of them
 * shows. Call it once for all that is seen together: a skin, a tile set, the art of a screen.
 */
export function later(pictures: Pictures): Pictures {
  const [page] = Object.keys(pictures);
  return Object.fromEntries(Object.entries(pictures).map(([path, picture]) => [path, { later: page, ...picture }]));
}
