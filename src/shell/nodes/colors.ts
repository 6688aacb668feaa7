/** A colour, or its text such as "#E84200". */
export type ColorValue = number | string;

const DIGITS = 6;

/** Opacity at the end of a text is left out: nodes have their own. */
export function toColor(value: ColorValue): number {
  return typeof value === 'number' ? value : Number.parseInt(value.replace('#', '').slice(0, DIGITS), 16);
}

/** The same brightness without colour. */
export function toGrey(color: number): number {
  const light = Math.round(0.3 * (color >> 16) + 0.59 * ((color >> 8) & 0xff) + 0.11 * (color & 0xff));
  return light * 0x010101;
}
