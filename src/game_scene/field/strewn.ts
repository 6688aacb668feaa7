/**
 * Things are strewn about a map: one in each square of `side` cells, never in its top row, for some reach into the cell
 * above. Gives the number of the thing on this cell. Of two or four kinds, neighbours never have the same.
 */
export function strewnOn(x: number, up: number, side: number): number | undefined {
  const across = Math.floor(x / side);
  const above = Math.floor(up / side);
  const chance = scatter(across, above);
  const isHere = x - across * side === chance % side && up - above * side === (chance >> 6) % (side - 1);
  return isHere ? 1000 + across + 2 * above + (above & 1) : undefined;
}

/** A number for each cell, always the same, in which no pattern shows. */
export function scatter(x: number, y: number): number {
  let mixed = Math.imul(x + 512, 0x9e3779b1) ^ Math.imul(y + 512, 0x85ebca6b);
  mixed = Math.imul(mixed ^ (mixed >>> 15), 0x2c1b3c6d);
  mixed = Math.imul(mixed ^ (mixed >>> 12), 0x297a2d39);
  return (mixed ^ (mixed >>> 15)) & 0xffff;
}
