/** Tells how far things go from one picture to another. */
export class Strides {
  /** Where two opposite corners of each quad lay: no way to move, turn or grow leaves both in place. */
  private readonly places: number[] = [];

  constructor(private readonly perCorner: number) {}

  /**
   * The longest way that a corner went since the last call, across or down. Quads are known by their order alone, so
   * something that came or went counts as a long way.
   */
  longest(corners: Float32Array, used: number): number {
    const { places, perCorner } = this;
    const count = used / perCorner;
    let longest = places.length === count ? 0 : Number.POSITIVE_INFINITY;
    places.length = count;
    for (let place = 0, corner = 0; corner < used; corner += 2 * perCorner) {
      for (let i = corner; i < corner + 2; i++, place++) {
        const now = corners[i] as number;
        longest = Math.max(longest, Math.abs(now - (places[place] ?? now)));
        places[place] = now;
      }
    }
    return longest;
  }
}
