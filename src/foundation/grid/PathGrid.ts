import { type Cell, cellAt } from './Cell';

/** Cells to go on from, each with the one it was seen from. The last to come is the first to go. */
class Pile {
  readonly cells: Int32Array;
  readonly origins: Int32Array;
  count = 0;

  constructor(size: number) {
    this.cells = new Int32Array(size);
    this.origins = new Int32Array(size);
  }

  add(cell: number, origin: number): void {
    this.cells[this.count] = cell;
    this.origins[this.count] = origin;
    this.count++;
  }
}

/**
 * Finds the shortest way over a map, in steps to the left, right, up and down. It only counts in whole numbers and always
 * looks around in the same order, so all players of an online game see the same ways.
 */
export class PathGrid {
  /** Cells are numbered column by column, with a wall around the map. This is the distance between two columns. */
  private readonly column: number;
  /** Where a search may still go. */
  private readonly free: Uint8Array;
  /** The next cell on the way to the goal. */
  private readonly onward: Int32Array;
  private readonly piles: readonly [Pile, Pile];

  /** The codes stay the caller's, as [x][y], and may change at any time; 0 blocks, all others let pass. */
  constructor(
    private readonly width: number,
    private readonly height: number,
    private readonly codes: readonly (readonly number[])[],
  ) {
    this.column = height + 2;
    const size = (width + 2) * this.column;
    this.free = new Uint8Array(size);
    this.onward = new Int32Array(size);
    // A search looks once from each cell to its neighbour, or back: two looks for every cell.
    this.piles = [new Pile(2 * size), new Pile(2 * size)];
  }

  /**
   * The cells after the start, up to and including the goal; none when there is no way or nowhere to go. Who stands in a
   * wall can step out of it.
   */
  findPath(from: Cell, to: Cell): Cell[] {
    if (!this.has(from) || !this.has(to) || !this.codes[to.x]?.[to.y]) return [];
    const start = this.number(from.x, from.y);
    const goal = this.number(to.x, to.y);
    this.readCodes();
    this.free[start] = 1;
    return this.search(goal, start) ? this.follow(start, goal) : [];
  }

  private has({ x, y }: Cell): boolean {
    return Number.isInteger(x) && Number.isInteger(y) && x >= 0 && y >= 0 && x < this.width && y < this.height;
  }

  private number(x: number, y: number): number {
    return (x + 1) * this.column + y + 1;
  }

  private readCodes(): void {
    const { width, height, free } = this;
    for (let x = 0; x < width; x++) {
      const codes = this.codes[x] as readonly number[];
      const first = this.number(x, 0);
      for (let y = 0; y < height; y++) free[first + y] = codes[y] ? 1 : 0;
    }
  }

  /**
   * Goes from the goal towards the start. A step that comes nearer keeps the way as short as hoped; every other one makes
   * it two steps longer, and waits until nothing shorter is left.
   */
  private search(goal: number, start: number): boolean {
    const { column, free, onward } = this;
    const startX = (start / column) | 0;
    const startY = start % column;
    let [near, far] = this.piles;
    near.count = 0;
    far.count = 0;
    near.add(goal, goal);
    for (;;) {
      if (near.count === 0) [near, far] = [far, near];
      if (near.count === 0) return false;
      near.count--;
      const cell = near.cells[near.count] as number;
      if (!free[cell]) continue;
      free[cell] = 0;
      onward[cell] = near.origins[near.count] as number;
      if (cell === start) return true;
      const x = (cell / column) | 0;
      const y = cell - x * column;
      if (free[cell + 1]) (y < startY ? near : far).add(cell + 1, cell);
      if (free[cell - 1]) (y > startY ? near : far).add(cell - 1, cell);
      if (free[cell + column]) (x < startX ? near : far).add(cell + column, cell);
      if (free[cell - column]) (x > startX ? near : far).add(cell - column, cell);
    }
  }

  private follow(start: number, goal: number): Cell[] {
    const path: Cell[] = [];
    for (let cell = start; cell !== goal; ) {
      cell = this.onward[cell] as number;
      const x = (cell / this.column) | 0;
      path.push(cellAt(x - 1, cell - x * this.column - 1));
    }
    return path;
  }
}
