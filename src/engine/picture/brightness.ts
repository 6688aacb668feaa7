/** How bright red, green and blue look, as shares of white. */
export const BRIGHTNESS = [0.3, 0.59, 0.11] as const;

/** Leaves only a colour's brightness. */
export function greyOf(color: number): number {
  const [red, green, blue] = BRIGHTNESS;
  const light = Math.round((color >> 16) * red + ((color >> 8) & 255) * green + (color & 255) * blue);
  return light * 0x10101;
}
