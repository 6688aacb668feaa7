import { xy2Index } from '../foundation/utils/geometry';

interface Standing {
  readonly x: number;
  readonly y: number;
  readonly config: { readonly id: number };
}

/** The squares of equal buildings, none of which is in two. Buildings and squares are listed by columns, then rows. */
export function findSquares<B extends Standing>(buildings: readonly B[], side: number): B[][] {
  const free = new Map(buildings.map((building) => [xy2Index(building.x, building.y), building]));
  const squares: B[][] = [];
  for (const corner of buildings) {
    const square: B[] = [];
    while (square.length < side * side) {
      const next = free.get(xy2Index(corner.x + Math.floor(square.length / side), corner.y + (square.length % side)));
      if (next?.config.id !== corner.config.id) break;
      square.push(next);
    }
    if (square.length < side * side) continue;
    for (const { x, y } of square) free.delete(xy2Index(x, y));
    squares.push(square);
  }
  return squares;
}
