import PF from 'pathfinding';
import { type Cell, cellAt } from '../src/foundation/grid/Cell';
import { PathGrid } from '../src/foundation/grid/PathGrid';
import { RandUtil } from '../src/foundation/utils/RandUtil';
import { compare } from './compare';
import { type Result, result } from './Result';

const MAPS = 20;
const WAYS = 10;
const SIZE = 40;
/** A room with its walls and the corridor beside it, which is two cells wide. */
const ROOM = 8;
/** Something stands in the way on one of so many cells. */
const CLUTTER = 12;
/** The game's search takes at most this share of the library's time. */
const LIMIT = 1 / 8;

/** A map in both sides' forms, and the ways to be found on it. */
interface Task {
  readonly grid: PathGrid;
  readonly walls: number[][];
  readonly ways: readonly (readonly [Cell, Cell])[];
}

const cells = Array.from({ length: SIZE }, (_, i) => i);

/** Rooms with a door each, corridors between them, and clutter everywhere. 0 is a wall. */
function drawMap(): number[][] {
  const isWall = (x: number, y: number): boolean => {
    const [inX, inY] = [x % ROOM, y % ROOM];
    const isRoom = inX > 1 && inY > 1;
    const isEdge = inX === 2 || inY === 2 || inX === ROOM - 1 || inY === ROOM - 1;
    const isDoor = inX === ROOM / 2 && inY === 2;
    return isRoom && isEdge && !isDoor;
  };
  return cells.map((x) => cells.map((y) => (isWall(x, y) || RandUtil.randInt(1, CLUTTER) === 1 ? 0 : 1)));
}

/** Two cells with a way between them. */
function drawWay(grid: PathGrid): [Cell, Cell] {
  const place = (): Cell => cellAt(RandUtil.randInt(0, SIZE - 1), RandUtil.randInt(0, SIZE - 1));
  for (;;) {
    const way: [Cell, Cell] = [place(), place()];
    if (grid.findPath(...way).length > 0) return way;
  }
}

function makeTask(): Task {
  const map = drawMap();
  const grid = new PathGrid(SIZE, SIZE, map);
  // The library wants rows, and 1 for a wall.
  const walls = cells.map((y) => cells.map((x) => (map[x]?.[y] ? 0 : 1)));
  return { grid, walls, ways: Array.from({ length: WAYS }, () => drawWay(grid)) };
}

/** How long the game's ghosts look for their way, against the breadth-first search of the package "pathfinding". */
export async function paths(): Promise<Result[]> {
  RandUtil.seed = 1;
  const tasks = Array.from({ length: MAPS }, makeTask);
  const finder = new PF.BreadthFirstFinder();

  const own = ({ grid, ways }: Task): number[] => ways.map(([from, to]) => grid.findPath(from, to).length);
  // A search uses its grid up. A new one is made faster than a copy of one that was kept. Its way counts the start too.
  const library = ({ walls, ways }: Task): number[] =>
    ways.map(([from, to]) => finder.findPath(from.x, from.y, to.x, to.y, new PF.Grid(walls)).length - 1);

  for (const task of tasks) {
    if (own(task).join() !== library(task).join()) throw new Error('The two searches disagree about the shortest way.');
  }
  const turn = (time: number): Task => tasks[time % MAPS] as Task;
  const [value, against] = await compare(
    (time) => void own(turn(time)),
    (time) => void library(turn(time)),
  );
  const microseconds = 1000 / WAYS;
  return [result('paths', value * microseconds, 'µs', against * microseconds, LIMIT)];
}
