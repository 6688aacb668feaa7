import { type Cell, cellAt } from '../../foundation/grid/Cell';
import { CORRIDOR_TILES, LAWN, type TileGrid } from './Tiles';

const NEIGHBOURS = [cellAt(1, 0), cellAt(-1, 0), cellAt(0, 1), cellAt(0, -1)];

/**
 * The edges of lawns in the midst of a corridor. Nobody may walk there, so hedges grow on them, and on a single cell between
 * them, which would look like a hole.
 */
export function hedgesOn(tiles: TileGrid): Cell[] {
  const garden = gardenAround(tiles);
  const isCorridor = ({ x, y }: Cell): boolean => CORRIDOR_TILES.includes(tiles[x]?.[y] ?? LAWN);
  const isInside = ({ x, y }: Cell): boolean => tiles[x]?.[y] === LAWN && !garden.has((tiles[0]?.length ?? 0) * x + y);
  const isEdge = (cell: Cell): boolean => isInside(cell) && besides(cell).some(isCorridor);
  return tiles.flatMap((column, x) =>
    column.flatMap((_, y) => {
      const cell = cellAt(x, y);
      return isEdge(cell) || (isInside(cell) && besides(cell).every(isEdge)) ? [cell] : [];
    }),
  );
}

/** The lawn that reaches the map's edge, as the numbers of its cells. */
function gardenAround(tiles: TileGrid): Set<number> {
  const rows = tiles[0]?.length ?? 0;
  const garden = new Set<number>();
  const queue = tiles.flatMap((_, x) => [cellAt(x, 0), cellAt(x, rows - 1)]);
  for (let y = 0; y < rows; y++) queue.push(cellAt(0, y), cellAt(tiles.length - 1, y));
  for (const cell of queue) {
    const number = rows * cell.x + cell.y;
    if (tiles[cell.x]?.[cell.y] !== LAWN || garden.has(number)) continue;
    garden.add(number);
    queue.push(...besides(cell));
  }
  return garden;
}

const besides = ({ x, y }: Cell): Cell[] => NEIGHBOURS.map((step) => cellAt(x + step.x, y + step.y));
