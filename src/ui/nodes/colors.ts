/** A colour, or its text such as "#E84200". */
export type ColorValue = number | string;

const DIGITS = 6;

/** Opacity at the end of a text is left out: nodes have their own. */
export function toColor(value: ColorValue): number {
  return typeof value === 'number' ? value : Number.parseInt(value.replace('#', '').slice(0, DIGITS), 16);
}

/** `share` is 0 for the first colour and 1 for the second. */
export function mixColors(one: number, other: number, share: number): number {
  const mix = (shift: number): number => {
    const from = (one >> shift) & 0xff;
    return Math.round(from + (((other >> shift) & 0xff) - from) * share) << shift;
  };
  return mix(16) | mix(8) | mix(0);
}
