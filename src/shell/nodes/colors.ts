/** A colour, or its text such as "#E84200". */
export type ColorValue = number | string;

const DIGITS = 6;

/** Opacity at the end of a text is left out: nodes have their own. */
export function toColor(value: ColorValue): number {
  return typeof value === 'number' ? value : Number.parseInt(value.replace('#', '').slice(0, DIGITS), 16);
}
